namespace Plumefrolic.Server;

/// <summary>The watchers in a room, and the player whom each of them follows.</summary>
sealed class Watchers
{
    public const int MaxCount = 10;

    readonly Dictionary<long, long> followedPlayers = [];

    public IEnumerable<long> Keys => followedPlayers.Keys;

    public bool IsFull => followedPlayers.Count >= MaxCount;

    /// <summary>Strangers get only half of the seats. The others are for watchers who know the player they follow.</summary>
    public bool IsFullOfStrangers => followedPlayers.Count >= MaxCount / 2;

    public long this[long watcher] { get => followedPlayers[watcher]; set => followedPlayers[watcher] = value; }

    public bool Contains(long watcher) => followedPlayers.ContainsKey(watcher);

    public bool Remove(long watcher) => followedPlayers.Remove(watcher);

    public void Clear() => followedPlayers.Clear();

    public sGAME_NOT_OBSERVER_UPDATE Describe() => new() { observerCnt = (byte)followedPlayers.Count };
}

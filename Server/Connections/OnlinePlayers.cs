using System.Collections.Concurrent;
using System.Text;

namespace Plumefrolic.Server;

/// <summary>Who plays right now. An account plays in one place at a time.</summary>
sealed class OnlinePlayers : IDisposable
{
    /// <summary>Games leave one connection before they begin the next.</summary>
    static readonly TimeSpan BetweenConnections = TimeSpan.FromSeconds(15);

    static readonly TimeSpan BetweenChecks = TimeSpan.FromSeconds(1);

    /// <summary>Messages have no room for more.</summary>
    const int LongestHost = 40;

    readonly TimeProvider clock;
    readonly ConcurrentDictionary<long, Player> players = [];
    readonly ConcurrentDictionary<long, long> left = [];
    readonly ConcurrentDictionary<long, Paces> paces = [];
    readonly ConcurrentDictionary<long, DateTime> seen = [];
    readonly ConcurrentDictionary<Line, Player> lines = [];
    readonly ConcurrentDictionary<long, string> hosts = [];
    readonly ITimer checking;

    public OnlinePlayers(TimeProvider clock)
    {
        this.clock = clock;
        checking = clock.CreateTimer(_ => Check(), null, BetweenChecks, BetweenChecks);
    }

    /// <summary>Somebody's connection has ended.</summary>
    public event Action<Player>? Left;

    public void Meet(Line line, Player player) => lines[line] = player;

    /// <summary>
    /// Takes the account's place. A game that holds it is told and sent away: when this returns false, the place is free for the next try.
    /// </summary>
    public async Task<bool> Enter(long key, Player player)
    {
        Player present = players.GetOrAdd(key, player);
        if (present == player) Sit(key, player);
        else if (present.Line is { } other)
        {
            other.Send(new sGAME_NOT_DUPLICATE());
            other.HangUp();
            await other.Gone;
        }
        return present == player;
    }

    /// <summary>Takes the account's place as soon as the connection before this one is gone.</summary>
    public async Task Return(long key, Player player)
    {
        while (players.GetOrAdd(key, player) is var other && other != player)
        {
            other.Line!.HangUp();
            await other.Line.Gone;
        }
        Sit(key, player);
    }

    void Sit(long key, Player player)
    {
        (player.Key, player.Paces) = (key, paces.GetOrAdd(key, _ => new Paces(clock)));
        player.Line!.Know();
        if (hosts.TryGetValue(key, out string? host)) player.Line.Host = host;
    }

    /// <summary>Remembers by which name a player's game has found the server, for all that it will be told of ways to others.</summary>
    public void Note(long key, string host)
    {
        if (Encoding.UTF8.GetByteCount(host) > LongestHost) return;
        hosts[key] = host;
        Find(key)?.Line?.Host = host;
    }

    /// <summary>
    /// The place is free when all that ends with the connection has ended: or that might strike the player's next connection.
    /// </summary>
    public void Leave(Line line)
    {
        if (!lines.TryRemove(line, out Player? player)) return;
        try
        {
            Left?.Invoke(player);
        }
        finally
        {
            if (player.Key is { } key && Find(key) == player)
            {
                (left[key], seen[key]) = (clock.GetTimestamp(), clock.Now); // first, or he would seem long gone for a moment
                players.TryRemove(key, out _);
            }
        }
    }

    /// <summary>The player at the other end of a connection; null for who is away or moves from one connection to the next.</summary>
    public Player? Find(long key) => players.GetValueOrDefault(key);

    public IEnumerable<long> Present => players.Keys;

    /// <summary>A player who has just left counts as present for a moment: games that meet others change their connection.</summary>
    public bool IsOnline(long key) =>
        players.ContainsKey(key) || left.TryGetValue(key, out long since) && clock.GetElapsedTime(since) < BetweenConnections;

    /// <summary>When a player has left, as long as the server remembers it; after that only his login is known.</summary>
    public DateTime SeenUntil(long key) => seen.GetValueOrDefault(key);

    /// <summary>Says something to those who are there to hear it.</summary>
    public void Tell(long key, AsyncSocketClass notice) => Find(key)?.Line?.Send(notice);

    public void Tell(IEnumerable<long> keys, AsyncSocketClass notice)
    {
        ReadOnlySpan<byte> frame = Line.Frame(notice);
        foreach (long key in keys) Find(key)?.Line?.Send(frame);
    }

    void Check()
    {
        foreach ((Line line, _) in lines) line.Check();
        foreach ((long key, long since) in left)
        {
            if (clock.GetElapsedTime(since) < BetweenConnections || !left.TryRemove(new KeyValuePair<long, long>(key, since))) continue;
            if (!players.ContainsKey(key)) paces.TryRemove(key, out _);
        }
    }

    public void Dispose() => checking.Dispose();
}

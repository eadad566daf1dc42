namespace Plumefrolic.Server;

/// <summary>The friends that a player has found in the same home, and the number for which rewards were paid.</summary>
sealed class NearbyFriends
{
    public List<long> Keys { get; set; } = [];

    public int Rewarded { get; set; }

    public int Made => Keys.Count;
}

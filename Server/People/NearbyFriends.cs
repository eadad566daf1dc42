namespace Plumefrolic.Server;

/// <summary>Whom a player has befriended in his own house, and for how many of them he was paid.</summary>
sealed class NearbyFriends
{
    public List<long> Keys { get; set; } = [];

    public int Rewarded { get; set; }

    public int Made => Keys.Count;
}

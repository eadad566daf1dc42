namespace Plumefrolic;

/// <summary>The news of one season, as they are kept on the device, and whom they are about. Another season begins a new one.</summary>
public sealed class NewsfeedBook
{
    public int SeasonId;
    public List<NewsfeedEntry> Feeds = [];

    /// <summary>The key of what the last chip-in was.</summary>
    public string ChipIn = "";

    /// <summary>Players of the league by their keys; 0 for nobody.</summary>
    public long Albatross, AverageLeader, NextRival, LastRival, LastWinner;
}

/// <summary>A piece of news that can be read now.</summary>
public sealed class NewsfeedEntry
{
    public eNEWS_CATEGORY Feed;

    /// <summary>It has opened by itself once.</summary>
    public bool IsPlayed;

    /// <summary>For how many more rounds.</summary>
    public int Left;
}

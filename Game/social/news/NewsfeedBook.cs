namespace Plumefrolic;

/// <summary>The news of one season, as saved on the device, and the players in it. Another season starts a new book.</summary>
public sealed class NewsfeedBook
{
    public int SeasonId;
    public List<NewsfeedEntry> Feeds = [];

    /// <summary>The text key for the result of the last chip-in.</summary>
    public string ChipIn = "";

    /// <summary>Players of the league by their keys; 0 for nobody.</summary>
    public long Albatross, AverageLeader, NextRival, LastRival, LastWinner;
}

/// <summary>A piece of news that can be read now.</summary>
public sealed class NewsfeedEntry
{
    public eNEWS_CATEGORY Feed;

    /// <summary>Whether it has already opened by itself.</summary>
    public bool IsPlayed;

    /// <summary>The number of rounds for which it can still be read.</summary>
    public int Left;
}

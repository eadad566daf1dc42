namespace Plumefrolic;

/// <summary>What the player last saw of the open invitational, so that the next look can tell what has changed.</summary>
public sealed class OpenInvitationalLocalRank
{
    /// <summary>When the week that was seen has begun.</summary>
    public DateTime Week;

    /// <summary>The team's group. Another group may require fewer golfers.</summary>
    public int Group;

    public DateTime saveTime;

    /// <summary>By player.</summary>
    public Dictionary<long, int> rankMap = [];

    /// <summary>The sum of the team's stats when the player last ignored a warning.</summary>
    public int TotalStat;
}

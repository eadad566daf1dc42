namespace Plumefrolic;

/// <summary>What the player last saw of the open invitational, so that the next look can tell what has changed.</summary>
public sealed class OpenInvitationalLocalRank
{
    /// <summary>When the week that was seen has begun.</summary>
    public DateTime Week;

    /// <summary>In which the team plays. Another one may want fewer golfers.</summary>
    public int Group;

    public DateTime saveTime;

    /// <summary>By player.</summary>
    public Dictionary<long, int> rankMap = [];

    /// <summary>All stats of the team when the player last went on after a warning.</summary>
    public int TotalStat;
}

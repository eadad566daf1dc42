namespace Plumefrolic;

/// <summary>The state of the open invitational that the player last saw. The next visit shows what has changed since.</summary>
public sealed class OpenInvitationalLocalRank
{
    /// <summary>The beginning of that week.</summary>
    public DateTime Week;

    /// <summary>The team's group. Another group may require fewer golfers.</summary>
    public int Group;

    public DateTime saveTime;

    /// <summary>The ranks by player.</summary>
    public Dictionary<long, int> rankMap = [];

    /// <summary>The sum of the team's stats when the player last ignored a warning.</summary>
    public int TotalStat;
}

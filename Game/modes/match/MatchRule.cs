namespace Plumefrolic;

/// <summary>What holds in all matches.</summary>
public sealed class MatchRule
{
    /// <summary>Seconds for a stroke, and for one after a penalty.</summary>
    public ushort shotTime = 40;
    public ushort penaltyTime = 10;

    public eMATCH_SEASON_CYCLE season_cycle = eMATCH_SEASON_CYCLE.WEEK;

    /// <summary>The limits on consumables that hold on an extra hole.</summary>
    public int suddenDeathSpendLimit;

    /// <summary>No special skills on an extra hole.</summary>
    public bool suddenDeathSkillLimit;
}

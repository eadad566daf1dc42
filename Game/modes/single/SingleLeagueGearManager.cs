namespace Q4;

/// <summary>Knows the gear that the league has lent.</summary>
public sealed class SingleLeagueGearManager : Singleton<SingleLeagueGearManager>
{
    /// <summary>Null outside a season.</summary>
    public SingleLeagueGearData? m_GearData { get; set; }
}

namespace Q4;

/// <summary>The player's missions. No season of them has begun.</summary>
public sealed class MissionManager : Singleton<MissionManager>
{
    /// <summary>When the season's missions begin anew.</summary>
    public DateTime m_SeasonMissionResetTime = DateTime.MaxValue;

    public bool m_bSeasonMissionActive;
}

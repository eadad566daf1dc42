namespace Q4;

/// <summary>The player's missions. No season of them has begun, and nobody counts the daily ones yet.</summary>
public sealed class MissionManager : Singleton<MissionManager>
{
    readonly List<CDailyMissionInfo> missionDailyInfoFromTable = BinaryParser.StartLoadData<CDailyMissionInfo>("MISSION_DAILY_TABLE_data");

    /// <summary>When the season's missions begin anew.</summary>
    public DateTime m_SeasonMissionResetTime = DateTime.MaxValue;

    public bool m_bSeasonMissionActive;

    /// <summary>The running round was the day's first of a tour.</summary>
    public bool dailyMissionInThisRoundFlagCompetition;

    public CDailyMissionInfo? GetDailyMissionInfoFromTableAsType(eMISSION_TYPE type) =>
        missionDailyInfoFromTable.Find(row => row.isActive && row.missionContent == type);

    /// <summary>What a mission makes of an amount: so many times as much, so many percent less, or a fixed reward beside it.</summary>
    public static long CalculateDailyMissionRewardValue(eCALC_TYPE calcType, uint rewardValue, int operateValue) => calcType switch
    {
        eCALC_TYPE.MULTIPLE => (long)rewardValue * operateValue,
        eCALC_TYPE.DISCOUNT => (long)((100 - operateValue) * (float)rewardValue / 100f),
        eCALC_TYPE.ADD => operateValue,
        _ => rewardValue,
    };
}

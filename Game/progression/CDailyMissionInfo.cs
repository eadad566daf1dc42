namespace Q4;

/// <summary>A mission that is there anew each day.</summary>
public sealed class CDailyMissionInfo
{
    [ExcelKey("ID")] public int ID;

    /// <summary>Others are kept for later.</summary>
    [ExcelKey("USE")] public bool isActive;

    [ExcelKey("MISSION")] public eMISSION_TYPE missionContent;
    [ExcelKey("APPLY_TYPE")] public eCALC_TYPE calcType;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;

    /// <summary>The reward, or what an amount is changed by.</summary>
    [ExcelKey("REWARD_VALUE")] public int operateValue;
}

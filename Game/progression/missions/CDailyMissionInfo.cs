namespace Q4;

/// <summary>A mission of the day or the week, as those see it who pay by it: tour, matches and shop.</summary>
public sealed class CDailyMissionInfo
{
    [ExcelKey("ID")] public int ID;

    /// <summary>Others are kept for later.</summary>
    [ExcelKey("USE")] public bool isActive;

    [ExcelKey("MISSION")] public eMISSION_TYPE missionContent;
    [ExcelKey("MISSION_SUB")] public eMISSION_SUBTYPE missionSubContent;
    [ExcelKey("APPLY_TYPE")] public eCALC_TYPE calcType;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;

    /// <summary>The reward, or what an amount is changed by.</summary>
    [ExcelKey("REWARD_VALUE")] public int operateValue;
}

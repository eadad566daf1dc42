using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Q4;

/// <summary>A mission of any list, with the player's progress.</summary>
public sealed class CChallengeMissionInfo
{
    [ExcelKey("ID")] public int ID;

    /// <summary>The group of new or returning players for whom the mission is meant.</summary>
    [ExcelKey("CRITERION_GROUP")] public int careGroupId;

    [ExcelKey("SEASON")] public int seasonGroupId;

    /// <summary>Whether the mission is in use. Others are kept for later.</summary>
    [ExcelKey("USE")] public bool isActive;

    /// <summary>The missions of a group share their progress, and each of them is one step.</summary>
    [ExcelKey("GROUP")] public ushort GroupId;

    [ExcelKey("SORT")] public ushort sort;
    [ExcelKey("TITLE")] public string titleKey = "";
    [ExcelKey("TEXT")] public string textKey = "";
    [ExcelKey("ICON")] public string icon = "";
    [ExcelKey("MISSION")] public eMISSION_TYPE missionContent;
    [ExcelKey("MISSION_SUB")] public eMISSION_SUBTYPE missionGrade;

    /// <summary>How the reward's value changes a price, if it does.</summary>
    [ExcelKey("APPLY_TYPE")] public eCALC_TYPE calcType;

    /// <summary>How often it must be done.</summary>
    [ExcelKey("COUNT")] public int count;

    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;

    /// <summary>Whether an event adds its own reward.</summary>
    [ExcelKey("EVENT_REWARD")] public bool eventRewardOn;

    [ExcelKey("EVENT_REWARD_TYPE")] public eITEM_TYPE eventRewardType;
    [ExcelKey("EVENT_REWARD_ID")] public int eventRewardId;
    [ExcelKey("EVENT_REWARD_VALUE")] public int eventRewardValue;

    /// <summary>The menu in which it is done.</summary>
    [ExcelKey("NAVIGATION")] public eMENU_MODE shotcutMenu;

    [ExcelKey("TAP_TYPE")] public string tapType = "";

    /// <summary>Whether a small popup announces its completion.</summary>
    [ExcelKey("POPUP")] public bool isShowCompleteAlarm;

    /// <summary>
    /// Whether the popup waits until no window is open. It is dropped when the player enters another menu, because it would be outdated
    /// there.
    /// </summary>
    [ExcelKey("WAIT_TIME")] public bool isWaitCompleteAlarm;

    public int progressCount;

    /// <summary>Whether the reward has been taken.</summary>
    public bool isClear;

    /// <summary>The time of the last progress, for missions that start again each day or week.</summary>
    public DBTIMESTAMP? completeMissionDate;

    public eMISSION_LIST List { get; set; }

    /// <summary>Null for permanent missions.</summary>
    eTIME_RESET_CONTENT? ResetContent => List switch
    {
        eMISSION_LIST.DAILY or eMISSION_LIST.EVENT_DAILY => eTIME_RESET_CONTENT.DAILY_MISSION,
        eMISSION_LIST.WEEKLY => eTIME_RESET_CONTENT.WEEKLY_MISSION,
        _ => null,
    };

    /// <summary>Whether the progress belongs to the current day or week.</summary>
    public bool IsCurrent => ResetContent is not { } content || TimeManager.SetTime(completeMissionDate) is var date
        && date >= ServerClock.GetResetStartTime(content) && date < ServerClock.GetResetTime(content);

    public int Progress => IsCurrent ? Math.Min(progressCount, count) : 0;

    public DAILY_MISSION_REWARD_STATUS Status =>
        !IsCurrent || progressCount < count && !isClear ? NOT_CLEAR : isClear ? RECEIVED_REWARD : CLEAR_MISSION;

    public bool HasBox => ItemManager.IsBoxType(rewardType) || eventRewardOn && ItemManager.IsBoxType(eventRewardType);

    public string Text => CTextData.GetTextFormat(textKey, count);
}

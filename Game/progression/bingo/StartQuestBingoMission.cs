namespace Q4;

/// <summary>A square of a bingo card.</summary>
public sealed class StartQuestBingoMission
{
    /// <summary>A hundred for each card, and the number on it.</summary>
    [ExcelKey("ID")] public int id;
    [ExcelKey("STAGE")] public int stage;
    [ExcelKey("MISSION_TITLE")] public string title = "";
    [ExcelKey("MISSION_DESC")] public string desc = "";
    [ExcelKey("MISSION_ICON")] public string icon = "";
    [ExcelKey("COUNT")] public int count;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardId;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;
    [ExcelKey("NAVIGATION")] public eMENU_MODE shotcutMenu;
    [ExcelKey("TAP_TYPE")] public string tapType = "";

    public int Number => id - 100 * stage;
}

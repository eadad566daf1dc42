namespace Plumefrolic;

/// <summary>A mission at a stop of the journey or on a square of a bingo card, with its reward.</summary>
public abstract class StartQuestTask
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("COUNT")] public int count;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardId;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;

    /// <summary>The menu in which it is done.</summary>
    [ExcelKey("NAVIGATION")] public eMENU_MODE shotcutMenu;

    [ExcelKey("TAP_TYPE")] public string tapType = "";
}

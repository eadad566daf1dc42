namespace Plumefrolic;

/// <summary>Something to do at a stop of the journey or for a square of a bingo card, and what it pays.</summary>
public abstract class StartQuestTask
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("COUNT")] public int count;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardId;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;

    /// <summary>Where it is done.</summary>
    [ExcelKey("NAVIGATION")] public eMENU_MODE shotcutMenu;

    [ExcelKey("TAP_TYPE")] public string tapType = "";
}

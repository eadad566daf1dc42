namespace Plumefrolic;

/// <summary>Something to do at a stop of the journey.</summary>
public sealed class StartQuestMission
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("GROUP")] public int group;
    [ExcelKey("TITLE")] public string title = "";
    [ExcelKey("TEXT")] public string desc = "";
    [ExcelKey("ICON")] public string icon = "";
    [ExcelKey("COUNT")] public int count;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardId;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;

    /// <summary>Where it is done.</summary>
    [ExcelKey("NAVIGATION")] public eMENU_MODE shotcutMenu;

    [ExcelKey("TAP_TYPE")] public string tapType = "";

    public string Text => CTextData.GetTextFormat(desc, count);
}

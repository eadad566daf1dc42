namespace Plumefrolic;

/// <summary>A step of a mission that a clan does together. Steps with the same <see cref="groupSub"/> follow each other.</summary>
public sealed class ClanCoOpMission
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("GROUP")] public int groupId;
    [ExcelKey("GROUP_SUB")] public int groupSub;
    [ExcelKey("LIST")] public int list;
    [ExcelKey("LIST_RANDOM")] public bool isRandom;
    [ExcelKey("TITLE")] public string title = "";
    [ExcelKey("SUB_TITLE")] public string subTitle = "";
    [ExcelKey("TEXT")] public string text = "";
    [ExcelKey("ICON")] public string icon = "";
    [ExcelKey("MISSION_COUNT")] public int missionCount;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("R_VALUE")] public int rewardStack;
    [ExcelKey("NAVIGATION")] public eMENU_MODE shotcutMenu;
}

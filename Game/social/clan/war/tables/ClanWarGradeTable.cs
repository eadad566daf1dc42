namespace Plumefrolic;

/// <summary>A grade of clans, with its range of ladder points and its reward for each game.</summary>
public sealed class ClanWarGradeTable
{
    [ExcelKey("GRADE_NAME")] public string m_GradeName = "";
    [ExcelKey("GRADE_ICON_IMG")] public string m_GradeIconImg = "";
    [ExcelKey("MIN_LP")] public int m_MinLP;
    [ExcelKey("MAX_LP")] public int m_MaxLP;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE m_RewardType;
    [ExcelKey("REWARD_ID")] public int m_reward_ID;
    [ExcelKey("REWARD_COUNT")] public int m_reward_Count;
}

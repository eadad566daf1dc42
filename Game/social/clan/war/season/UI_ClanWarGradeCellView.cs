/*
 * Shows a grade with its icon, name, minimum points and reward, and offers ShowIcon as a static
 * method because the popup with the season's result needs the icon without a cell.
 */
namespace Plumefrolic;

/// <summary>A grade of clans, with its reward for each game.</summary>
public sealed class UI_ClanWarGradeCellView : Component
{
    public Image m_GradeIcon;
    public Q4Text m_GradeName;
    public Q4Text m_LP;
    public UIPrize m_Reward;

    /// <summary>Marks the clan's own grade.</summary>
    public SceneObject m_SelectedObject;

    public void Refresh(ClanWarGradeTable grade)
    {
        ShowIcon(grade, m_GradeIcon);
        m_GradeName.TextKey = grade.m_GradeName;
        m_LP.text = CTextData.GetTextFormat("CLUB_WAR_FROM_POINTS", grade.m_MinLP);
        m_Reward.Show(grade.m_RewardType, grade.m_reward_ID, grade.m_reward_Count);
        // Compares references, so the mark appears only if the grade is the same table object that
        // GetGradeTable returns.
        m_SelectedObject.Active = Q4.ClanWarManager.Instance is var war && war.GetGradeTable(war.MyClanRanking.ladderPoint) == grade;
    }

    public static void ShowIcon(ClanWarGradeTable grade, Image icon) =>
        UIUtil.ChangeSprite(PathData.IMAGE_CLAN_PATH, grade.m_GradeIconImg, icon);
}

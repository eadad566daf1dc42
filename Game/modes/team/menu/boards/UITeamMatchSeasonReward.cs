/*
 * Fills one list cell with a grade's icon, name, point threshold and season prizes, and marks the
 * cell if the grade is the player's own.
 */
namespace Plumefrolic;

/// <summary>The prizes for a grade at the season's end.</summary>
public sealed class UITeamMatchSeasonReward : InfinityCell<TeamMatchGradeInfo>
{
    public Image m_gradeImage;
    public Q4Text m_gradeName;
    public Q4Text m_lpText;
    public SceneObject m_myGradeBG;
    public UIPrize[] m_rewardIcon;

    protected override void Show(TeamMatchGradeInfo entry)
    {
        TeamGradeIcon.Show(entry, m_gradeImage);
        m_gradeName.TextKey = entry.gradeTextKey;
        string points = CTextData.GetTextFormat("TEAM_POINTS_FROM", entry.min_lp);
        m_lpText.text = entry.RankRange == "" ? points : $"{entry.RankRange}, {points}";
        m_myGradeBG.Active = TeamMatches.GetMyTeamMatchGradeInfo() == entry;
        for (int i = 0; i < m_rewardIcon.Length; i++)
        {
            // Slots beyond the grade's prizes are hidden like those of type NONE. The bounds check
            // comes first, because a grade may have fewer prizes than the cell has slots.
            m_rewardIcon[i].Object.Active = i < entry.season_reward_type.Length && entry.season_reward_type[i] != eITEM_TYPE.NONE;
            if (m_rewardIcon[i].Object.Active) m_rewardIcon[i].Show(entry.season_reward_type[i], 0, entry.season_reward_count[i]);
        }
    }
}

namespace Plumefrolic;

/// <summary>The player's result and prize in the last season of team matches.</summary>
public sealed class UI_TeamMatchSeason_Result : UIPopupBase
{
    public Image m_Grade;
    public Q4Text m_GradeText;
    public Q4Text m_ladderPoint;
    public Q4Text m_Rank;
    public UIRect m_RewardScrollView;

    /// <param name="metadata">"SEASON_REWARD_ITEM" is the prize, and "SEASON" the player's state at the end of the season.</param>
    public override void OnEnter(Metadata? metadata)
    {
        m_OpenSound = "SE_UI_TeamRanking_popup01";
        base.OnEnter(metadata);
        TEAMRANKING_INFO season = metadata.Get("SEASON", new TEAMRANKING_INFO());
        m_ladderPoint.text = CTextData.GetTextFormat("TEAM_POINTS", season.beforeLadderPoint);
        m_Rank.text = CTextData.GetTextFormat("TEAM_RANKING_026", season.beforeRank);
        if (TeamMatches.GetTeamMatchGradeInfoByLP(season.beforeLadderPoint, season.beforeRank) is { } grade)
        {
            TeamGradeIcon.Show(grade, m_Grade);
            m_GradeText.TextKey = grade.gradeTextKey;
        }
        UI_RewardItem.ShowAll(m_RewardScrollView, metadata?.Get<List<ITEM_INFO>>("SEASON_REWARD_ITEM") ?? []);
    }
}

namespace Plumefrolic;

/// <summary>How far the player came in the season that is over, and what it has brought.</summary>
public sealed class UI_TeamMatchSeason_Result : UIPopupBase
{
    public Image m_Grade;
    public Q4Text m_GradeText;
    public Q4Text m_ladderPoint;
    public Q4Text m_Rank;
    public UIRect m_RewardScrollView;

    /// <param name="metadata">Tells by "SEASON_REWARD_ITEM" what was won, and by "SEASON" how the player stood at its end.</param>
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

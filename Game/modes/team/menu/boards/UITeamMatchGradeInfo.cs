namespace Plumefrolic;

/// <summary>All grades as steps, with the player's current one, and the player's results in other seasons.</summary>
public sealed class UITeamMatchGradeInfo : UIPopupBase
{
    public UIRect m_gradeIconRoot;
    public Slider m_teamMatchGradeGauge;
    public Q4Text m_myGradePointText;

    /// <summary>The last season, this one, and the best.</summary>
    public UISeasonGrade[] m_seasonGrade;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        TEAMRANKING_INFO season = TeamMatches.ServerInfoData;
        TeamMatchGradeInfo[] grades = [.. TeamMatches.TeamMatchGradeDic.Values];
        int ownIndex = Array.IndexOf(grades, TeamMatches.GetMyTeamMatchGradeInfo());
        List<UITeamMatchGradeInfoIcon> icons =
            UIUtil.ResizeChildren<UITeamMatchGradeInfoIcon>(m_gradeIconRoot, grades.Length)[..grades.Length];
        for (int i = 0; i < grades.Length; i++) icons[i].Init(grades[i], i, i == ownIndex);
        m_myGradePointText.text = CTextData.GetTextFormat("TEAM_POINTS", season.ladderPoint);
        m_teamMatchGradeGauge.Value = GetSliderPosition(grades, ownIndex, season.ladderPoint);
        m_seasonGrade[0].Init(season.beforeLadderPoint, season.beforeRank);
        m_seasonGrade[1].Init(season.ladderPoint, season.rank);
        m_seasonGrade[2].Init(season.bestLadderPoint, season.bestRank);
    }

    /// <summary>All grades have the same length on the scale. A player in the last one is at its end.</summary>
    static float GetSliderPosition(TeamMatchGradeInfo[] grades, int ownIndex, int points)
    {
        if (ownIndex < 0 || points == 0) return 0f;
        if (ownIndex == grades.Length - 1) return 1f;
        float fraction = grades[ownIndex].max_lp >= TeamMatchManager.RANK_REQUIRED_LP ? 0.5f
            : (float)(points - grades[ownIndex].min_lp) / (grades[ownIndex].max_lp - grades[ownIndex].min_lp);
        return (ownIndex + Math.Clamp(fraction, 0f, 1f)) / grades.Length;
    }
}

namespace Plumefrolic;

/// <summary>A tier of the tours: where it is played, how far a drive should go, and what its winner gets.</summary>
public sealed class UICompetitionLeagueInfoSlot : InfinityCell<CCompetitionCourseInfo>
{
    public SceneObject mMyGrade;
    public Image leagueGradeImg;
    public Q4Text mTextGradeName;
    public Q4Text mTextDistance;
    public Q4Text courseNameText;
    public Q4Text rewardStackText;

    /// <summary>Whether the player's tour runs in a tier.</summary>
    public static bool IsOwn(CCompetitionCourseInfo tier) =>
        (tier.grade, tier.tier) == ((eTOUR_GRADE)Tour.CompetitionInfo.grade, Tour.CompetitionInfo.tier);

    protected override void Show(CCompetitionCourseInfo tier)
    {
        mMyGrade.Active = IsOwn(tier);
        UICompetitionUtil.DrawGrade(leagueGradeImg, tier.grade);
        mTextGradeName.text = UICompetitionUtil.GetGradeTierText(tier.grade, tier.tier);
        mTextDistance.text = CTextData.GetTextFormat("TOUR_DRIVE", Units.GetDistanceString(tier.distance));
        courseNameText.text = string.Join(", ", tier.stageList
            .Select(static stage => CTextData.GetText(CStageData.Instance.GetStage((uint)stage)?.mName)));
        rewardStackText.text = $"{Tour.GetCompetitionReward(tier.grade, tier.tier, rank: 1)?.rewardStack:N0}";
    }
}

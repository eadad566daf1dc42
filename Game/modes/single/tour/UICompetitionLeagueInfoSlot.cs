namespace Plumefrolic;

/// <summary>A tier of the tours: where it is played, how far a drive should go, and what its winner gets.</summary>
public sealed class UICompetitionLeagueInfoSlot : InfinityCell<CCompetitionCourseInfo>
{
    public SceneObject mMyGrade;
    public Image leagueGradeImg;
    public Q4Text mTextGradeName;
    public Q4Text mTextDistance;
    public Image courseImg;
    public Q4Text courseNameText;
    public Q4Text startTeeText;
    public Q4Text rewardStackText;

    /// <summary>Whether the player's tour runs in a tier.</summary>
    public static bool IsOwn(CCompetitionCourseInfo tier) =>
        (tier.grade, tier.tier) == ((eTOUR_GRADE)Tour.CompetitionInfo.grade, Tour.CompetitionInfo.tier);

    protected override void Show(CCompetitionCourseInfo tier)
    {
        mMyGrade.Active = IsOwn(tier);
        UICompetitionUtil.DrawGrade(leagueGradeImg, tier.grade);
        mTextGradeName.text = UICompetitionUtil.GetGradeTierText(tier.grade, tier.tier);
        mTextDistance.text = CTextData.GetTextFormat("TOUR_DRIVE", DistanceUnits.GetDistanceString(tier.distance));
        rewardStackText.text = $"{Tour.GetCompetitionReward(tier.grade, tier.tier, rank: 1)?.rewardStack:N0}";
        if (CStageData.Instance.GetStage((uint)tier.stageList[0]) is not { } stage) return;
        LeagueCourses.Show(stage, courseImg);
        courseNameText.TextKey = stage.mName;
        startTeeText.text = CTextData.GetTextFormat("TRAINING_LEVEL", stage.GetHoleByIndex(1)?.mTee ?? 1);
    }
}

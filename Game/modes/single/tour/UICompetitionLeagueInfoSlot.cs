namespace Plumefrolic;

/// <summary>A tier of the tours: where it is played, how far a drive should go, and what its winner gets.</summary>
public sealed class UICompetitionLeagueInfoSlot : Component
{
    public SceneObject mMyGrade;
    public Image leagueGradeImg;
    public Q4Text mTextGradeName;
    public Q4Text mTextDistance;
    public Q4Text courseNameText;
    public Q4Text rewardStackText;

    public void Init(CCompetitionCourseInfo tier)
    {
        CCompetitionManager tour = CCompetitionManager.Instance;
        mMyGrade.Active = (tier.grade, tier.tier) == ((eTOUR_GRADE)tour.CompetitionInfo.grade, tour.CompetitionInfo.tier);
        UICompetitionUtil.DrawGrade(leagueGradeImg, tier.grade);
        mTextGradeName.text = UICompetitionUtil.GetGradeTierText(tier.grade, tier.tier);
        mTextDistance.text = CTextData.GetTextFormat("TOUR_DRIVE", CUnitManager.Instance.GetDistanceString(tier.distance));
        courseNameText.text = string.Join(", ", tier.stageList
            .Select(static stage => CTextData.GetText(CStageData.Instance.GetStage((uint)stage)?.mName)));
        rewardStackText.text = $"{tour.GetCompetitionReward(tier.grade, tier.tier, rank: 1)?.rewardStack:N0}";
    }
}

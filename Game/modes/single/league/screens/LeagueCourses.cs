namespace Plumefrolic;

/// <summary>How the league shows where it plays.</summary>
static class LeagueCourses
{
    public static void Show(CStage stage, Image picture) =>
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.GetHoleByIndex(1)?.mSceneName[..3] ?? "", picture);

    public static CStage? GetStage(SingleLeagueGame game) =>
        CStageData.Instance.GetStage(game.GetStageIndex(League.m_data.Season.StageSeed));

    /// <summary>The number of holes, and their par.</summary>
    public static string GetFacts(CStage stage)
    {
        int par = 0;
        for (int hole = 1; hole <= stage.HoleCount; hole++) par += stage.GetHoleByIndex(hole)?.mPar ?? 0;
        return CTextData.GetTextFormat("TOUR_COURSE_FACTS", stage.HoleCount, par);
    }
}

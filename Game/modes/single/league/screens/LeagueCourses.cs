namespace Plumefrolic;

/// <summary>How the league shows where it plays.</summary>
static class LeagueCourses
{
    public static void Show(CStage stage, Image picture) =>
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.GetHoleByIndex(1)?.mSceneName[..3] ?? "", picture);

    public static CStage? StageOf(SingleLeagueGame game) =>
        CStageData.Instance.GetStage(game.GetStageIndex(SingleModeManager.Instance.m_data.Season.StageSeed));

    public static string FactsOf(CStage stage)
    {
        int par = 0;
        for (int hole = 1; hole <= stage.HoleCount; hole++) par += stage.GetHoleByIndex(hole)?.mPar ?? 0;
        return CTextData.GetTextFormat("TOUR_COURSE_FACTS", stage.HoleCount, par);
    }
}

/// <summary>Ink that the league's screens change.</summary>
static class LeagueColors
{
    public static readonly Color Ink = Color.Parse("#12303A");
    public static readonly Color Quiet = Color.Parse("#486A74");
    public static readonly Color Coral = Color.Parse("#DF4526");
    public static readonly Color Mint = Color.Parse("#0C8F75");
}

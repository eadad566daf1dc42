namespace Q4;

/// <summary>How tours are shown: each grade has a crest and a name.</summary>
public static class UICompetitionUtil
{
    public static void DrawGrade(Image image, eTOUR_GRADE grade) => UIUtil.ChangeSprite("Icons/", $"tour-{grade}", image);

    public static void DrawGolfer(Image image, eCHAR_TYPE golfer) =>
        UIUtil.ChangeSprite("Icons/", CharacterSlotManager.Instance.GetSlotInfo(golfer)?.icon ?? "golfer", image);

    public static string GetGradeTierText(eTOUR_GRADE grade, byte tier) => CTextData.GetTextFormat($"TOUR_GRADE_{grade}", tier);

    public static string GetGradeTierText(TOUR_INFO tour) => GetGradeTierText((eTOUR_GRADE)tour.grade, tour.tier);

    /// <summary>Relative to par, as golfers say it.</summary>
    public static string GetScoreText(int score) => score == 0 ? "E" : $"{score:+0;-0}";
}

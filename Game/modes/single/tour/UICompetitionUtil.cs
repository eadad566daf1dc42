namespace Q4;

/// <summary>Shared by the menus of all tours.</summary>
public static class UICompetitionUtil
{
    public static void DrawGrade(Image image, eTOUR_GRADE grade) => UIUtil.ChangeSprite("Icons/", $"tour-{grade}", image);

    public static string GetGradeTierText(eTOUR_GRADE grade, byte tier) => CTextData.GetTextFormat($"TOUR_GRADE_{grade}", tier);

    public static string GetGradeTierText(TOUR_INFO tour) => GetGradeTierText((eTOUR_GRADE)tour.grade, tour.tier);

    /// <summary>Shows the team, as copies of the row's first picture.</summary>
    public static void ShowTeam(Transform row, List<eCHAR_TYPE> team)
    {
        List<UICompetitionGolfer> faces = UIUtil.ResizeChildren<UICompetitionGolfer>(row, team.Count);
        for (int i = 0; i < team.Count; i++) faces[i].SetUI(team[i]);
    }
}

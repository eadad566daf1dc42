using System.Collections;

namespace Q4;

/// <summary>What the menus of all tours do alike.</summary>
public static class UICompetitionUtil
{
    public static void DrawGrade(Image image, eTOUR_GRADE grade) => UIUtil.ChangeSprite("Icons/", $"tour-{grade}", image);

    public static string GetGradeTierText(eTOUR_GRADE grade, byte tier) => CTextData.GetTextFormat($"TOUR_GRADE_{grade}", tier);

    public static string GetGradeTierText(TOUR_INFO tour) => GetGradeTierText((eTOUR_GRADE)tour.grade, tour.tier);

    /// <summary>Brings a row to the middle of its list, which knows its length only after its first layout.</summary>
    public static IEnumerator ScrollTo(ScrollView list, int row, int rows)
    {
        yield return Wait.FrameEnd;
        float step = list.Content.Size.Y / Math.Max(rows, 1);
        float offset = step * (row + 0.5f) - list.Rect.Size.Y / 2f;
        list.Offset = list.Offset with { Y = Math.Clamp(offset, 0f, list.Range.Y) };
    }

    /// <summary>Shows who tees off, by copies of the row's first face.</summary>
    public static void ShowTeam(Transform row, List<eCHAR_TYPE> team)
    {
        List<UICompetitionGolfer> faces = UIUtil.ResizeChildren<UICompetitionGolfer>(row, team.Count);
        for (int i = 0; i < team.Count; i++) faces[i].SetUI(team[i]);
    }
}

namespace Q4;

/// <summary>What the menus of all tours do alike.</summary>
public static class UICompetitionUtil
{
    public static void DrawGrade(Image image, eTOUR_GRADE grade) => UIUtil.ChangeSprite("Icons/", $"tour-{grade}", image);

    public static string GetGradeTierText(eTOUR_GRADE grade, byte tier) => CTextData.GetTextFormat($"TOUR_GRADE_{grade}", tier);

    public static string GetGradeTierText(TOUR_INFO tour) => GetGradeTierText((eTOUR_GRADE)tour.grade, tour.tier);

    /// <summary>Shows who tees off, by copies of the row's first face.</summary>
    public static void ShowTeam(Transform row, List<eCHAR_TYPE> team)
    {
        List<UICompetitionGolfer> faces = UIUtil.ResizeChildren<UICompetitionGolfer>(row, team.Count);
        for (int i = 0; i < team.Count; i++) faces[i].SetUI(team[i]);
    }

    /// <summary>
    /// The whole list, with lines below the places that lead up and above those that lead down, scrolled to the player's place. Whoever has
    /// none yet sees the top.
    /// </summary>
    /// <param name="rule">Null while nobody knows who leads.</param>
    public static void ShowRanks(InfinityScrollView list, IReadOnlyList<CCompetitionRankInfo> ranks, CCompetitionRule? rule)
    {
        int up = rule?.tierUpRank ?? 0, down = rule?.tierDownRank ?? 0, rows = 0, own = -1;
        bool isHeld = rule is not null && !Tour.CheckTierUpByMatchProgress(rule.grade, rule.tier);
        list.ChildClear();
        foreach (CCompetitionRankInfo entry in ranks)
        {
            if (up > 0 && entry.rank > up) up = AddLine(isHeld ? 3 : 1);
            if (down > 0 && entry.rank >= down) down = AddLine(2);
            if (entry is { myPlayer: true, notPlayed: false }) own = rows;
            list.AddChild(list.m_CellTemplates[0], entry);
            rows++;
        }
        list.ReLoadData(resetPosition: true);
        list.MoveIndex(own, lerp: false);

        int AddLine(int template)
        {
            list.AddChild(list.m_CellTemplates[template]);
            rows++;
            return 0;
        }
    }
}

namespace Plumefrolic;

/// <summary>Everybody's place in a tour, in a window of its own.</summary>
public sealed class UICompetitionRank : UIPopupBase
{
    public Q4Text textGradeOpen;
    public UICompetitionRanks m_Ranks;

    /// <param name="isOver">The places of a tour that is over can always be seen.</param>
    public static void Open(IReadOnlyList<CCompetitionRankInfo> ranks, TOUR_INFO tour, bool isOver) =>
        Windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_COMPETITION_RANK", new Metadata
        {
            { "CompetitionRankList", ranks }, { "LeagueGrade", (eTOUR_GRADE)tour.grade }, { "LeagueTier", tour.tier },
            { "CompetitionState", isOver ? UICompetition.STATE.FINAL : UICompetition.STATE.MAIN },
        });

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IReadOnlyList<CCompetitionRankInfo> ranks = metadata?.Get<IReadOnlyList<CCompetitionRankInfo>>("CompetitionRankList")
            ?? Tour.GetCompetitionRankList();
        (eTOUR_GRADE grade, byte tier) =
            (metadata.Get("LeagueGrade", (eTOUR_GRADE)Tour.CompetitionInfo.grade), metadata.Get("LeagueTier", Tour.CompetitionInfo.tier));
        textGradeOpen.text = UICompetitionUtil.GetGradeTierText(grade, tier);
        bool isOpen = Tour.AreRanksOpen || metadata.Get("CompetitionState", UICompetition.STATE.MAIN) == UICompetition.STATE.FINAL;
        m_Ranks.Show(ranks, isOpen ? Tour.GetCompetitionRule(grade, tier) : null);
        if (ranks.Any(static entry => entry is { myPlayer: true, notPlayed: true })) Windows.ShowInstancePopup("TOUR_NO_RANKING");
    }

    public void OnClickClose() => OnClose();
}

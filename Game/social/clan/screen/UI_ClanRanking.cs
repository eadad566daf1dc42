namespace Plumefrolic;

/// <summary>The ranking of all clans, worldwide or national. It is closed for a while at the beginning of each month.</summary>
public sealed class UI_ClanRanking : Component, IClanPanel, IRefreshable
{
    public UITabs m_Where;
    public InfinityScrollView rankingScroll;
    public SceneObject rankingEmpty;
    public Q4Text m_EmptyText;
    public SceneObject m_Mine;
    public UIClanInspector m_MyClan;
    public Lettering m_MyPlace;
    public Q4Text m_ToNext;
    public Q4Button upMyClanButton;

    List<ClanModel> ranking = [];
    SecondTicker ticker;
    bool isClosed;

    /// <summary>Null until it has arrived.</summary>
    List<ClanModel>? Ranking => m_Where.Current == 0 ? Clans.GlobalRankingList : Clans.NationalRankingList;

    List<ClanModel> AvailableRanking => IsClosed ? [] : Ranking ?? [];

    int MyIndex => ranking.FindIndex(Clans.IsMine);

    protected override void OnEnabled() => rankingScroll.MoveIndex(0, lerp: false);

    static bool IsClosed => ServerClock.GetCurrentTime() <= Q4.ClanManager.SeasonRankTime;

    /// <summary>Opens the ranking for players who are waiting for it.</summary>
    protected override void OnFrame()
    {
        if (ticker.HasTicked() && IsClosed != isClosed) Refresh();
    }

    /// <summary>Updates the ranking without scrolling.</summary>
    public void Refresh() => Show(resetPosition: false);

    /// <summary>Shows the ranking when it arrives, a moment after the menu has opened.</summary>
    void IRefreshable.Refresh()
    {
        if (ranking.Count == 0 || !ranking.SequenceEqual(AvailableRanking)) Refresh();
    }

    void Show(bool resetPosition)
    {
        isClosed = IsClosed;
        ranking = AvailableRanking;
        rankingScroll.Show(ranking, resetPosition: resetPosition);
        rankingEmpty.Active = ranking.Count == 0;
        m_EmptyText.text = isClosed
            ? CTextData.GetTextFormat("CLAN_RANKING_CLOSED", TimeManager.GetTimeStringForClanLog(Q4.ClanManager.SeasonRankTime))
            : CTextData.GetText(Ranking is null ? "CLAN_RANKING_UNKNOWN" : "CLAN_RANKING_EMPTY");
        int ownIndex = MyIndex;
        m_Mine.Active = upMyClanButton.Interactable = ownIndex >= 0;
        if (ownIndex < 0) return;
        m_MyClan.SetClan(ranking[ownIndex]);
        m_MyPlace.Content = $"{ranking[ownIndex].rank}";
        m_ToNext.text = ranking.FindLast(clan => clan.score > ranking[ownIndex].score) is { } nextClan
            ? CTextData.GetTextFormat("CLAN_TO_NEXT", nextClan.score - ranking[ownIndex].score) : CTextData.GetText("CLAN_LEADS");
    }

    public void ShowWhere(int _) => Show(resetPosition: true);

    public void OnClickUp() => rankingScroll.MoveIndex(0, lerp: true);

    public void OnClickDown() => rankingScroll.MoveIndex(rankingScroll.MaxIndex, lerp: true);

    public void OnClickMyClanScroll() => rankingScroll.MoveIndex(MyIndex, lerp: true);
}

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
    SecondTicker clock;
    bool isClosed;

    /// <summary>Null until it has arrived.</summary>
    List<ClanModel>? Ranking => m_Where.Current == 0 ? Clans.GlobalRankingList : Clans.NationalRankingList;

    List<ClanModel> Places => IsClosed ? [] : Ranking ?? [];

    int MyIndex => ranking.FindIndex(Clans.IsMine);

    protected override void OnEnabled() => rankingScroll.MoveIndex(0, lerp: false);

    static bool IsClosed => ServerClock.GetCurrentTime() <= Q4.ClanManager.SeasonRankTime;

    /// <summary>Opens the ranking for players who are waiting for it.</summary>
    protected override void OnFrame()
    {
        if (clock.Ticks() && IsClosed != isClosed) Refresh();
    }

    /// <summary>Updates the ranking without scrolling.</summary>
    public void Refresh() => Show(fromTop: false);

    /// <summary>Shows the ranking when it arrives, a moment after the menu has opened.</summary>
    void IRefreshable.Refresh()
    {
        if (ranking.Count == 0 || !ranking.SequenceEqual(Places)) Refresh();
    }

    void Show(bool fromTop)
    {
        isClosed = IsClosed;
        ranking = Places;
        rankingScroll.Show(ranking, resetPosition: fromTop);
        rankingEmpty.Active = ranking.Count == 0;
        m_EmptyText.text = isClosed
            ? CTextData.GetTextFormat("CLAN_RANKING_CLOSED", TimeManager.GetTimeStringForClanLog(Q4.ClanManager.SeasonRankTime))
            : CTextData.GetText(Ranking is null ? "CLAN_RANKING_UNKNOWN" : "CLAN_RANKING_EMPTY");
        int mine = MyIndex;
        m_Mine.Active = upMyClanButton.Interactable = mine >= 0;
        if (mine < 0) return;
        m_MyClan.SetClan(ranking[mine]);
        m_MyPlace.Content = $"{ranking[mine].rank}";
        m_ToNext.text = ranking.FindLast(clan => clan.score > ranking[mine].score) is { } next
            ? CTextData.GetTextFormat("CLAN_TO_NEXT", next.score - ranking[mine].score) : CTextData.GetText("CLAN_LEADS");
    }

    public void ShowWhere(int _) => Show(fromTop: true);

    public void OnClickUp() => rankingScroll.MoveIndex(0, lerp: true);

    public void OnClickDown() => rankingScroll.MoveIndex(rankingScroll.MaxIndex, lerp: true);

    public void OnClickMyClanScroll() => rankingScroll.MoveIndex(MyIndex, lerp: true);
}

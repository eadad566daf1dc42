using static Plumefrolic.TAB_DEFINE;

namespace Plumefrolic;

/// <summary>The clan menu. Players without a clan can find or found one here.</summary>
public sealed class UI_Clan : UIMenuBase
{
    static readonly TAB_DEFINE[] MemberTabs =
        [Overview, CoOpMission, ClanWar, ClanNotice, Ranking_Global, TAB_DEFINE.Shop, Option],
        VisitorTabs = [Join, Create, Ranking_Global, TAB_DEFINE.Shop];

    public UITabs clanMenu;

    TAB_DEFINE[] tabs = VisitorTabs;

    int shownMembershipVersion;

    public override Metadata Bookmark => new() { { "TAB", (TAB_DEFINE)clanMenu.Current } };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ProfileSpritePool.Instance.Release();
        LobbyStage.OpenEmpty();
        TAB_DEFINE requestedTab = metadata.Get("TAB", Max);
        if (requestedTab != Max) ActivateTab(requestedTab);
        ChangeStatus();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (shownMembershipVersion != Clans.MembershipVersion) ChangeStatus();
    }

    /// <summary>
    /// Updates the tabs when the player's membership may have changed. The current tab stays open if it is still available.
    /// </summary>
    void ChangeStatus()
    {
        shownMembershipVersion = Clans.MembershipVersion;
        RequestRankings();
        tabs = Clans.HasMyClan() ? MemberTabs : VisitorTabs;
        if (!tabs.Contains((TAB_DEFINE)clanMenu.Current)) ActivateTab(tabs[0]);
        for (TAB_DEFINE tab = 0; tab < Max; tab++) clanMenu.m_Tabs[(int)tab].Object.Active = tabs.Contains(tab);
        if (!Clans.HasMyClan() && Clans.RecommendList is null) Web.GAME_REQ_RECOMMEND_CLUB(NationalCode, Clans.MyClanScore, RefreshPanel);
        RefreshPanel();
    }

    static string NationalCode =>
        Clans.HasMyClan() && Clans.MyClanInfo?.nationalCode is { Length: > 0 } clanCode ? clanCode : Login.nationalCode;

    static void RequestRankings()
    {
        Web.GAME_REQ_CLUB_RANK();
        Web.GAME_REQ_CLUB_LOCAL_RANK(NationalCode);
    }

    /// <summary>Activates a tab. It must be visible first, because only visible tabs switch the others off.</summary>
    void ActivateTab(TAB_DEFINE tab)
    {
        clanMenu.m_Tabs[(int)tab].Object.Active = true;
        clanMenu.Current = (int)tab;
    }

    /// <summary>Opens a tab, if it is available to the player.</summary>
    public void SetTab(TAB_DEFINE tab)
    {
        if (!tabs.Contains(tab)) return;
        ActivateTab(tab);
        RefreshPanel();
    }

    /// <summary>Called when the player chooses a tab. Requests the rankings again if that failed when the menu was opened.</summary>
    public void ShowTab(int _)
    {
        if (Clans.GlobalRankingList is null || Clans.NationalRankingList is null) RequestRankings();
        RefreshPanel();
    }

    /// <summary>Shows how the members play for the clan. Also available between two games.</summary>
    public void OpenRecordPopup() => UIWindowManager.Instance?.ShowClanWarRecord();

    void RefreshPanel()
    {
        if (this != null) clanMenu.m_Panels[clanMenu.Current].Get<IClanPanel>()?.Refresh();
    }
}

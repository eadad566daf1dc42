namespace Plumefrolic;

/// <summary>The clan's main page: its emblem, and its members.</summary>
public sealed class UI_ClanOverview : Component, IClanPanel, IRefreshable
{
    public UIClanInspector uiClanForm;
    public Lettering m_Place;
    public InfinityScrollView clanMemberScroll;

    List<ClanMemberModel> shownMembers = [];

    static List<ClanMemberModel> Members =>
        Clans.GetMemberList(Clans.MyClanUniqueId, exceptMyself: false, Q4.ClanManager.MEMBER_CATEGORY) ?? [];

    void IClanPanel.Refresh()
    {
        ShowClan();
        ShowMembers();
        Web.GAME_REQ_GET_CLUB_INFO(Clans.MyClanUniqueId, ShowClan);
    }

    void ShowClan()
    {
        if (this == null || Clans.MyClanInfo is not { } clan) return;
        uiClanForm.SetClan(clan);
        m_Place.Content = Clans.GlobalRankingList?.Find(rankedClan => rankedClan.uniqueId == clan.uniqueId) is { } rankingEntry
            ? $"{rankingEntry.rank}" : "-";
    }

    /// <summary>Updates the members without scrolling.</summary>
    void ShowMembers() => clanMemberScroll.Show(shownMembers = Members, resetPosition: false);

    /// <summary>Updates the page. If members have only come online, gone or started a round, the list stays as it is.</summary>
    void IRefreshable.Refresh()
    {
        ShowClan();
        if (shownMembers.SequenceEqual(Members))
        {
            foreach (InfinityCell row in clanMemberScroll.DrawObject.Values) (row as UI_ClanMemberSlot)?.UpdateConnectStatus();
            return;
        }
        ShowMembers();
        Web.GAME_REQ_GET_CLUB_INFO(Clans.MyClanUniqueId, ShowClan); // its points have changed, too
    }

    public void OnClickChat() => UIWindowManager.Instance?.ShowChatPopup(CHAT_CONTENT.CLAN);
}

namespace Plumefrolic;

/// <summary>The clan's home: its mark, and who is there.</summary>
public sealed class UI_ClanOverview : Component, IClanPanel
{
    public UIClanInspector uiClanForm;
    public Lettering m_Place;
    public InfinityScrollView clanMemberScroll;

    protected override void OnEnabled() => Clans.onEventRefreshMember = OnEventRefreshMember;

    protected override void OnDisabled()
    {
        if (Clans.onEventRefreshMember == OnEventRefreshMember) Clans.onEventRefreshMember = null;
    }

    public void Refresh()
    {
        ShowClan();
        ShowMembers(fromTop: true);
        Web.GAME_REQ_GET_CLUB_INFO(Clans.MyClanUniqueId, ShowClan);
    }

    void ShowClan()
    {
        if (this == null || Clans.MyClanInfo is not { } clan) return;
        uiClanForm.SetClan(clan);
        m_Place.Content = Clans.GlobalRankingList?.Find(ranked => ranked.uniqueId == clan.uniqueId) is { } place ? $"{place.rank}" : "-";
    }

    void ShowMembers(bool fromTop) =>
        clanMemberScroll.Show(Clans.GetMemberList(Clans.MyClanUniqueId, exceptMyself: false, Q4.ClanManager.MEMBER_CATEGORY) ?? [], resetPosition: fromTop);

    /// <param name="onlyPresence">Somebody has only come, gone or begun a round: the list stays as it is.</param>
    void OnEventRefreshMember(bool onlyPresence, long vexaKey)
    {
        if (!onlyPresence)
        {
            ShowMembers(fromTop: false);
            Web.GAME_REQ_GET_CLUB_INFO(Clans.MyClanUniqueId, ShowClan);
            return;
        }
        foreach (InfinityCell row in clanMemberScroll.DrawObject.Values)
            if (row is UI_ClanMemberSlot member && member.vexaKey == vexaKey) member.UpdateConnectStatus();
    }

    public void OnClickChat() => UIWindowManager.Instance?.ShowChatPopup(CHAT_CONTENT.CLAN);
}

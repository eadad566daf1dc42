using System.Globalization;

namespace Plumefrolic;

/// <summary>The friends menu: friends, requests from and to others, the search for players, and the shop for friend points.</summary>
public sealed class UI_Friend : UIMenuBase
{
    const float CheckInterval = 1f;

    public UITabs m_TabGroup;
    public UI_FriendList m_ListPanel;
    public UI_FriendAccept m_AcceptPanel;
    public UI_FriendInviteRequest m_InviteRequestPanel;
    public UI_FriendAdd m_AddPanel;
    public UI_ClanShopPanel m_ShopPanel;

    float checkTimer;

    eFRIEND_TAB CurrentTab => (eFRIEND_TAB)m_TabGroup.Current;

    public override Metadata Bookmark => new() { { "TAB", CurrentTab } };

    public override void OnEnter(Metadata? metadata)
    {
        Friends.CheckTimeSendGift();
        base.OnEnter(metadata);
        LobbyStage.OpenEmpty();
        ProfileSpritePool.Instance.Release();
        SetTab(metadata.Get("TAB", eFRIEND_TAB.LIST));
        CNetwork.RequestFriendRanking();
    }

    public void SetTab(eFRIEND_TAB tab)
    {
        m_TabGroup.Current = (int)tab;
        ShowTab((int)tab);
    }

    /// <summary>Called when the player chooses a tab.</summary>
    public void ShowTab(int tab)
    {
        if ((eFRIEND_TAB)tab == eFRIEND_TAB.ADD) m_AddPanel.Open();
        RefreshFriend(resetPosition: true);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        RefreshFriend(resetPosition: false);
    }

    void RefreshFriend(bool resetPosition)
    {
        if (CurrentTab == eFRIEND_TAB.LIST) m_ListPanel.SetData(resetPosition);
        else if (CurrentTab == eFRIEND_TAB.ACCEPT) m_AcceptPanel.SetData(resetPosition);
        else if (CurrentTab == eFRIEND_TAB.INVITE_REQUEST) m_InviteRequestPanel.SetData(resetPosition);
        else if (CurrentTab == eFRIEND_TAB.ADD) m_AddPanel.SetData();
        else if (CurrentTab == eFRIEND_TAB.SHOP) m_ShopPanel.Refresh();
    }

    /// <summary>Called when somebody was found in the local network.</summary>
    /// <param name="user">The name, a colon and the key. Friends are left out.</param>
    public void FoundBluetoothUser(string user)
    {
        if (user.Split(':') is not [var name, var number] || name == "" || !NameRule.IsPlain(name)
            || !long.TryParse(number, CultureInfo.InvariantCulture, out long key) || Friends.IsFriend(name)) return;
        Windows.ShowInstancePopup("BLUETOOTH_EXPLAIN2");
        Windows.GetPopup<UI_FriendBluetooth>()?.CreateUser(name, key);
    }

    public void LostBluetoothUser(string user)
    {
        if (user.Split(':') is [var name, _]) Windows.GetPopup<UI_FriendBluetooth>()?.RemoveUser(name);
    }

    /// <summary>Updates the list at midnight, when there are new gifts to send.</summary>
    protected override void OnFrame()
    {
        checkTimer -= Clock.RealDelta;
        if (checkTimer > 0f) return;
        checkTimer = CheckInterval;
        if (Friends.CheckTimeSendGift()) RefreshFriend(resetPosition: false);
    }

    /// <summary>The back key first cancels the question about removing a friend.</summary>
    public override bool OnTouchBackButton()
    {
        if (!m_ListPanel.IsConfirmingRemoval) return true;
        m_ListPanel.OnClickKeep();
        return false;
    }

    public override void OnExit()
    {
        Friends.CheckFriendNotification();
        base.OnExit();
    }
}

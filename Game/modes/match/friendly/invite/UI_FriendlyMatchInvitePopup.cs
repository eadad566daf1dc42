using System.Globalization;

namespace Plumefrolic;

/// <summary>Invites others to the open room: a friend, everybody in the channel, or the clan.</summary>
public sealed class UI_FriendlyMatchInvitePopup : Component, IRefreshable
{
    /// <summary>
    /// Seconds before the channel can be invited again to a room for several players, while the first invitation is still open.
    /// </summary>
    const double GENERAL_INVITE_COOLTIME_PER_SEC = 10;

    public InfinityScrollView m_FriendButtonParent;
    public Q4Text m_FriendNothing;
    public UITabs m_Tabs;

    // Replace the usual message
    public Q4InputField m_ChatMsgInput;
    public Q4InputField m_ClanMsgInput;
    public Q4Button m_AskClan;
    public SceneObject mMyPlayerClan;
    public SceneObject mMyPlayerNoClan;
    public Image mMyPlayerClanInsideMark;
    public Image mMyPlayerClanOutsideMark;
    public Q4Text mMyPlayerClanName;
    public Q4Text m_ChatChannel;
    public Q4InputField m_InputChannel;

    double m_ableToSendGeneralInviteTime;
    int shownChannel = -1;

    public bool IsOpen => Object.Active;

    protected override void OnCreated()
    {
        m_ChatMsgInput.DisallowEmoji();
        m_ClanMsgInput.DisallowEmoji();
    }

    public void Init()
    {
        Object.Active = true;
        m_Tabs.Current = 0;
        m_ChatMsgInput.Content = m_ClanMsgInput.Content = m_InputChannel.Content = "";
        Show(resetPosition: true);
        Clans.RequestMyClan();
        // changes during the way to the room would have been missed
        if (!Network.Send(new sGAME_REQ_COMMUNITY_INFO()).IsSent) CNetwork.RequestFriendRanking();
    }

    /// <summary>Text typed on a tab is cleared when the tab changes.</summary>
    public void OnClickTab(int tab) => m_ChatMsgInput.Content = m_ClanMsgInput.Content = "";

    /// <summary>A friend has come online or gone offline.</summary>
    public void Refresh() => Show(resetPosition: false);

    /// <summary>Friends who are online come first. For switch matches, only friends whose grade allows the mode are listed.</summary>
    void Show(bool resetPosition)
    {
        bool isSwitch = Windows.CurrentMenu == eMENU_MODE.MATCH_SWITCH_MODE;
        FriendInfo[] allFriends = [.. Friends.GetFriendDic().Values.Where(static friend => !HouseKey.IsHouse(friend.friendVexaKey))];
        FriendEntry[] friends = [.. allFriends.Where(friend => !isSwitch || SwitchMatchManager.IsOpenTo(friend.bestGrade))
            .OrderByDescending(static friend => friend.logOnStatus).Select(static friend => new FriendEntry(friend))];
        m_FriendButtonParent.Show(friends, resetPosition: resetPosition);
        m_FriendNothing.Object.Active = friends.Length == 0;
        m_FriendNothing.TextKey = allFriends.Length == 0 ? "ROOM_NO_FRIENDS" : "SWITCHMATCH_NO_FRIENDS";
        ClanModel? clan = Clans.HasMyClan() ? Clans.MyClanInfo : null;
        (mMyPlayerClan.Active, mMyPlayerNoClan.Active, m_AskClan.Interactable) = (clan is not null, clan is null, clan is not null);
        if (clan is null) return;
        UI_ClanUtil.DrawMark(clan.insideMarkId, clan.outsideMarkId, mMyPlayerClanInsideMark, mMyPlayerClanOutsideMark);
        mMyPlayerClanName.text = clan.name;
    }

    protected override void OnFrame()
    {
        int channel = ChatManager.GetDisplayChannelNumber(Q4Messenger.Instance.ChattingGroupNum);
        if (channel == shownChannel) return;
        shownChannel = channel;
        m_ChatChannel.text = CTextData.GetTextFormat("CHAT_ENTER", channel);
    }

    /// <summary>Moves to another channel, with other players to invite.</summary>
    public void ChangeChannel()
    {
        if (int.TryParse(m_InputChannel.Content, CultureInfo.InvariantCulture, out int number)) Chat.ChannelChange(number);
        m_InputChannel.Content = "";
    }

    public void InviteChannel()
    {
        if (Clock.RealTime < m_ableToSendGeneralInviteTime)
        {
            Windows.ShowInstancePopup("FRIENDLYMATCH_INVITE_WAIT");
            return;
        }
        if (InviteAll(CHAT_CONTENT.CHANNEL, m_ChatMsgInput, "ROOM_CHANNEL_ASKED") && Windows.CurrentMenuBase is not UITwoPlayerRoom)
            m_ableToSendGeneralInviteTime = Clock.RealTime + GENERAL_INVITE_COOLTIME_PER_SEC;
    }

    public void InviteClan() => InviteAll(CHAT_CONTENT.CLAN, m_ClanMsgInput, "ROOM_CLAN_ASKED");

    /// <returns>False if the chat isn't connected, so that the player can try again.</returns>
    bool InviteAll(CHAT_CONTENT content, Q4InputField message, [TextKey] string messageKey)
    {
        (eCHAT_TYPE chatType, string defaultMessageKey) = Windows.CurrentMenu switch
        {
            eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM => (eCHAT_TYPE.MULTI_FRIENDLY_MATCH, "FRIENDLYMATCH_MESSAGE_03"),
            eMENU_MODE.FRIENDLYMATCH => (eCHAT_TYPE.FRIENDLY_MATCH, "FRIENDLYMATCH_MESSAGE_03"),
            _ => (eCHAT_TYPE.SWITCH_MATCH, "MATCH_SWITCH_INVITE_03"),
        };
        if (Chat.InviteToRoom(chatType, content, message.Content.Trim() is { Length: > 0 } text
            ? text : CTextData.GetText(defaultMessageKey)) is { } refusal)
        {
            Windows.ShowInstancePopup(refusal);
            return false;
        }
        Close();
        if (Windows.CurrentMenuBase is UITwoPlayerRoom room) room.WaitForGuest(content, messageKey);
        else Windows.ShowInstancePopup(messageKey);
        return true;
    }

    protected override void OnDestroyed() => Chat.EndInvitation();

    public void Hide() => Object.Active = false;

    public void Close()
    {
        Hide();
        Changes.Mark(); // the room updates whether the player may leave
    }

    /// <summary>If that friend has just invited the player, that invitation is accepted instead.</summary>
    public void Invite(long friend)
    {
        if (Windows.GetPopup<UI_FriendlyMatchNoticePopup>() is { } invitation && invitation.IsOpenTo(friend))
        {
            invitation.OnClickAccept();
            return;
        }
        CNetwork network = Network;
        if (Windows.GetMenu<UI_SwitchMatchRoom>() is { } switchRoom)
        {
            switchRoom.InviteeVexaKey = friend;
            network.GAME_REQ_PARTY_INVITE(friend, eINVITATION_TYPE.FRIEND_INVITE).Await();
            return;
        }
        network.GAME_REQ_FRIENDLY_MODE_INVITE(Windows.CurrentMenu == eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM
            ? eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY : eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH, friend)
            .Await();
    }
}

using static Plumefrolic.eFRIENDLY_MATCH_STATE;

namespace Plumefrolic;

/// <content>Inviting a friend. After accepting, the friend has some seconds to join.</content>
public sealed partial class UI_FriendlyMatchRoom
{
    const float FRIEND_JOIN_WAIT_TIME = 20f;

    /// <summary>Seconds since the friend has accepted; null while nobody is on the way.</summary>
    float? m_friendJoinUpdateTime;

    bool IsInviting => Role is FRIEND_INVITE or CHAT_INVITE or CLAN_INVITE || m_friendJoinUpdateTime is not null;

    /// <summary>The player is alone here, and waits for nobody.</summary>
    public bool IsFree => IsAlone && Role == NONE && !IsInviting && !IsSwitchingMenu;

    /// <summary>The player is now the guest in a friend's room.</summary>
    public void JoinAsGuest()
    {
        Windows.CloseMenuDependentPopups(isForceDestroy: false);
        mInvitePopup.Hide();
        mOptionPopup.Hide();
        hasReceivedSettings = false;
        Refresh();
    }

    public void OnClickInvite() => OpenInvitePopup();

    public override void WaitForGuest(CHAT_CONTENT audience, [TextKey] string messageKey)
    {
        Role = audience == CHAT_CONTENT.CLAN ? CLAN_INVITE : CHAT_INVITE;
        base.WaitForGuest(audience, messageKey);
    }

    public void StartInviting()
    {
        mInvitePopup.Hide();
        mInvitingMessage.text = CTextData.GetTextFormat("ROOM_ASKED", FriendlyMatchManager.GetName(FriendlyMatches.FriendVexaKey));
        mBtnInvitingCancel.Interactable = true;
        Refresh();
    }

    public void CancelInviting()
    {
        m_friendJoinUpdateTime = null;
        if (!IsGuest) Role = NONE;
        Refresh();
    }

    /// <summary>The friend is on the way, so nobody else can be invited.</summary>
    public void JoinFriend()
    {
        Chat.EndInvitation();
        m_friendJoinUpdateTime = 0f;
        mInvitingMessage.text = CTextData.GetTextFormat("ROOM_ON_THE_WAY", FriendlyMatchManager.GetName(FriendlyMatches.FriendVexaKey));
        mBtnInvitingCancel.Interactable = false;
        Refresh();
    }

    /// <summary>The friend has joined.</summary>
    public void StartMatching()
    {
        m_friendJoinUpdateTime = null;
        Refresh();
    }

    protected override void OnFrame()
    {
        if (IsObserver && IsInChannel && Room.GetTargetPlayer() is null) ExitRoom(); // the watched friend may have left meanwhile
        if (Role == FRIEND_INVITE && !FriendlyMatches.HasInviteFriendInfo(FriendlyMatches.FriendVexaKey)) CancelUnansweredInvitation();
        if (m_friendJoinUpdateTime is not { } waitedSeconds) return;
        if (RightPlayer is not null)
        {
            StartMatching();
            return;
        }
        m_friendJoinUpdateTime = waitedSeconds + Clock.RealDelta;
        if (m_friendJoinUpdateTime >= FRIEND_JOIN_WAIT_TIME) CancelUnansweredInvitation();
    }

    void CancelUnansweredInvitation()
    {
        Windows.ShowInstancePopup("FRIENDLYMATCH_INSTANT_CANCEL");
        CancelInviting();
    }

    /// <summary>A guest who has already accepted can't be uninvited.</summary>
    public override void OnClickCancelInviting()
    {
        if (Role == FRIEND_INVITE) Network.GAME_REQ_FRIENDLY_MODE_INVITE_CANCEL(FriendlyMatches.FriendVexaKey).Await();
        if (Role is not (CHAT_INVITE or CLAN_INVITE)) return;
        Chat.EndInvitation();
        CancelInviting();
    }
}

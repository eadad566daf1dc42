using static NetMessage.eMULTI_GAME_MODE;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic;

/// <content>Invitations between friends. A player who has accepted waits for the host's room and then joins it.</content>
public sealed partial class CNetwork
{
    static UI_FriendlyMatchRoom? FriendlyRoom =>
        Menu == eMENU_MODE.FRIENDLYMATCH ? UIWindowManager.Instance?.GetMenu<UI_FriendlyMatchRoom>() : null;

    /// <summary>The host whose invitation is being shown or has been accepted.</summary>
    long inviter;

    /// <summary>
    /// The replies to hosts that the server hasn't confirmed yet, in order. True for a refusal that the game sent automatically; the player
    /// isn't told how it ends.
    /// </summary>
    readonly Queue<bool> repliesToFriends = [], repliesToPartners = [];

    /// <summary>
    /// Whether an invitation may be shown. Only one is shown at a time; other hosts are refused at once. So is everybody else while the
    /// player is expected by a host from the chat.
    /// </summary>
    /// <param name="isFree">Whether the player could join the host at once.</param>
    bool TryAcceptInviter(long host, bool isFree)
    {
        bool isTaken = Chat.AcceptedHost is not 0 and var expectedHost ? host != expectedHost
            : host != inviter
            && (FriendlyMatches.IsAwaitingRoom || UIWindowManager.Instance?.GetPopup<UI_FriendlyMatchNoticePopup>() is not null);
        if (!isFree || isTaken) return false;
        inviter = host;
        return true;
    }

    SentRequest Reply(AsyncSocketClass reply, Queue<bool> replies, bool isSilent = false)
    {
        SentRequest sent = Send(reply);
        if (sent.IsSent) replies.Enqueue(isSilent);
        return sent;
    }

    /// <summary>Replies on a closed connection are never confirmed.</summary>
    void ForgetReplies()
    {
        repliesToFriends.Clear();
        repliesToPartners.Clear();
    }

    public SentRequest GAME_REQ_FRIENDLY_MODE_INVITE(eMULTI_GAME_MODE gameMode, long vexaKey) =>
        Send(new sGAME_REQ_FRIENDLY_MODE_INVITE { gameMode = gameMode, friendVexakey = vexaKey });

    public SentRequest GAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT(long vexaKey, bool isAccept) =>
        Reply(new sGAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT { friendVexakey = vexaKey, isAccept = isAccept }, repliesToFriends);

    public SentRequest GAME_REQ_FRIENDLY_MODE_INVITE_CANCEL(long vexaKey) =>
        Send(new sGAME_REQ_FRIENDLY_MODE_INVITE_CANCEL { friendVexakey = vexaKey });

    public SentRequest GAME_REQ_FRIENDLY_MODE_ROOM_INVITE(long vexaKey) =>
        Send(new sGAME_REQ_FRIENDLY_MODE_ROOM_INVITE { friendVexakey = vexaKey });

    static void ShowInvitationCancelled() => UIWindowManager.Instance?.ShowInstancePopup("FRIENDLYMATCH_INSTANT_CANCEL");

    /// <summary>
    /// Says that a friend can't come. Usually the friend is playing, and the game has refused automatically although the friend appears to
    /// be available.
    /// </summary>
    static void ShowFriendBusy() => UIWindowManager.Instance?.ShowInstancePopup("MATCH_SWITCH_SEARCH_03", closetime: 4f);

    static void CloseInvitation() => UIWindowManager.Instance?.GetPopup<UI_FriendlyMatchNoticePopup>()?.OnClose();

    /// <summary>Refuses the open invitation, so that the host needn't wait for a busy player.</summary>
    public static void RejectInvitation() => UIWindowManager.Instance?.GetPopup<UI_FriendlyMatchNoticePopup>()?.OnClickReject();

    void OnGameAnsFriendlyModeInvite(sGAME_ANS_FRIENDLY_MODE_INVITE msg)
    {
        if (msg.err == (ushort)NERR_NOT_CONNECTED)
        {
            ShowFriendBusy();
            FriendlyRoom?.CancelInviting();
            return;
        }
        if (!Accept(msg)) return;
        FriendlyMatches.AddInviteFriendInfo(msg.friendVexakey);
        if (FriendlyRoom is { } room)
        {
            (FriendlyMatches.FriendVexaKey, FriendlyMatches.FriendlyMatchState) = (msg.friendVexakey, eFRIENDLY_MATCH_STATE.FRIEND_INVITE);
            room.StartInviting();
        }
        // the player has just left the room, so the guest would wait in vain
        else if (Menu != eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM) GAME_REQ_FRIENDLY_MODE_INVITE_CANCEL(msg.friendVexakey);
    }

    /// <summary>If the player can't come, the invitation is refused at once without being shown.</summary>
    void OnGameNotFriendlyModeInvite(sGAME_NOT_FRIENDLY_MODE_INVITE msg)
    {
        if (msg.gameMode is not (MULTI_GAME_MODE_FRIENDLY_MATCH or MULTI_GAME_MODE_FRIENDLY)) return;
        if (!TryAcceptInviter(msg.friendVexakey,
            !FriendlyMatches.IsImPossibleFriendlyMatchPlay(msg.gameMode == MULTI_GAME_MODE_FRIENDLY_MATCH)))
            Reply(new sGAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT { friendVexakey = msg.friendVexakey }, repliesToFriends, isSilent: true);
        else if (Chat.IsExpectedBy(msg.friendVexakey)) FriendlyMatches.JoinHost(msg.friendVexakey, msg.gameMode);
        else if (msg.gameMode == MULTI_GAME_MODE_FRIENDLY)
            UIWindowManager.Instance?.ShowPopupMultiFriendlyMatchNotice(msg.friendVexakey, isRequest: false);
        else UIWindowManager.Instance?.ShowPopupFriendlyMatchNotice(msg.friendVexakey, isRequest: false);
    }

    void OnGameAnsFriendlyModeInviteAccept(sGAME_ANS_FRIENDLY_MODE_INVITE_ACCEPT msg)
    {
        if (repliesToFriends.TryDequeue(out bool isSilent) && isSilent) return;
        if (msg.err == (ushort)NERR_NOT_CONNECTED) ShowInvitationCancelled();
        else if (Accept(msg) && msg.isAccept) AwaitRoom();
        if (msg.err != 0 || !msg.isAccept) FriendlyMatches.ForgetInvitation();
        CloseInvitation();
    }

    /// <summary>Seconds to wait for the host's room. The server cancels the invitation before that.</summary>
    const float RoomTimeout = 10f;

    /// <summary>Waits until the host brings the player in or cancels the invitation. Cancellations by others are ignored.</summary>
    void AwaitRoom()
    {
        if (!FriendlyMatches.IsAwaitingRoom) return;
        using TriggerSequenceHandle? sequence = mSeqProcess.BeginTriggerSequence();
        sequence?.PushBackTrigger(eSERVER_GAME_NOT.GAME_NOT_FRIENDLY_MODE_ROOM_INVITE, AwaitRoom)
            .AddTriggerID(eSERVER_GAME_NOT.GAME_NOT_FRIENDLY_MODE_INVITE_CANCEL);
        UIWaitBox.Instance?.ShowReason("ROOM_IS_OPENED", RoomTimeout);
    }

    /// <summary>The friend has answered. If the answer is yes, the host opens a room unless there is one already.</summary>
    void OnGameNotFriendlyModeInviteAccept(sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT msg)
    {
        if (!msg.isAccept) FriendlyMatches.RemoveInviteFriendInfo(msg.friendVexakey); // a guest on the way can't be invited again
        if (Menu == eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM)
        {
            if (!msg.isAccept) ShowFriendBusy();
            else if (FriendlyMatches.JoinRoomIndex > 0) // 0 if the player is just leaving
            {
                GAME_REQ_FRIENDLY_MODE_ROOM_INVITE(msg.friendVexakey);
                UIWindowManager.Instance?.GetMenu<UI_MultiFriendlyMatchRoom>()?.WaitForFriend(msg.friendVexakey);
            }
            return;
        }
        if (!msg.isAccept)
        {
            ShowFriendBusy();
            FriendlyMatches.TakePendingFriend();
            FriendlyRoom?.CancelInviting();
            return;
        }
        // the invitation has just been cancelled
        if ((FriendlyMatches.FriendVexaKey, FriendlyMatches.FriendlyMatchState) != (msg.friendVexakey, eFRIENDLY_MATCH_STATE.FRIEND_INVITE))
            return;
        FriendlyMatches.FriendlyMatchState = eFRIENDLY_MATCH_STATE.REQUEST;
        FriendlyRoom?.JoinFriend();
        if (!IsConnect(SESSION_TYPE.MULTI)) GAME_REQ_MULTIPLAY_CHANNEL_MOVE(eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE).Await();
        else if (FriendlyRoom is not null)
        {
            UI_FriendlyMatchRoom.SendOption();
            GAME_REQ_FRIENDLY_MODE_ROOM_INVITE(msg.friendVexakey);
        }
    }

    void OnGameAnsFriendlyModeInviteCancel(sGAME_ANS_FRIENDLY_MODE_INVITE_CANCEL msg)
    {
        if (!Accept(msg)) return;
        FriendlyMatches.TakePendingFriend();
        FriendlyMatches.ClearInvitedFriends();
        FriendlyRoom?.CancelInviting();
    }

    /// <summary>Also reaches a player who has accepted and is waiting.</summary>
    void OnGameNotFriendlyModeInviteCancel(sGAME_NOT_FRIENDLY_MODE_INVITE_CANCEL msg)
    {
        if (msg.friendVexakey != inviter) return;
        FriendlyMatches.ForgetInvitation();
        CloseInvitation();
        if (!IsOnCourse) ShowInvitationCancelled();
        FriendlyMatches.RemoveInviteFriendInfo(msg.friendVexakey);
    }

    /// <summary>If the friend has left while the room was being opened, the host stops waiting.</summary>
    void OnGameAnsFriendlyModeRoomInvite(sGAME_ANS_FRIENDLY_MODE_ROOM_INVITE msg)
    {
        if (!Accept(msg) && FriendlyRoom is { IsAlone: true } room) room.CancelInviting();
    }

    /// <summary>The host's room is ready.</summary>
    void OnGameNotFriendlyModeRoomInvite(sGAME_NOT_FRIENDLY_MODE_ROOM_INVITE msg)
    {
        if (FriendlyMatches.FriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE_READY)
        {
            (FriendlyMatches.FriendlyMatchState, FriendlyMatches.JoinRoomIndex) = (eFRIENDLY_MATCH_STATE.RECEIVE, msg.multiPlayRoomIdx);
            ChannelType = eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE;
            (string host, int port) = (msg.multiPlayDomainName.Text(), msg.multiPlayServPort);
            ChangeServer(() => ConnectServerDNS(host, port, SESSION_TYPE.MULTI));
        }
        else if (FriendlyMatches.MultiFriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE_READY)
            FriendlyMatches.AcceptMultiMatch(msg.multiPlayRoomIdx);
    }
}

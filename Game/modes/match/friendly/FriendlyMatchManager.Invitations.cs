namespace Plumefrolic;

/// <content>The players invited to a room, and whether this player can be invited.</content>
public sealed partial class FriendlyMatchManager
{
    /// <summary>Seconds after which a guest who hasn't answered is no longer expected.</summary>
    const double ReplyTimeout = 20;

    /// <summary>The time of each invitation, by player.</summary>
    readonly Dictionary<long, double> m_InviteFriendDic = [];

    public static eMATCH_GRADE OwnGrade => Matches.Grade;

    /// <summary>Strangers from the chat who haven't written anything have no known name.</summary>
    public static string GetName(long player) => Friends.GetFreind(player)?.teamName.Text() ?? Clans.GetMyClanMemberModel(player)?.teamName
        ?? Chat.FindLatestMessage(player)?.UserName ?? CTextData.GetText("ROOM_SOMEBODY");

    public void AddInviteFriendInfo(long vexaKey) => m_InviteFriendDic[vexaKey] = Clock.RealTime;

    public void RemoveInviteFriendInfo(long vexaKey) => m_InviteFriendDic.Remove(vexaKey);

    /// <summary>The server has cancelled all of the player's invitations.</summary>
    public void ClearInvitedFriends() => m_InviteFriendDic.Clear();

    public bool HasInviteFriendInfo(long vexaKey) =>
        m_InviteFriendDic.TryGetValue(vexaKey, out double invitationTime) && Clock.RealTime - invitationTime < ReplyTimeout;

    /// <summary>Whether the player has accepted and the host is opening a room.</summary>
    public bool IsAwaitingRoom =>
        FriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE_READY || MultiFriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE_READY;

    /// <summary>Accepts the invitation of a host whom the player has asked for it.</summary>
    public void JoinHost(long host, eMULTI_GAME_MODE mode)
    {
        if (mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY) MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.RECEIVE_READY;
        else FriendlyMatchState = eFRIENDLY_MATCH_STATE.RECEIVE_READY;
        // blocks other actions until the room is ready
        Network.GAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT(host, isAccept: true).Await();
    }

    /// <summary>Cancels whatever the player was about to join or was invited to. An answer would no longer arrive.</summary>
    public void CancelJoining()
    {
        FriendlyMatchState = MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
        UIWindowManager.Instance?.GetPopup<UI_FriendlyMatchNoticePopup>()?.OnClose();
    }

    /// <summary>The accepted invitation has been cancelled.</summary>
    public void ForgetInvitation()
    {
        if (FriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE_READY) FriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
        if (MultiFriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE_READY) MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
    }

    /// <summary>
    /// Whether the player can't be invited: in a room, on a course or on the way to one, or during a story scene. Guides to the menus can
    /// wait.
    /// </summary>
    /// <param name="isForTwo">Whether the invitation is for a room for two. A host who has opened such a room without inviting anybody can
    /// still accept.</param>
    public bool IsImPossibleFriendlyMatchPlay(bool isForTwo = false) =>
        IsInMultiplayer && !(isForTwo && UIWindowManager.Instance?.CurrentMenuBase is UI_FriendlyMatchRoom { IsFree: true })
        || CEngine.Instance?.IsInGameState() == true || CSceneMgr.Instance.CurrentScene is SceneLogin
        || UIManager.Instance?.FadeInOut is { IsActionPending: true }
        || CInGameDramaStarter.Instance is { IsPlaying: true }
        || UIWindowManager.Instance?.IsTeamMatchRunning() == true;

    static bool IsInMultiplayer => Network.IsConnect(SESSION_TYPE.MULTI) || Room.PlayerCount > 0
        || UIWindowManager.Instance is { } windows
        && (UIWindowManager.IsMultiRoomMenu(windows.CurrentMenu) || UIWindowManager.IsMultiRoomMenu(windows.NextMenuMode));
}

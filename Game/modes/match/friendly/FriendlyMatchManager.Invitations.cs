namespace Plumefrolic;

/// <content>Who was asked to a room, and whether the player may be asked to one himself.</content>
public sealed partial class FriendlyMatchManager
{
    /// <summary>A guest who says nothing for so long doesn't come.</summary>
    const double LongestSilence = 20;

    /// <summary>When each of them was asked.</summary>
    readonly Dictionary<long, double> m_InviteFriendDic = [];

    public static eMATCH_GRADE OwnGrade => Matches.Grade;

    /// <summary>Of strangers from the chat who have never said anything the player knows no name.</summary>
    public static string NameOf(long player) => Friends.GetFreind(player)?.teamName.Text() ?? Clans.GetMyClanMemberModel(player)?.teamName
        ?? Chat.FindLineOf(player)?.UserName ?? CTextData.GetText("ROOM_SOMEBODY");

    public void AddInviteFriendInfo(long vexaKey) => m_InviteFriendDic[vexaKey] = Clock.RealTime;

    public void RemoveInviteFriendInfo(long vexaKey) => m_InviteFriendDic.Remove(vexaKey);

    /// <summary>The server has taken back all that the player has asked.</summary>
    public void ForgetInvited() => m_InviteFriendDic.Clear();

    public bool HasInviteFriendInfo(long vexaKey) =>
        m_InviteFriendDic.TryGetValue(vexaKey, out double since) && Clock.RealTime - since < LongestSilence;

    /// <summary>The player has accepted, and the host makes his room.</summary>
    public bool IsExpected =>
        eFRIENDLY_MATCH_STATE.RECEIVE_READY is var ready && (FriendlyMatchState == ready || MultiFriendlyMatchState == ready);

    /// <summary>Says yes to a host whom the player has asked for it himself.</summary>
    public void ComeTo(long host, eMULTI_GAME_MODE mode)
    {
        if (mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY) MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.RECEIVE_READY;
        else FriendlyMatchState = eFRIENDLY_MATCH_STATE.RECEIVE_READY;
        // or he could begin something else before he waits for the room
        Network.GAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT(host, isAccept: true).Await();
    }

    /// <summary>Whatever the player was on his way to, or was just asked to: nobody hears his answer any more.</summary>
    public void ForgetWay()
    {
        FriendlyMatchState = MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
        UIWindowManager.Instance?.GetPopup<UI_FriendlyMatchNoticePopup>()?.OnClose();
    }

    /// <summary>Nothing comes of the invitation that the player has accepted.</summary>
    public void ForgetInvitation()
    {
        if (FriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE_READY) FriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
        if (MultiFriendlyMatchState == eFRIENDLY_MATCH_STATE.RECEIVE_READY) MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
    }

    /// <summary>The player is in a room, on a course, or on the way to one, or in the middle of a guide or a story.</summary>
    /// <param name="isForTwo">The player is asked to a room for two. A host who has opened one, and has asked nobody there, may still
    /// come.</param>
    public bool IsImPossibleFriendlyMatchPlay(bool isForTwo = false) =>
        IsAmongOthers && !(isForTwo && UIWindowManager.Instance?.CurrentMenuBase is UI_FriendlyMatchRoom { IsFree: true })
        || CEngine.Instance?.IsInGameState() == true || CSceneMgr.Instance.CurrentScene is SceneLogin
        || UIManager.Instance?.FadeInOut is { IsLeaving: true }
        || Quests.IsPlayingTutorial || CInGameDramaStarter.Instance is { IsPlaying: true }
        || UIWindowManager.Instance?.IsTeamMatchOn() == true;

    static bool IsAmongOthers => Network.IsConnect(SESSION_TYPE.MULTI) || Room.PlayerCount > 0
        || UIWindowManager.Instance is { } windows
        && (UIWindowManager.IsMultiRoomMenu(windows.CurrentMenu) || UIWindowManager.IsMultiRoomMenu(windows.NextMenuMode));
}

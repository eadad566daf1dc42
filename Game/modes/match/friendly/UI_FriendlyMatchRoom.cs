namespace Plumefrolic;

/// <summary>
/// The waiting room for a match between two friends. It shows the player's golfer on the left, the friend's on the right, and the round's
/// settings between them. The room's host chooses the settings, and the round begins when both are ready. Other friends can watch.
/// </summary>
public sealed partial class UI_FriendlyMatchRoom : UITwoPlayerRoom
{
    /// <summary>The menu parameter with the friend to invite.</summary>
    public const string InviteeKey = "ASKED";

    public SceneObject mReadyPanel;
    public Q4Button mBtnReady;
    public Q4Text m_OptionLabel;
    public SceneObject mCharacChangeBtn;
    public UI_FriendlyMatchCourse mSelectedCourse;
    public UIEmoticon mMyPlayerEmoticonBtn;
    public UI_FriendlyMatchOptionPopup mOptionPopup;

    /// <summary>False until a guest who was here before joining the host has received the host's settings.</summary>
    bool hasReceivedSettings;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE;

    static eFRIENDLY_MATCH_STATE Role { get => FriendlyMatches.FriendlyMatchState; set => FriendlyMatches.FriendlyMatchState = value; }

    static bool IsGuest => Role is eFRIENDLY_MATCH_STATE.RECEIVE or eFRIENDLY_MATCH_STATE.OBSERVER;

    static bool IsObserver => Role == eFRIENDLY_MATCH_STATE.OBSERVER;

    /// <summary>
    /// The player on the left: this one, or the friend being watched. If that friend has left meanwhile, the player who is still there.
    /// </summary>
    static NetPlayer LeftPlayer =>
        IsObserver && (Room.GetTargetPlayer() ?? Room.GetETCPlayer()) is { } watchedPlayer ? watchedPlayer : OwnPlayer;

    protected override long LeftPlayerKey => LeftPlayer.userVexaKey;

    NetPlayer? RightPlayer =>
        IsInChannel && (IsObserver ? Room.GetETCPlayer() : Room.GetOtherPlayer()) is { } other && other != LeftPlayer ? other : null;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (!IsGuest)
        {
            Role = eFRIENDLY_MATCH_STATE.NONE;
            FriendlyMatches.FriendlyMatchOption.Init();
        }
        mOptionPopup.Hide();
        hasReceivedSettings = true;
        Room.RoomPlayerLeftAction += LeaveOtherPlayer;
        Room.RoomReadyAction += ReadyPlayer;
        FriendlyMatches.OnChangeRoomSetting += ShowSettingsChange;
        Refresh();
        // the host has left while the room was being opened
        if (Role == eFRIENDLY_MATCH_STATE.RECEIVE && Room.IsMaster(OwnPlayer.userVexaKey)) LeaveOtherPlayer(0);
        if (!IsGuest && metadata.Get(InviteeKey, 0L) is not 0 and var friend) mInvitePopup.Invite(friend);
    }

    public override void OnExit()
    {
        Room.RoomPlayerLeftAction -= LeaveOtherPlayer;
        Room.RoomReadyAction -= ReadyPlayer;
        FriendlyMatches.OnChangeRoomSetting -= ShowSettingsChange;
        if (Role == eFRIENDLY_MATCH_STATE.FRIEND_INVITE && Network.IsConnectToGameServer())
            Network.GAME_REQ_FRIENDLY_MODE_INVITE_CANCEL(FriendlyMatches.FriendVexaKey);
        if (Role != eFRIENDLY_MATCH_STATE.PLAY) Role = eFRIENDLY_MATCH_STATE.NONE;
        base.OnExit();
    }

    /// <summary>The host whose invitation was accepted is informed by the server.</summary>
    protected override void NotifyLeaving(Action leave)
    {
        FriendlyMatches.CancelJoining();
        Room.IsObserverMode = false;
        leave();
    }

    protected override void Refresh()
    {
        NetPlayer? other = RightPlayer;
        bool isOpen = Role != eFRIENDLY_MATCH_STATE.PLAY, isInviting = other is null && IsInviting;
        mLobbyPanel.Active = isOpen;
        mInvitingPanel.Active = isInviting;
        mInviteCircle.Active = other is null && !isInviting;
        mBtnInvite.Active = mInviteCircle.Active && !IsObserver;
        m_OtherSide.Object.Active = other is not null;
        mReadyPanel.Active = isOpen && other is not null && !IsObserver;
        mMyPlayerEmoticonBtn.Object.Active = !IsObserver;
        mBtnReady.Interactable = !OwnPlayer.IsRoomReady;
        mCharacChangeBtn.Active = isOpen && !IsGuest && other is null && !isInviting;
        m_OptionLabel.TextKey = IsGuest ? "ROOM_VIEW" : "ROOM_CHANGE";
        if (IsObserver) m_MySide.Show(LeftPlayer.userVexaKey, LeftPlayer.DisplayName, LeftPlayer.grade);
        m_MySide.Mark(IsHost(LeftPlayer), other is not null && LeftPlayer.IsRoomReady);
        if (other is not null)
        {
            m_OtherSide.Show(other.userVexaKey, other.DisplayName, other.grade);
            m_OtherSide.Mark(IsHost(other), other.IsRoomReady);
        }
        ShowGolfers(LeftPlayer == OwnPlayer ? OwnDeck : LeftPlayer.GetPlayDeckInfo()[0], other?.GetPlayDeckInfo().FirstOrDefault());
        SetCourse();
        SetHoldBackButton(!isOpen || isInviting || mInvitePopup.IsOpen || mOptionPopup.IsOpen);
    }

    /// <summary>Before there is a room, the player who opens it counts as its host.</summary>
    bool IsHost(NetPlayer player) => IsInChannel ? Room.IsMaster(player.userVexaKey) : player == OwnPlayer;

    public void SetCourse() => mSelectedCourse.SetData(FriendlyMatches.FriendlyMatchOption);

    /// <summary>
    /// The host has changed the settings. A guest who has just confirmed being ready hasn't seen them, and must confirm again.
    /// </summary>
    void ShowSettingsChange(sGAME_NOT_ROOM_SETTING setting)
    {
        if (OwnPlayer.IsRoomReady) Network.GAME_REQ_ROOM_UNREADY();
        if (hasReceivedSettings) Windows.ShowInstancePopup("FRIENDLYMATCH_MESSAGE_09");
        hasReceivedSettings = true;
        SetCourse();
        if (mOptionPopup.IsOpen) mOptionPopup.ShowRoomSettings();
    }

    /// <summary>Once the other player is ready, the settings can't be changed.</summary>
    void ReadyPlayer(long key)
    {
        if (key != OwnPlayer.userVexaKey && !IsGuest && mOptionPopup.IsOpen) mOptionPopup.Init();
    }

    protected override void OnKickOut(long player) => LeaveOtherPlayer(player);

    /// <summary>
    /// The player who stays becomes the host. A guest who has joined the host elsewhere leaves at once, to avoid taking the host's place.
    /// </summary>
    public void LeaveOtherPlayer(long key)
    {
        if (key == OwnPlayer.userVexaKey || Role == eFRIENDLY_MATCH_STATE.PLAY) return;
        if (IsObserver)
        {
            if (Room.GetTargetPlayer() is null) ExitRoom();
            else Refresh();
            return;
        }
        Windows.ShowInstancePopup("FRIENDLYMATCH_MESSAGE_06");
        Role = eFRIENDLY_MATCH_STATE.NONE;
        Room.SetAllRoomPlayerState(ePlayerRoomState.WAITING);
        Refresh();
    }

    /// <summary>Watchers leave because nobody is left to watch.</summary>
    protected override void ExitRoom()
    {
        bool isObserver = IsObserver;
        base.ExitRoom();
        if (isObserver) DeferredNotifications.ShowWhenIdle("OBSERVE_03"); // hardly noticed during a change of scene
    }

    protected override void StartGame()
    {
        Role = eFRIENDLY_MATCH_STATE.PLAY;
        mOptionPopup.Hide();
        base.StartGame();
        HoldForPairing();
    }

    public void OnClickReady() => Network.GAME_REQ_ROOM_READY().Await();

    public void OnClickOption()
    {
        SetHoldBackButton(true);
        mOptionPopup.Init();
    }

    public void OnClickGolfer() => Windows.ShowCharacterSelectPopup(eDeckType.match);

    /// <summary>Sends the host's settings to the guests.</summary>
    public static void SendOption() => Network.GAME_REQ_ROOM_SETTING(FriendlyMatches.FriendlyMatchOption);

    public override bool IsAlone => RightPlayer is null;

    public override bool OnTouchBackButton()
    {
        if (mMyPlayerEmoticonBtn.IsPopupOpen()) mMyPlayerEmoticonBtn.Hide();
        else if (mInvitePopup.IsOpen) mInvitePopup.Close();
        else if (mOptionPopup.IsOpen) mOptionPopup.OnClickSave();
        else if (mInvitingPanel.Active) OnClickCancelInviting();
        else return Role != eFRIENDLY_MATCH_STATE.PLAY;
        return false;
    }
}

namespace Plumefrolic;

/// <summary>
/// A match between two who know each other: the player's golfer at the left, the friend's at the right, and between them what they will
/// play. Who has made the room chooses that; when both are ready, the round begins. Friends may look on meanwhile, and see both.
/// </summary>
public sealed partial class UI_FriendlyMatchRoom : UIMeetingOfTwo
{
    /// <summary>What a menu says that sends the player here for a friend: who that is.</summary>
    public const string Asked = "ASKED";

    public SceneObject mReadyPanel;
    public Q4Button mBtnReady;
    public Q4Text m_OptionLabel;
    public SceneObject mCharacChangeBtn;
    public UI_FriendlyMatchCourse mSelectedCourse;
    public UIEmoticon mMyPlayerEmoticonBtn;
    public UI_FriendlyMatchOptionPopup mOptionPopup;

    /// <summary>False for a guest who was here before he followed his host: what they play is told next.</summary>
    bool knowsChoice;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE;

    static eFRIENDLY_MATCH_STATE Role { get => Friendly.FriendlyMatchState; set => Friendly.FriendlyMatchState = value; }

    static bool IsGuest => Role is eFRIENDLY_MATCH_STATE.RECEIVE or eFRIENDLY_MATCH_STATE.OBSERVER;

    static bool LooksOn => Role == eFRIENDLY_MATCH_STATE.OBSERVER;

    /// <summary>
    /// Who stands at the left: the player himself, or the friend whom he follows. If that one has gone while the room opened, who is still
    /// there.
    /// </summary>
    static NetPlayer First => LooksOn && (Room.GetTargetPlayer() ?? Room.GetETCPlayer()) is { } followed ? followed : Own;

    protected override long AtLeft => First.userVexaKey;

    NetPlayer? Other =>
        IsAmongOthers && (LooksOn ? Room.GetETCPlayer() : Room.GetOtherPlayer()) is { } other && other != First ? other : null;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (!IsGuest)
        {
            Role = eFRIENDLY_MATCH_STATE.NONE;
            Friendly.FriendlyMatchOption.Init();
        }
        mOptionPopup.Hide();
        knowsChoice = true;
        Room.RoomPlayerLeftAction += LeaveOtherPlayer;
        Room.RoomReadyAction += ReadyPlayer;
        Friendly.OnChangeRoomSetting += TellChange;
        Refresh();
        // the host has gone while the room opened
        if (Role == eFRIENDLY_MATCH_STATE.RECEIVE && Room.IsMaster(Own.userVexaKey)) LeaveOtherPlayer(0);
        if (!IsGuest && metadata.Get(Asked, 0L) is not 0 and var friend) mInvitePopup.Invite(friend);
    }

    public override void OnExit()
    {
        Room.RoomPlayerLeftAction -= LeaveOtherPlayer;
        Room.RoomReadyAction -= ReadyPlayer;
        Friendly.OnChangeRoomSetting -= TellChange;
        if (Role == eFRIENDLY_MATCH_STATE.FRIEND_INVITE && Network.IsConnectToGameServer())
            Network.GAME_REQ_FRIENDLY_MODE_INVITE_CANCEL(Friendly.FriendVexaKey);
        if (Role != eFRIENDLY_MATCH_STATE.PLAY) Role = eFRIENDLY_MATCH_STATE.NONE;
        base.OnExit();
    }

    /// <summary>The host who has just asked the player hears of it from the server.</summary>
    protected override void SayGoodbye(Action leave)
    {
        Friendly.ForgetWay();
        Room.IsObserverMode = false;
        leave();
    }

    protected override void Refresh()
    {
        NetPlayer? other = Other;
        bool isOpen = Role != eFRIENDLY_MATCH_STATE.PLAY, invites = other is null && IsInviting;
        mLobbyPanel.Active = isOpen;
        mInvitingPanel.Active = invites;
        mInviteCircle.Active = other is null && !invites;
        mBtnInvite.Active = mInviteCircle.Active && !LooksOn;
        m_OtherSide.Object.Active = other is not null;
        mReadyPanel.Active = isOpen && other is not null && !LooksOn;
        mMyPlayerEmoticonBtn.Object.Active = !LooksOn;
        mBtnReady.Interactable = !Own.IsRoomReady;
        mCharacChangeBtn.Active = isOpen && !IsGuest && other is null && !invites;
        m_OptionLabel.TextKey = IsGuest ? "ROOM_VIEW" : "ROOM_CHANGE";
        if (LooksOn) m_MySide.Show(First.userVexaKey, First.ShownName, First.grade);
        m_MySide.Mark(IsHost(First), other is not null && First.IsRoomReady);
        if (other is not null)
        {
            m_OtherSide.Show(other.userVexaKey, other.ShownName, other.grade);
            m_OtherSide.Mark(IsHost(other), other.IsRoomReady);
        }
        ShowGolfers(First == Own ? OwnDeck : First.GetPlayDeckInfo()[0], other?.GetPlayDeckInfo().FirstOrDefault());
        SetCourse();
        SetHoldBackButton(!isOpen || invites || mInvitePopup.IsOpen || mOptionPopup.IsOpen);
    }

    /// <summary>Before there is a room, the player who opens it is its host.</summary>
    bool IsHost(NetPlayer player) => IsAmongOthers ? Room.IsMaster(player.userVexaKey) : player == Own;

    public void SetCourse() => mSelectedCourse.SetData(Friendly.FriendlyMatchOption);

    /// <summary>The host has chosen something else. A guest who has got ready in this very moment hasn't seen it.</summary>
    void TellChange(sGAME_NOT_ROOM_SETTING setting)
    {
        if (Own.IsRoomReady) Network.GAME_REQ_ROOM_UNREADY();
        if (knowsChoice) Windows.ShowInstancePopup("FRIENDLYMATCH_MESSAGE_09");
        knowsChoice = true;
        SetCourse();
        if (mOptionPopup.IsOpen) mOptionPopup.ShowShared();
    }

    /// <summary>For somebody who is ready the round is settled.</summary>
    void ReadyPlayer(long key)
    {
        if (key != Own.userVexaKey && !IsGuest && mOptionPopup.IsOpen) mOptionPopup.Init();
    }

    protected override void OnKickOut(long player) => LeaveOtherPlayer(player);

    /// <summary>
    /// The one who stays is the host from now on. A guest who has followed the host somewhere else goes at once, or would stand in the
    /// host's place.
    /// </summary>
    public void LeaveOtherPlayer(long key)
    {
        if (key == Own.userVexaKey || Role == eFRIENDLY_MATCH_STATE.PLAY) return;
        if (LooksOn)
        {
            if (Room.GetTargetPlayer() is null) GetOut();
            else Refresh();
            return;
        }
        Windows.ShowInstancePopup("FRIENDLYMATCH_MESSAGE_06");
        Role = eFRIENDLY_MATCH_STATE.NONE;
        Room.SetAllRoomPlayerState(ePlayerRoomState.WAITING);
        Refresh();
    }

    /// <summary>Watchers have nobody left to follow.</summary>
    protected override void GetOut()
    {
        bool looksOn = LooksOn;
        base.GetOut();
        if (looksOn) LateNews.WhenFree("OBSERVE_03"); // on the way he would hardly see it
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

    /// <summary>What the host has chosen, for guests who come and for those who are there.</summary>
    public static void SendOption() => Network.GAME_REQ_ROOM_SETTING(Friendly.FriendlyMatchOption);

    public override bool IsAlone => Other is null;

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

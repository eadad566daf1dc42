namespace Plumefrolic;

/// <summary>
/// A match between two who know each other: the player's golfer at the left, the friend's at the right, and between them what they will
/// play. Who has made the room chooses that; when both are ready, the round begins.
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

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE;

    static eFRIENDLY_MATCH_STATE Role { get => Friendly.FriendlyMatchState; set => Friendly.FriendlyMatchState = value; }

    static bool IsGuest => Role is eFRIENDLY_MATCH_STATE.RECEIVE or eFRIENDLY_MATCH_STATE.OBSERVER;

    NetPlayer? Other => IsAmongOthers ? Room.GetOtherPlayer() : null;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (!IsGuest)
        {
            Role = eFRIENDLY_MATCH_STATE.NONE;
            Friendly.FriendlyMatchOption.Init();
        }
        mOptionPopup.Hide();
        Room.RoomPlayerLeftAction += LeaveOtherPlayer;
        Room.RoomReadyAction += ReadyPlayer;
        Friendly.OnChangeRoomSetting += TellChange;
        Refresh();
        if (!IsGuest && metadata.Get(Asked, 0L) is not 0 and var friend) mInvitePopup.Invite(friend);
    }

    public override void OnExit()
    {
        Room.RoomPlayerLeftAction -= LeaveOtherPlayer;
        Room.RoomReadyAction -= ReadyPlayer;
        Friendly.OnChangeRoomSetting -= TellChange;
        if (Role == eFRIENDLY_MATCH_STATE.FRIEND_INVITE) Network.GAME_REQ_FRIENDLY_MODE_INVITE_CANCEL(Friendly.FriendVexaKey);
        if (Role != eFRIENDLY_MATCH_STATE.PLAY) Role = eFRIENDLY_MATCH_STATE.NONE;
        base.OnExit();
    }

    protected override void SayGoodbye(Action leave)
    {
        Role = eFRIENDLY_MATCH_STATE.NONE;
        leave();
    }

    protected override void Refresh()
    {
        NetPlayer? other = Other;
        bool isOpen = Role != eFRIENDLY_MATCH_STATE.PLAY, invites = other is null && IsInviting;
        mLobbyPanel.Active = isOpen;
        mInvitingPanel.Active = invites;
        mInviteCircle.Active = mBtnInvite.Active = other is null && !invites;
        m_OtherSide.Object.Active = other is not null;
        mReadyPanel.Active = isOpen && other is not null;
        mBtnReady.Interactable = !Own.IsRoomReady;
        mCharacChangeBtn.Active = isOpen && !IsGuest && other is null && !invites;
        m_OptionLabel.TextKey = IsGuest ? "ROOM_VIEW" : "ROOM_CHANGE";
        m_MySide.Mark(!IsGuest, other is not null && Own.IsRoomReady);
        if (other is not null)
        {
            m_OtherSide.Show(other.userVexaKey, other.ShownName, other.grade);
            m_OtherSide.Mark(IsGuest, other.IsRoomReady);
        }
        ShowGolfers(other?.GetPlayDeckInfo().FirstOrDefault());
        SetCourse();
    }

    public void SetCourse() => mSelectedCourse.SetData(Friendly.FriendlyMatchOption);

    /// <summary>The host has chosen something else.</summary>
    void TellChange(sGAME_NOT_ROOM_SETTING setting)
    {
        Windows.ShowInstancePopup("FRIENDLYMATCH_MESSAGE_09");
        SetCourse();
        if (mOptionPopup.IsOpen) mOptionPopup.Init();
    }

    public void ReadyPlayer(long key)
    {
        if (key != Own.userVexaKey && !IsGuest && mOptionPopup.IsOpen) mOptionPopup.Init();
        Refresh();
    }

    protected override void OnKickOut(long player) => LeaveOtherPlayer(player);

    /// <summary>Whoever stays is the host from now on.</summary>
    public void LeaveOtherPlayer(long key)
    {
        if (key == Own.userVexaKey || Role == eFRIENDLY_MATCH_STATE.PLAY) return;
        Windows.ShowInstancePopup("FRIENDLYMATCH_MESSAGE_06");
        Role = eFRIENDLY_MATCH_STATE.NONE;
        Room.SetAllRoomPlayerState(ePlayerRoomState.WAITING);
        Refresh();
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

    /// <summary>What the host has chosen, for whoever comes and for whoever is there.</summary>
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

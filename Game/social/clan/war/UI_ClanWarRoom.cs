using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>Members of a clan wait here to play a stage together. The host may also go alone.</summary>
public sealed class UI_ClanWarRoom : UIMeetingMenu
{
    public Image m_Course;
    public Q4Text m_courseName;
    public Q4Text m_mapName;
    public UI_ClanWarRoomMember[] m_Members = [];
    public Q4Button m_StartButton;
    public SceneObject m_ReadyButton;
    public SceneObject m_CancelReadyButton;
    public Q4Button m_InviteButton;

    /// <summary>The room is gone, or the player is no longer in it.</summary>
    bool isOut;

    static Q4.ClanWarManager War => Q4.ClanWarManager.Instance;

    static NetPlayer Own => Room.m_tMyPlayer;

    static bool IsOwner => Room.IsMaster(Own.userVexaKey);

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.CLUB_MODE;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.OpenEmpty();
        Room.RoomBreakAction += GetOut;
        Room.RoomPlayerKickedOut += OnKickOut;
        Room.RoomChangedAction += Refresh;
        Room.RoomStartAction += Begin;
        if (CStageData.Instance.GetStage((uint)War.StageID) is { } stage)
        {
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_Course);
            m_courseName.text = CTextData.GetText(stage.mName);
        }
        m_mapName.text = CTextData.GetTextFormat("CLUB_WAR_MATCH_NUMBER", War.NumberOf(War.StageID));
        Refresh();
    }

    public override void OnExit()
    {
        Room.RoomBreakAction -= GetOut;
        Room.RoomPlayerKickedOut -= OnKickOut;
        Room.RoomChangedAction -= Refresh;
        Room.RoomStartAction -= Begin;
        base.OnExit();
    }

    void Refresh()
    {
        Room.CheckAllPlayerReady();
        if (War.m_nJoinRoomIndex > 0) War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE; // the player is where he wanted to go
        NetPlayer[] present = [.. Room.Players.OrderBy(static player => Room.IsMaster(player.userVexaKey) ? 0 : 1)];
        for (int i = 0; i < m_Members.Length; i++)
        {
            m_Members[i].Object.Active = i < present.Length;
            if (i < present.Length) m_Members[i].Set(present[i]);
        }
        m_StartButton.Object.Active = IsOwner && War.m_nJoinRoomIndex > 0;
        m_InviteButton.Object.Active = m_StartButton.Object.Active && present.Length < m_Members.Length;
        m_StartButton.Interactable = present.All(static player => player.IsRoomReady || Room.IsMaster(player.userVexaKey));
        m_ReadyButton.Active = !IsOwner && !Own.IsRoomReady;
        m_CancelReadyButton.Active = !IsOwner && Own.IsRoomReady;
        SetHoldBackButton(!IsOwner && Own.IsRoomReady);
    }

    public void OnClickStartBtn()
    {
        UIUtil.Await(GAME_REQ_ROOM_READY);
        Network.GAME_REQ_ROOM_READY();
    }

    public void OnClickReadyCancelBtn()
    {
        UIUtil.Await(GAME_REQ_ROOM_UNREADY);
        Network.GAME_REQ_ROOM_UNREADY();
    }

    /// <summary>Asks everybody in the clan's chat.</summary>
    public void OnClickInviteBtn()
    {
        m_InviteButton.Interactable = false;
        ChatManager.Instance.AskToRoom(eCHAT_TYPE.CLAN_MATCH, CHAT_CONTENT.CLAN);
    }

    /// <summary>Nobody leaves any more, and nobody can come.</summary>
    static void Begin()
    {
        SetHoldBackButton(true);
        ChatManager.Instance.EndInvitation();
    }

    void OnKickOut(long player)
    {
        if (player != Own.userVexaKey) return;
        Windows.ShowInstancePopup("CLUB_WAR_ROOM_KICKED");
        GetOut();
    }

    void GetOut()
    {
        isOut = true;
        Windows.ChangeToClanWar();
    }

    protected override void SayGoodbye(Action leave)
    {
        War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE;
        War.LeaveRoom();
        ChatManager.Instance.EndInvitation();
        if (isOut) leave();
        else
        {
            UIUtil.Await(GAME_REQ_ROOM_LEAVE, leave, leave);
            Network.GAME_REQ_ROOM_LEAVE();
        }
    }
}

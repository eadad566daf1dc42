namespace Plumefrolic;

/// <summary>
/// Where several wait for a round: who is there, what they will play, and in the middle whoever is looked at. The owner begins when all
/// others are ready.
/// </summary>
public sealed partial class UI_MultiFriendlyMatchRoom : UIMeetingMenu, IEmoticonStage
{
    public Q4Text m_MemberCount;
    public UIRect m_ScrollView;
    public SceneObject m_InviteButton;
    public UI_FriendlyMatchCourse m_Course;
    public UIRect m_OptionScrollView;
    public SceneObject m_OptionButton;
    public Q4Button m_StartButton;
    public SceneObject m_ReadyButton;
    public SceneObject m_CancelReadyButton;
    public SceneObject m_ChangeCharacterButton;
    public UIEmoticon m_EmoticonButton;
    public UI_FriendlyMatchInvitePopup mInvitePopup;
    public UI_FriendlyMatchOptionPopup mOptionPopup;

    /// <summary>The room is gone, or the player is no longer in it: there is nobody to say goodbye to.</summary>
    bool isOut;

    long m_CurrentSelectedPlayer;
    List<UI_MultiFriendlyMatchRoomUserItem> members = [];

    static NetPlayer Own => Room.m_tMyPlayer;

    static bool IsOwner => Room.IsMaster(Own.userVexaKey);

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.FRIENDLY_MODE;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Friendly.MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
        mInvitePopup.Hide();
        mOptionPopup.Hide();
        Room.RoomBreakAction += OnRoomBreak;
        Room.RoomPlayerKickedOut += OnKickOut;
        Room.RoomPlayerDeckChangeAction += OnRoomPlayerDeckChange;
        Room.RoomChangedAction += Refresh;
        Room.RoomStartAction += Begin;
        OnSelectUser(Own.userVexaKey);
    }

    public override void OnExit()
    {
        Room.RoomBreakAction -= OnRoomBreak;
        Room.RoomPlayerKickedOut -= OnKickOut;
        Room.RoomPlayerDeckChangeAction -= OnRoomPlayerDeckChange;
        Room.RoomChangedAction -= Refresh;
        Room.RoomStartAction -= Begin;
        Friendly.MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.NONE;
        base.OnExit();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        RefreshCurrentPlayer();
        Refresh();
    }

    public void Refresh()
    {
        if (Room.GetPlayerByVexaID(m_CurrentSelectedPlayer) is null && m_CurrentSelectedPlayer != Own.userVexaKey) OnSelectUser(Own.userVexaKey);
        RefreshPlayerList();
        RefreshCourseInfo();
        RefreshButton();
    }

    /// <summary>The owner first, then the player himself.</summary>
    void RefreshPlayerList()
    {
        NetPlayer[] present = [.. Room.Players.OrderBy(static player => Room.IsMaster(player.userVexaKey) ? 0 : player == Own ? 1 : 2)];
        members = UIUtil.ResizeChildren<UI_MultiFriendlyMatchRoomUserItem>(m_ScrollView, present.Length)[..present.Length];
        for (int i = 0; i < present.Length; i++) members[i].SetData(present[i], present[i].userVexaKey == m_CurrentSelectedPlayer, eDeckType.friendlymatch, OnSelectUser);
        m_MemberCount.text = CTextData.GetTextFormat("ROOM_PRESENT", present.Length, Friendly.RoomSettingUserMax);
        m_InviteButton.Active = present.Length < Friendly.RoomSettingUserMax;
    }

    void RefreshCourseInfo()
    {
        FriendlyMatchOption option = Friendly.MultiFriendlyMatchOption;
        m_Course.SetData(option);
        RoomOptionItem[] items = [.. RoomOptionItem.Of(option)];
        List<UI_MultiFriendlyMatchRoomOptionCellView> cells = UIUtil.ResizeChildren<UI_MultiFriendlyMatchRoomOptionCellView>(m_OptionScrollView, items.Length);
        for (int i = 0; i < items.Length; i++) cells[i].SetData(items[i]);
    }

    void RefreshButton()
    {
        Room.CheckAllPlayerReady();
        bool isReady = Own.IsRoomReady;
        m_StartButton.Object.Active = m_OptionButton.Active = IsOwner;
        m_StartButton.Interactable = IsEverybodyReady;
        m_ReadyButton.Active = !IsOwner && !isReady;
        m_CancelReadyButton.Active = !IsOwner && isReady;
        m_ChangeCharacterButton.Active = IsOwner || !isReady;
        SetHoldBackButton(!IsOwner && isReady);
    }

    static bool IsEverybodyReady => Room.Players.All(static player => player.IsRoomReady || Room.IsMaster(player.userVexaKey));

    public void OnSelectUser(long player)
    {
        m_CurrentSelectedPlayer = player;
        RefreshCurrentPlayer();
        Refresh();
    }

    void RefreshCurrentPlayer()
    {
        CharacterSlotManager golfers = Golfers;
        PLAY_DECK_INFO? deck = m_CurrentSelectedPlayer == Own.userVexaKey ? golfers.MakeDeckInfo(golfers.GetCharacterDeck(eDeckType.friendlymatch)[0])
            : Room.GetPlayerByVexaID(m_CurrentSelectedPlayer)?.GetPlayDeckInfo().FirstOrDefault();
        if (deck is not null) LobbyStage.OpenGuest(deck);
    }

    void OnRoomPlayerDeckChange(long player)
    {
        if (player == m_CurrentSelectedPlayer) RefreshCurrentPlayer();
    }

    void OnRoomBreak() => GetOut();

    void OnKickOut(long player)
    {
        if (player != Own.userVexaKey) return;
        Windows.ShowInstancePopup("CLUB_WAR_ROOM_KICKED");
        GetOut();
    }

    void GetOut()
    {
        isOut = true;
        Friendly.JoinRoomIndex = 0;
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
    }

    protected override void SayGoodbye(Action leave)
    {
        Friendly.JoinRoomIndex = 0;
        if (isOut) leave();
        else Network.GAME_REQ_ROOM_LEAVE().Await(leave, leave);
    }

    /// <summary>Nobody leaves any more.</summary>
    void Begin()
    {
        mInvitePopup.Hide();
        mOptionPopup.Hide();
        SetHoldBackButton(true);
    }

    public bool IsAlone => Room.PlayerCount < 2;

    public eDeckType Deck => eDeckType.friendlymatch;

    public void SetEmoticon(long player, int index)
    {
        if (!EmoticonDefine.IsBlocked) members.Find(member => member.VexaKey == player)?.m_sEmoticon.ShowEmoticon(player, index);
    }

    public override bool OnTouchBackButton()
    {
        if (m_EmoticonButton.IsPopupOpen()) m_EmoticonButton.Hide();
        else if (mInvitePopup.IsOpen) mInvitePopup.Close();
        else if (mOptionPopup.IsOpen) mOptionPopup.OnClickNoneSaveOut();
        else return IsOwner || !Own.IsRoomReady;
        return false;
    }
}

namespace Plumefrolic;

/// <summary>Members of a clan wait here to play a stage together. The host may also go alone. Whoever is chosen in the list stands in the middle.</summary>
public sealed class UI_ClanWarRoom : UIMeetingMenu, IEmoticonStage
{
    const int MostTogether = 4;

    public Q4Text m_MemberCount;
    public UIRect m_ScrollView;
    public Q4Button m_InviteButton;

    /// <summary>What those who play together are worth to each other.</summary>
    public SceneObject m_BuffObject;
    public Q4Text m_BuffText;
    public UIEmoticon m_EmoticonButton;
    public SceneObject mCharacChangeBtn;
    public Image m_Course;
    public Q4Text m_courseName;
    public Q4Text m_mapName;
    public Image m_LeftClanInsideMarkImg;
    public Image m_LeftClanOutsideMarkImg;
    public Image m_RightClanInsideMarkImg;
    public Image m_RightClanOutsideMarkImg;
    public Q4Button m_StartButton;
    public SceneObject m_ReadyButton;
    public SceneObject m_CancelReadyButton;

    /// <summary>The room is gone, or the player is no longer in it.</summary>
    bool isOut;

    /// <summary>Who is looked at.</summary>
    long currentPlayer;

    List<UI_MultiFriendlyMatchRoomUserItem> members = [];

    static NetPlayer Own => Room.m_tMyPlayer;

    static bool IsOwner => Room.IsMaster(Own.userVexaKey);

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.CLUB_MODE;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Windows.LeadBackToClanWar();
        Room.RoomBreakAction += GetOut;
        Room.RoomPlayerKickedOut += OnKickOut;
        Room.RoomPlayerDeckChangeAction += OnRoomPlayerDeckChange;
        Room.RoomChangedAction += Refresh;
        Room.RoomStartAction += Begin;
        Clans.onEventChangeMyClan += OnChangeMyClan;
        if (CStageData.Instance.GetStage((uint)War.StageID) is { } stage)
        {
            UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_Course);
            m_courseName.text = CTextData.GetText(stage.mName);
        }
        m_mapName.text = CTextData.GetTextFormat("CLUB_WAR_MATCH_NUMBER", War.NumberOf(War.StageID));
        if (War.ClanUIInfo is { } game)
        {
            UI_ClanUtil.DrawMark(game.myClub.insideMark, game.myClub.outsideMark, m_LeftClanInsideMarkImg, m_LeftClanOutsideMarkImg);
            UI_ClanUtil.DrawMark(game.opponentClub.insideMark, game.opponentClub.outsideMark, m_RightClanInsideMarkImg, m_RightClanOutsideMarkImg);
        }
        OnSetCurrentPlayer(Own.userVexaKey);
    }

    public override void OnExit()
    {
        Room.RoomBreakAction -= GetOut;
        Room.RoomPlayerKickedOut -= OnKickOut;
        Room.RoomPlayerDeckChangeAction -= OnRoomPlayerDeckChange;
        Room.RoomChangedAction -= Refresh;
        Room.RoomStartAction -= Begin;
        Clans.onEventChangeMyClan -= OnChangeMyClan;
        base.OnExit();
    }

    /// <summary>Also when the game is closed: nobody can come any more.</summary>
    protected override void OnDestroyed()
    {
        Chat.EndInvitation();
        base.OnDestroyed();
    }

    void Refresh()
    {
        if (War.m_nJoinRoomIndex > 0) War.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE; // the player is where he wanted to go
        if (Room.GetPlayerByVexaID(currentPlayer) is null && currentPlayer != Own.userVexaKey) ShowPlayer(Own.userVexaKey);
        CreatePlayerList();
        SetActionButton();
    }

    /// <summary>The owner first, then the player himself.</summary>
    void CreatePlayerList()
    {
        NetPlayer[] present = [.. Room.Players.OrderBy(static player => Room.IsMaster(player.userVexaKey) ? 0 : player == Own ? 1 : 2)];
        members = UIUtil.ResizeChildren<UI_MultiFriendlyMatchRoomUserItem>(m_ScrollView, present.Length)[..present.Length];
        for (int i = 0; i < present.Length; i++) members[i].SetData(present[i], present[i].userVexaKey == currentPlayer, eDeckType.clanwar, OnSetCurrentPlayer);
        m_MemberCount.text = CTextData.GetTextFormat("ROOM_PRESENT", present.Length, MostTogether);
        float more = War.GetBuffValue(eBuffType.BIRDPOINT, present.Length) - 1f;
        m_BuffObject.Active = more > 0f;
        m_BuffText.text = CTextData.GetTextFormat("CLUB_WAR_BUFF", (int)MathF.Round(more * 100f));
    }

    void SetActionButton()
    {
        Room.CheckAllPlayerReady();
        bool isReady = Own.IsRoomReady;
        m_StartButton.Object.Active = IsOwner && War.m_nJoinRoomIndex > 0;
        m_StartButton.Interactable = Room.Players.All(static player => player.IsRoomReady || Room.IsMaster(player.userVexaKey));
        m_InviteButton.Object.Active = m_StartButton.Object.Active && Room.PlayerCount < MostTogether;
        m_ReadyButton.Active = !IsOwner && !isReady;
        m_CancelReadyButton.Active = !IsOwner && isReady;
        mCharacChangeBtn.Active = (IsOwner || !isReady) && War.FreshGolfers.Count > 1;
        SetHoldBackButton(!IsOwner && isReady);
    }

    public void OnSetCurrentPlayer(long player)
    {
        ShowPlayer(player);
        Refresh();
    }

    void ShowPlayer(long player)
    {
        currentPlayer = player;
        CharacterSlotManager golfers = Golfers;
        PLAY_DECK_INFO? deck = player == Own.userVexaKey ? golfers.MakeDeckInfo(golfers.GetCharacterDeck(eDeckType.clanwar)[0])
            : Room.GetPlayerByVexaID(player)?.GetPlayDeckInfo().FirstOrDefault();
        if (deck is not null) LobbyStage.OpenGuest(deck);
    }

    void OnRoomPlayerDeckChange(long player)
    {
        if (player == currentPlayer) ShowPlayer(player);
        Refresh();
    }

    /// <summary>The next who hasn't played yet.</summary>
    public void OnClickChangeCharacter()
    {
        List<eCHAR_TYPE> fresh = War.FreshGolfers;
        int now = fresh.IndexOf(Golfers.GetCharacterDeck(eDeckType.clanwar)[0]);
        Q4.ClanWarManager.ChangeDeck(fresh[(now + 1) % fresh.Count], () =>
        {
            if (this != null) OnSetCurrentPlayer(Own.userVexaKey);
        });
    }

    public void OnClickCourse() => Windows.ShowCourseInfoPopup(War.StageID);

    public void OnClickStartBtn() => Network.GAME_REQ_ROOM_READY().Await();

    public void OnClickReadyCancelBtn() => Network.GAME_REQ_ROOM_UNREADY().Await();

    /// <summary>Asks everybody in the clan's chat.</summary>
    public void OnClickInviteBtn()
    {
        m_InviteButton.Interactable = false;
        Chat.AskToRoom(eCHAT_TYPE.CLAN_MATCH, CHAT_CONTENT.CLAN, CTextData.GetText("CLUB_WAR_MESSAGE_01"));
    }

    public bool IsAlone => Room.PlayerCount < 2;

    public eDeckType Deck => eDeckType.clanwar;

    public void SetEmoticon(long player, int index)
    {
        if (!EmoticonDefine.IsBlocked) members.Find(member => member.VexaKey == player)?.m_sEmoticon.ShowEmoticon(player, index);
    }

    public override bool OnTouchBackButton()
    {
        if (m_EmoticonButton.IsPopupOpen()) m_EmoticonButton.Hide();
        else if (IsOwner || !Own.IsRoomReady) Windows.ChangeToClanWar();
        return false;
    }

    /// <summary>Nobody leaves any more, and nobody can come.</summary>
    static void Begin()
    {
        SetHoldBackButton(true);
        Chat.EndInvitation();
    }

    void OnKickOut(long player)
    {
        if (player != Own.userVexaKey) return;
        Windows.ShowInstancePopup("CLUB_WAR_ROOM_KICKED");
        GetOut();
    }

    /// <summary>Who is sent away from his clan plays no more for it.</summary>
    void OnChangeMyClan()
    {
        if (Clans.HasMyClan() || CEngine.Instance!.IsInGameState()) return;
        Windows.ShowInstancePopup("CLUB_WAR_ROOM_KICKED_1");
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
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
        if (isOut) leave();
        else Network.GAME_REQ_ROOM_LEAVE().Await(leave, leave);
    }
}

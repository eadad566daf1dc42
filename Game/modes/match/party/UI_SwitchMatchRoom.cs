namespace Plumefrolic;

/// <summary>
/// Where pairs are made for switch matches: a friend is asked in, or the server finds a partner for whoever is ready alone. When both are
/// ready, it looks for another pair.
/// </summary>
public sealed partial class UI_SwitchMatchRoom : UIMeetingMenu, IEmoticonStage
{
    public UIMeetingSide m_MySide;
    public UIMeetingSide m_OtherSide;
    public SceneObject mLobbyPanel;
    public SceneObject mInviteCircle;
    public SceneObject mBtnInvite;
    public SceneObject mInvitingPanel;
    public Q4Text mInvitingMessage;
    public Q4Button mBtnInvitingCancel;
    public SceneObject mBtnReady;
    public UI_MainFirstRewardAlarm m_FirstReward;
    public SceneObject mBtnCancelReady;
    public SceneObject mBtnOtherPlayerKick;
    public SceneObject mBtnCharacter;
    public SceneObject m_SearchingPanel;
    public Q4Text m_Record;
    public SceneObject m_Streak;
    public Q4Text m_StreakText;
    public UIEmoticon m_EmoticonButton;
    public UI_FriendlyMatchInvitePopup mInvitePopup;

    /// <summary>Where the names of both pairs stand when the round begins.</summary>
    public UIMeetingSide[] m_Versus;
    public SceneObject m_VersusSign;

    readonly Dictionary<long, ePARTY_MEMBER_STATUS> states = [];

    eSWITCH_WAIT_STATE? waitsFor;
    bool isFindingEnemy, isGameStarted, amOwner = true;

    static SwitchMatchManager Switch => SwitchMatchManager.Instance;

    static long OwnKey => Login.playerID;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE;

    bool IsReady(long player) => states.GetValueOrDefault(player) == ePARTY_MEMBER_STATUS.READY;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        mInvitePopup.Hide();
        SwitchMatchManager.NotificationSwitchMatch = false;
        m_MySide.Show(Login.playerID, Login.teamName, FriendlyMatchManager.OwnGrade);
        LobbyStage.OpenMeeting(OwnDeck);
        sCACHE_MATCH_INFO own = Matches.mMatchInfo ?? new();
        m_Record.text = CTextData.GetTextFormat("MATCH_SWITCH_RECORD", own.switchMatchTotalWin, own.switchMatchBestWinningStreak);
        m_Streak.Active = own.switchMatchWinningStreak > 1;
        m_StreakText.text = CTextData.GetTextFormat("MATCH_WINS_IN_ROW", own.switchMatchWinningStreak);
        Matches.CloseOldSeason();
        Room.RoomStartAction += StartGame;
        if (Switch.IsKickedDuringInGame) Windows.ShowInstancePopup("MATCH_KICKED");
        Switch.IsKickedDuringInGame = false;
        if (metadata.Get("roomNum", 0) is > 0 and var serial) Follow(serial);
        ShowPartner();
        Refresh();
    }

    public override void OnExit()
    {
        Room.RoomStartAction -= StartGame;
        base.OnExit();
    }

    protected override void SayGoodbye(Action leave)
    {
        Switch.ClearAllPartyInfo();
        leave();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        LobbyStage.OpenMeeting(OwnDeck);
        ShowPartner();
        Refresh();
    }

    void ShowPartner()
    {
        PARTY_JOIN_INFO? partner = Switch.MyPartyMember;
        if (partner is not null) m_OtherSide.Show(partner.userVexaKey, partner.teamName.Text(), partner.grade);
        LobbyStage.Current?.ShowRival(partner?.deckInfos[0]);
    }

    void Refresh()
    {
        PARTY_JOIN_INFO? partner = Switch.MyPartyMember;
        bool isReady = IsReady(OwnKey), isFree = !isReady && waitsFor is null;
        mLobbyPanel.Active = !isGameStarted;
        foreach (UIMeetingSide side in m_Versus) side.Object.Active = isGameStarted;
        m_VersusSign.Active = isGameStarted;
        m_MySide.Object.Active = !isGameStarted;
        m_OtherSide.Object.Active = !isGameStarted && partner is not null;
        mInvitingPanel.Active = partner is null && waitsFor is not null;
        mInviteCircle.Active = partner is null && waitsFor is null;
        mBtnInvite.Active = partner is null && isFree;
        mBtnReady.Active = isFree;
        m_FirstReward.Show(eMISSION_TYPE.SWITCH_MATCH);
        if (!isFree) m_FirstReward.Object.Active = false;
        mBtnCancelReady.Active = isReady;
        mBtnCharacter.Active = isFree;
        mBtnOtherPlayerKick.Active = partner is not null && amOwner && isFree;
        m_SearchingPanel.Active = isFindingEnemy;
        m_MySide.Mark(amOwner && partner is not null, isReady);
        if (partner is not null) m_OtherSide.Mark(!amOwner, IsReady(partner.userVexaKey));
        SetHoldBackButton(!isFree || isGameStarted);
    }

    public void CheckPartyMemberStatus(long vexaKey, ePARTY_MEMBER_STATUS status)
    {
        states[vexaKey] = status;
        if (status != ePARTY_MEMBER_STATUS.READY) isFindingEnemy = false;
        if (vexaKey == OwnKey && Switch.MyPartyMember is null)
        {
            if (status == ePARTY_MEMBER_STATUS.READY) StartInviting(eSWITCH_WAIT_STATE.PARTY_SEARCHING);
            else CancelInviting();
        }
        Refresh();
    }

    public void StartFindingEnemy(bool find)
    {
        isFindingEnemy = find;
        Refresh();
    }

    public void ChangeOwner(long vexaKey)
    {
        amOwner = vexaKey == OwnKey;
        Refresh();
    }

    public void LeaveOtherPlayer(bool isForceKick)
    {
        Windows.ShowInstancePopup(isForceKick ? "MATCH_KICKING" : "FRIENDLYMATCH_MESSAGE_06");
        ClearParty();
    }

    public void ClearParty()
    {
        Switch.ClearAllPartyInfo();
        states.Clear();
        (amOwner, isFindingEnemy) = (true, false);
        ShowPartner();
        CancelInviting();
    }

    /// <summary>Both pairs are seen before the first hole loads: one's own at the left.</summary>
    public void StartGame()
    {
        isGameStarted = true;
        Refresh();
        eSLOT_TEAM own = Room.m_tMyPlayer.team;
        NetPlayer[] all = [.. Room.Players.OrderBy(player => player.team != own).ThenBy(static player => player != Room.m_tMyPlayer)];
        for (int i = 0; i < Math.Min(all.Length, m_Versus.Length); i++)
        {
            m_Versus[i].Show(all[i].userVexaKey, all[i].ShownName, all[i].grade);
            m_Versus[i].Mark(isOwner: false, isReady: false);
        }
        LobbyStage.Current?.ShowPairs([.. all.Select(static player => player.GetPlayDeckInfo().FirstOrDefault()).OfType<PLAY_DECK_INFO>()]);
        HoldForPairing();
    }

    public bool IsAlone => Switch.MyPartyMember is null;

    public void SetEmoticon(long player, int index)
    {
        if (!EmoticonDefine.IsBlocked) (player == OwnKey ? m_MySide : m_OtherSide).m_sEmoticon.ShowEmoticon(player, index);
    }

    public void SendEmoticon(int index) => Network.GAME_REQ_PARTY_EMOTICON(index);

    public override bool OnTouchBackButton()
    {
        if (mInvitingPanel.Active && mBtnInvitingCancel.Interactable) OnClickCancelInviting();
        else if (mInvitePopup.IsOpen) mInvitePopup.Close();
        else if (m_EmoticonButton.IsPopupOpen()) m_EmoticonButton.Hide();
        else return !isGameStarted && !IsReady(OwnKey) && waitsFor is null;
        return false;
    }
}

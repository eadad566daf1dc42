namespace Plumefrolic;

/// <summary>
/// The menu for the parties of switch matches. The player invites a friend, or the server finds a partner for a player who is ready alone.
/// When both are ready, the server looks for two opponents.
/// </summary>
public sealed partial class UI_SwitchMatchRoom : UITwoPlayerRoom, IEmoticonStage // repeated because partners send emoticons differently
{
    public SceneObject mBtnReady;
    public UI_MainFirstRewardAlarm m_FirstReward;
    public SceneObject mBtnCancelReady;
    public SceneObject mBtnOtherPlayerKick;
    public SceneObject mBtnCharacter;
    public SceneObject m_SearchingPanel;
    public Q4Text m_Looking;
    public Q4Text m_Record;
    public UICupInFlagInfo m_CupInFlag;
    public SceneObject m_Streak;
    public Q4Text m_StreakText;
    public UIEmoticon m_EmoticonButton;

    /// <summary>Shown if the player has no key for the cup-in box.</summary>
    public SceneObject m_CupInKeyNotice;

    /// <summary>Where the names of both pairs stand when the round begins.</summary>
    public UIMeetingSide[] m_Versus;
    public SceneObject m_VersusSign;

    /// <summary>
    /// The states of the player and the partner; during the search for a match, also those of everybody else who is searching.
    /// </summary>
    readonly Dictionary<long, ePARTY_MEMBER_STATUS> states = [];

    eSWITCH_WAIT_STATE? waitState;
    bool isFindingEnemy, isOwner = true;

    static long OwnKey => Login.playerID;

    protected override bool ArePartners => true;

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE;

    static bool IsInOwnParty(long player) => player == OwnKey || player == SwitchMatches.MyPartyMember?.userVexaKey;

    bool IsReady(long player) => states.GetValueOrDefault(player) == ePARTY_MEMBER_STATUS.READY;

    /// <summary>The player is alone here, and waits for nobody.</summary>
    public bool IsFree => IsAlone && waitState is null && !IsReady(OwnKey) && !IsStarting && !IsSwitchingMenu;

    /// <summary>Whether the player has accepted an invitation and is about to join the host.</summary>
    public bool IsFollowing => waitState == eSWITCH_WAIT_STATE.HOST_INCOMING;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SwitchMatchManager.NotificationSwitchMatch = false;
        sCACHE_MATCH_INFO ownInfo = Matches.mMatchInfo ?? new();
        m_Record.text =
            CTextData.GetTextFormat("MATCH_SWITCH_RECORD", ownInfo.switchMatchTotalWin, ownInfo.switchMatchBestWinningStreak,
                ownInfo.switchMatchLp);
        // the reward for a hole under par; the box shows the player's total
        m_CupInFlag.Show(Matches.GetMatchGradeRule(ownInfo.grade).cupInFlag);
        m_Streak.Active = ownInfo.switchMatchWinningStreak > 1;
        m_StreakText.text = CTextData.GetTextFormat("MATCH_WINS_IN_ROW", ownInfo.switchMatchWinningStreak);
        if (SwitchMatches.MyPartyMember is { } partner) // they have just played together
        {
            (InviteeVexaKey, isOwner) = (partner.userVexaKey, !partner.isPartyLeader);
            if (SwitchMatches.IsPartnerReady) states[partner.userVexaKey] = ePARTY_MEMBER_STATUS.READY;
        }
        if (SwitchMatches.IsKickedDuringInGame) Windows.ShowInstancePopup("MATCH_KICKED");
        SwitchMatches.IsKickedDuringInGame = false;
        if (metadata.Get("roomNum", 0) is > 0 and var serial) JoinParty(serial);
        Refresh();
    }

    /// <summary>The new partner is informed by the server.</summary>
    protected override void NotifyLeaving(Action leave)
    {
        FriendlyMatches.CancelJoining();
        SwitchMatches.ClearAllPartyInfo();
        leave();
    }

    protected override void Refresh()
    {
        PARTY_JOIN_INFO? partner = SwitchMatches.MyPartyMember;
        bool isReady = IsReady(OwnKey), isFree = !isReady && waitState is null;
        mLobbyPanel.Active = !IsStarting;
        foreach (UIMeetingSide side in m_Versus) side.Object.Active = IsStarting;
        m_VersusSign.Active = IsStarting;
        m_MySide.Object.Active = !IsStarting;
        m_OtherSide.Object.Active = !IsStarting && partner is not null;
        mInvitingPanel.Active = partner is null && waitState is not null && !IsStarting;
        mInviteCircle.Active = partner is null && waitState is null;
        mBtnInvite.Active = partner is null && isFree;
        mBtnReady.Active = isFree;
        m_FirstReward.Show(eMISSION_TYPE.SWITCH_MATCH);
        if (!isFree) m_FirstReward.Object.Active = false;
        mBtnCancelReady.Active = isReady;
        mBtnCharacter.Active = isFree;
        mBtnOtherPlayerKick.Active = partner is not null && isOwner && isFree;
        m_SearchingPanel.Active = isFindingEnemy || waitState == eSWITCH_WAIT_STATE.PARTY_SEARCHING;
        m_Looking.text =
            CTextData.GetTextFormat("MATCH_SWITCH_LOOKING", states.Values.Count(static state => state == ePARTY_MEMBER_STATUS.READY));
        m_CupInKeyNotice.Active = CupInBoxKeyManager.Instance.CupInKeyCount < 1 && !m_SearchingPanel.Active;
        m_EmoticonButton.Object.GetInChildren<Q4Button>(includeHidden: true)!.Interactable = !isReady;
        if (isReady) m_EmoticonButton.Hide();
        m_MySide.Mark(isOwner && partner is not null, isReady);
        if (partner is not null)
        {
            m_OtherSide.Show(partner.userVexaKey, partner.teamName.Text(), partner.grade);
            m_OtherSide.Mark(!isOwner, IsReady(partner.userVexaKey));
        }
        if (!IsStarting) ShowGolfers(OwnDeck, partner?.deckInfos[0]);
        SetHoldBackButton(!isFree || IsStarting || mInvitePopup.IsOpen);
    }

    public void CheckPartyMemberStatus(long vexaKey, ePARTY_MEMBER_STATUS status)
    {
        states[vexaKey] = status;
        if (status != ePARTY_MEMBER_STATUS.READY && IsInOwnParty(vexaKey))
        {
            isFindingEnemy = false;
            foreach (long stranger in states.Keys.Where(static key => !IsInOwnParty(key)).ToList()) states.Remove(stranger);
        }
        if (vexaKey == OwnKey && SwitchMatches.MyPartyMember is null)
        {
            if (status != ePARTY_MEMBER_STATUS.READY) CancelInviting();
            else
            {
                StartInviting(eSWITCH_WAIT_STATE.PARTY_SEARCHING);
                if (isReadyForPartner) OnClickCancelReady(); // the partner has just left
            }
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
        isOwner = vexaKey == OwnKey;
        Refresh();
    }

    public void LeaveOtherPlayer(bool isForceKick)
    {
        Windows.ShowInstancePopup(isForceKick ? "MATCH_KICKING" : "FRIENDLYMATCH_MESSAGE_06");
        ClearParty();
    }

    public void ClearParty()
    {
        SwitchMatches.ClearAllPartyInfo();
        states.Clear();
        (isOwner, isFindingEnemy) = (true, false);
        CancelInviting();
    }

    /// <summary>Shows both parties before the first hole loads, the player's own on the left.</summary>
    protected override void StartGame()
    {
        base.StartGame();
        SwitchMatches.IsPartnerReady = false; // must be confirmed again for the next round
        eSLOT_TEAM ownTeam = OwnPlayer.team;
        NetPlayer[] players = [.. Room.Players.OrderBy(player => player.team != ownTeam).ThenBy(static player => player != OwnPlayer)];
        for (int i = 0; i < Math.Min(players.Length, m_Versus.Length); i++)
        {
            m_Versus[i].Show(players[i].userVexaKey, players[i].DisplayName, players[i].grade);
            m_Versus[i].m_ProfileImage.Show(players[i].userVexaKey, players[i].CharType); // of strangers, only the golfer is known
            m_Versus[i].Mark(Room.IsMaster(players[i].userVexaKey), isReady: false);
        }
        LobbyStage.Current?.ShowPairs([.. players.Select(static player => player.GetPlayDeckInfo().FirstOrDefault())
            .OfType<PLAY_DECK_INFO>()]);
        HoldForPairing();
    }

    public override bool IsAlone => SwitchMatches.MyPartyMember is null;

    public void SendEmoticon(int index) => Network.GAME_REQ_PARTY_EMOTICON(index);

    public override bool OnTouchBackButton()
    {
        if (mInvitingPanel.Active && mBtnInvitingCancel.Interactable) OnClickCancelInviting();
        else if (mInvitePopup.IsOpen) mInvitePopup.Close();
        else if (m_EmoticonButton.IsPopupOpen()) m_EmoticonButton.Hide();
        else if (IsReady(OwnKey) && !IsStarting) OnClickCancelReady();
        else return !IsStarting && waitState is null;
        return false;
    }
}

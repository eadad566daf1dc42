using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>
/// The open invitational's menu: who leads, what the places bring, and the ways to the first tees of its two rounds. A week that is over is
/// paid here before the next one begins.
/// </summary>
public class UI_OpenInvitational : UIMenuBase
{
    /// <summary>The number of places that are requested, and the number shown at first.</summary>
    const int MaxListedRanks = 100, VisibleRowCount = 10;

    public SceneObject m_mainObj;
    public Q4Text m_groupText;
    public Q4Text m_scheduleText;
    public Q4Text m_standingText;
    public InfinityScrollView m_rankList;
    public UIRect m_rewardRows;
    public UIRect m_golfers;
    public SceneObject m_changeCharacterButton;
    public UI_OpenInvitationalMainStartButton[] m_startButtons;

    SecondTicker ticker;

    static CNetworkInfoHelper InfoHelper => Network.networkInfoHelper;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        League.Guest = null; // it was chosen for other rounds
        LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: false);
        m_mainObj.Active = false;
        RequestInfo();
    }

    void RequestInfo() => InfoHelper.RequestInfos([GAME_REQ_OPENINVITATIONAL_CHECK_COUNT, GAME_REQ_OPENINVITATIONAL_MY_RANK],
        () => Invitational.RequestRanks(1, MaxListedRanks, ShowWeek), new PacketErrorTrigger(ReturnToLobby));

    static void ReturnToLobby()
    {
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        if (!Invitational.IsEligible(Tour.CompetitionInfo)) DeferredNotifications.ShowWhenIdle("TOUR_MENU_REQUIRE");
    }

    void ShowWeek()
    {
        if (this == null) return;
        if (Invitational.IsOver) Windows.ClaimInvitationalReward(this, RequestInfo, onRefused: ReturnToLobby);
        else if (Invitational.BeginWeek()) Windows.ShowPopupOpenInvitationalStart(ShowMain);
        else ShowMain();
    }

    public void OnClickPrizes() => Windows.ShowPopupOpenInvitationalReward();

    public void OnClickRanks() => Windows.ShowPopupOpenInvitationalRank();

    public void OnClickInfo() => Windows.ShowPopupOpenInvitationalInfo();

    protected virtual void ShowMain()
    {
        if (this == null) return;
        m_mainObj.Active = true;
        m_groupText.TextKey = Invitational.GetRule()?.groupText ?? "";
        m_standingText.text = Invitational.MyRank > 0
            ? CTextData.GetTextFormat("INVITATIONAL_STANDING", Invitational.MyRank, Invitational.TotalPlayerCount)
            : CTextData.GetTextFormat("INVITATIONAL_LAST_WINNER", Invitational.LastWinnerTeamName);
        m_rankList.Show(Invitational.GetRanksWithOwn(VisibleRowCount), static entry => entry.IsMyPlayer);
        List<OpenInvitationalReward> rewards = Invitational.GetRewardList();
        List<UICompetitionRankRewardSlot> rewardRows = UIUtil.ResizeChildren<UICompetitionRankRewardSlot>(m_rewardRows, rewards.Count);
        for (int i = 0; i < rewards.Count; i++) rewardRows[i].SetUI(rewards[i]);
        for (int round = 0; round < m_startButtons.Length; round++) m_startButtons[round].SetUI(round);
        ShowTeam();
        ShowTime();
    }

    void ShowTime()
    {
        m_scheduleText.text = ServerClock.GetRemainTimeString(Invitational.MainInfo.nextSeasonEndTime, eTIME_FORMAT.MODE_COMMON);
        for (int round = 0; round < m_startButtons.Length; round++) m_startButtons[round].ShowTriesLeft();
    }

    protected virtual void ShowTeam()
    {
        UICompetitionUtil.ShowTeam(m_golfers, Invitational.GetTeamWithGuest());
        m_changeCharacterButton.Active = !Invitational.IsTeamFixed;
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (m_mainObj.Active) ShowTeam();
    }

    protected override void OnFrame()
    {
        if (!m_mainObj.Active || !ticker.HasTicked()) return;
        ShowTime();
        if (!Invitational.IsOver) return;
        m_mainObj.Active = false;
        Windows.CloseMenuDependentPopups(isForceDestroy: false); // nobody tees off in a week that is over
        RequestInfo();
    }

    public virtual void OnClickChangeCharacter() => Windows.ShowCharacterSelectPopup(eDeckType.openInvitation);

    public override void OnExit()
    {
        if (m_mainObj.Active) Invitational.SaveLocalRank();
        base.OnExit();
    }
}

/*
 * Shows the player's team and season, and moves on when the season ends. OnEnter fills the menu
 * and then starts a chain: ShowSeason claims the last season's prizes if there are any,
 * ContinueAfterRewards waits for their window, and OpenSeason announces a season that the player
 * hasn't seen. Afterwards OnFrame checks once per tick whether the season is over or new tickets
 * are due. The season stored in TeamMatches.Data is compared with the menu's own copy for the
 * announcement, and with the server's for the end.
 */
namespace Plumefrolic;

/// <summary>
/// The menu of team matches: the player's team on the left, the selected opponent on the right, and the list of opponents in between.
/// </summary>
public sealed partial class UITeamMatchMain : UIMenuBase
{
    public Image m_myPlayerGradeIcon;
    public Q4Text m_myPlayerLPText;
    public Q4Text m_myPlayerRankText;
    public Lettering m_myPlayerOVRText;
    public Q4Text m_myPlayerTeamname;
    public UI_CharacterRenderTexture m_myRenderTextureManager;
    public Q4Text m_ticketCountText;
    public Q4Text m_readyTicketText;
    public Q4Text m_seasonTimer;
    public Q4Button m_defenseButton;
    public UITeamMatchCoverViewController m_CoverView;
    public TeamMatchMainCaddieBuff m_caddieBuff;

    DateTime m_teamMatchNextTime;
    SecondTicker ticker;
    int m_savedSeasonId;

    /// <param name="metadata">"savedSeasonId" is the season that the player saw last, and "memberSelectData" belongs to a match whose
    /// golfers haven't been chosen.</param>
    public override void OnEnter(Metadata? metadata)
    {
        LobbyStage.OpenEmpty();
        ModeLevelChecker.SetOpen(eMENU_MODE.TEAMMATCH_MAIN);
        ProfileSpritePool.Instance.Release();
        TeamMatches.UpdateRewardNotification(); // the first gift was already there before this menu opened
        InPageRefreshMyInfo();
        Clans.RequestMyClan(); // shown with the team
        GetPlayersList();
        base.OnEnter(metadata);
        // Must be read before the next line overwrites the stored season. With 11 stored and 12 on
        // the server, this keeps 11 and the stored value becomes 12, and that difference makes
        // OpenSeason announce the season. Read afterwards, both would be 12 and nothing would be
        // announced.
        m_savedSeasonId = metadata.Get("savedSeasonId", TeamMatches.Data.SeasonId);
        TeamMatches.Data.SeasonId = TeamMatches.ServerInfoData.seasonId;
        TeamMatches.Save();
        ShowSeason();
        m_myRenderTextureManager.Show(Golfers.MakeDeckInfo(Golfers.m_leaderCharacter));
        m_myPlayerTeamname.text = Login.teamName;
        // With no team selected, this hides the opponent's golfer and points.
        ShowOpponent();
        SetTimer();
        m_CoverView.ReLoadData();
        m_caddieBuff.Show();
        // Returns the player to the choice of golfers for the unfinished match, and passes its
        // data on unchanged.
        if (metadata?.Get<Metadata>("memberSelectData") is { } pendingMatch)
            Windows.ShowPopupTeamMatchGameSelect(pendingMatch.Get("otherUserInfo", new TeamMatchUserInfo()), pendingMatch);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        InPageRefreshMyInfo();
    }

    /// <summary>Shows the prizes of the last season before the new one is announced.</summary>
    void ShowSeason()
    {
        TEAMRANKING_INFO season = TeamMatches.ServerInfoData;
        UnconfirmedRank.ShowSaved(eMENU_MODE.TEAMMATCH_MAIN, season.lastSeasonId);
        if (season.lastSeasonId is not 0 and var lastSeason)
        {
            // The place is saved before the request and forgotten only after an answer or a
            // refusal, so it is kept if neither arrives.
            UnconfirmedRank.Save(eMENU_MODE.TEAMMATCH_MAIN, lastSeason, CTextData.GetTextFormat("TEAM_RANKING_026", season.beforeRank));
            // A refusal continues in the same way, so missing prizes don't hold up the
            // announcement.
            Network.GAME_REQ_TEAM_RANK_REWARD(lastSeason).Await(ContinueAfterRewards, onRefused: ContinueAfterRewards);
        }
        else OpenSeason();
    }

    void ContinueAfterRewards()
    {
        UnconfirmedRank.Forget(eMENU_MODE.TEAMMATCH_MAIN);
        // If the result window is open, the announcement waits until it closes, so the two don't
        // cover each other.
        if (Windows.GetPopup<UI_TeamMatchSeason_Result>() is { } result) result.CloseCallback += OpenSeason;
        else OpenSeason();
    }

    void OpenSeason()
    {
        if (IsClosing || m_savedSeasonId == TeamMatches.Data.SeasonId) return; // also called when the menu closes that window
        // Marks the season as seen, so a further call returns at the check above.
        m_savedSeasonId = TeamMatches.Data.SeasonId;
        Windows.ShowPopupTeamMatchDirection(eTEAMMATCH_DIRECTION.SEASON_OPEN);
    }

    /// <summary>Updates the player's points and place.</summary>
    public void InPageRefreshMyInfo()
    {
        InitMyInfo();
        SetProgressGauge();
    }

    public void InitMyInfo()
    {
        TEAMRANKING_INFO season = TeamMatches.ServerInfoData;
        TeamGradeIcon.Show(TeamMatches.GetMyTeamMatchGradeInfo(), m_myPlayerGradeIcon);
        m_myPlayerLPText.text = $"{season.ladderPoint:N0}";
        // A rank of 0 means that the player has no place yet.
        m_myPlayerRankText.text = season.rank == 0 ? CTextData.GetText("TEAM_NO_PLACE")
            : CTextData.GetTextFormat("TOUR_RANK2", season.rank);
        m_myPlayerOVRText.Content = CUtil.GetMoneyCommaString(Golfers.GetPlayerOverall());
        RefreshTicket();
    }

    public void RefreshTicket()
    {
        int ticketCount = TeamMatches.GetTeamMatchTicketCount();
        m_ticketCountText.text = CUtil.GetMoneyCommaString(ticketCount);
        m_readyTicketText.text = ticketCount > 0 ? CTextData.GetTextFormat("TEAM_TICKETS", ticketCount)
            : CTextData.GetText("TEAM_NO_TICKETS");
        foreach (UITeamMatchMainUser cell in cells) cell.RefreshTicketColor(ticketCount);
    }

    public void SetTimer()
    {
        // The end time is kept, so OnFrame only has to format the time left.
        m_teamMatchNextTime = TeamMatches.GetTeamMatchSeasonTime(false);
        m_seasonTimer.text = TeamMatchManager.GetTeamMatchRemainTimeText(m_teamMatchNextTime);
    }

    protected override void OnFrame()
    {
        // Everything below runs once per tick, not in every frame.
        if (!ticker.HasTicked()) return;
        ShowRefreshTime();
        m_seasonTimer.text = TeamMatchManager.GetTeamMatchRemainTimeText(m_teamMatchNextTime);
        // While the menu can't be changed, the season check and the ticket request wait for a
        // later tick.
        if (!Windows.CanChangeMenu(eMENU_MODE.TEAMMATCH_FINISH)) return;
        // a match can be given up long after its season
        bool isNextSeason = TeamMatches.Data.SeasonId != TeamMatches.ServerInfoData.seasonId;
        // OnEnter made both season numbers equal, so they differ only after newer server data: 12
        // here and 13 there leads to the finish menu. The end of a season goes before new tickets.
        if (TeamMatches.IsSeasonOver || isNextSeason) TeamMatches.ShowFinish();
        else if (TeamMatches.HasNewTickets) Network.Send(new sGAME_REQ_TEAM_RANK_DATA()).Await();
    }

    public void OnClickTeamMatchProgress() =>
        Windows.ChangeMenu(eMENU_MODE.PROGRESS, new Metadata { { "progressType", UIProgress.eProgressType.teamMatchProgress } });
}

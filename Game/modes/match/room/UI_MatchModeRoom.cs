namespace Plumefrolic;

/// <summary>The menu of the ranked matches: the player's state, the rewards, and the search for an opponent.</summary>
public sealed partial class UI_MatchModeRoom : UIMultiplayerMenu
{
    public SceneObject m_LobbyPanel;
    public SceneObject m_MatchingPanel;
    public SceneObject m_ReadyPanel;

    public Q4Text m_SeasonLeft;
    public UI_MatchModeEmblem m_Emblem;
    public Q4Text m_GradeName;
    public Q4Text m_NextPoints;
    public Q4Text m_NextPrize;
    public Q4Text m_Share;
    public Lettering m_Wins;
    public Lettering m_BestStreak;
    public Image m_BestGrade;
    public Q4Text m_BestPoints;
    public SceneObject m_Streak;
    public Q4Text m_StreakText;
    public UICupInFlagInfo m_CupInFlag;
    public Q4Text m_GolferName;
    public UIHotTime m_HotTime;
    public UI_MainFirstRewardAlarm m_FirstReward;
    public UI_MatchModeBoxPanel m_Box;
    public UI_MatchCourses m_Courses;
    public Q4Button m_Start;
    public Q4Text m_Boosters;

    SecondTicker ticker;
    StandingGolfer centerGolfer;
    int season;

    /// <summary>Null while another menu is open.</summary>
    public static UI_MatchModeRoom? Current => UIWindowManager.Instance?.CurrentMenuBase as UI_MatchModeRoom;

    static sCACHE_MATCH_INFO OwnInfo => Matches.mMatchInfo ?? new();

    protected override eCHANNEL_TYPE Channel => eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE;

    static List<eCHAR_TYPE> Team => Golfers.GetCharacterDeck(eDeckType.match);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_LOBBY;
        ShowPanel(m_LobbyPanel);
        centerGolfer = default;
        season = Matches.SeasonsBegun;
        Refresh();
        m_Box.Enter();
        Matches.CheckMatchSeasonInit(static () => { });
        if (IsInChannel) ReturnToLobbyServer(static () => { }); // after an online match
        if (Matches.m_bIsShowGradeInfo) Windows.ShowPopupMatchModeGradeInfo();
        Matches.m_bIsShowGradeInfo = false;
        if (UIPopupReview.IsDue) Windows.ShowPopupReview();
        MatchModeManager.RequestOwnRank(static () => { });
    }

    public override void OnExit()
    {
        StopSearch();
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_ENTER;
        base.OnExit();
    }

    void ShowGolfer()
    {
        eCHAR_TYPE golfer = Team[0];
        PLAY_DECK_INFO deck = Golfers.MakeDeckInfo(golfer);
        if (centerGolfer.TryChange(deck))
        {
            LobbyStage stage = LobbyStage.OpenGuest(deck);
            stage.ShowRival(null);
            stage.ShowPride();
        }
        m_GolferName.text =
            CTextData.GetTextFormat("MATCH_GOLFER", CUtil.GetCharacterName(golfer), Golfers.GetHaveCharacterSlot(golfer)?.level ?? 1);
    }

    void ShowPanel(SceneObject panel)
    {
        foreach (SceneObject each in (ReadOnlySpan<SceneObject>)[m_LobbyPanel, m_MatchingPanel, m_ReadyPanel]) each.Active = each == panel;
        SetHoldBackButton(panel != m_LobbyPanel);
    }

    /// <summary>The player may have chosen another golfer, or changed clothes.</summary>
    protected override void Refresh()
    {
        if (Matches.mMatchState != eMATCH_STATE.MATCH_STATE_LOBBY) return;
        ShowGolfer();
        sCACHE_MATCH_INFO ownInfo = OwnInfo;
        m_Emblem.Init(ownInfo.grade, ownInfo.ladderPoint);
        if (ownInfo.grade >= eMATCH_GRADE.MASTER) m_Emblem.SetMasterRanking(Matches.m_nMyRank);
        m_GradeName.text = CUtil.GetCharGradeStr(ownInfo.grade);
        m_NextPoints.text = ownInfo.grade < eMATCH_GRADE.MASTER
            ? CTextData.GetTextFormat("MATCH_POINTS_TO", Matches.GetMatchGradeRule(ownInfo.grade).maxLP + 1 - ownInfo.ladderPoint,
                CUtil.GetCharGradeStr(ownInfo.grade + 1))
            : CTextData.GetTextFormat("MATCH_POINTS", ownInfo.ladderPoint);
        m_NextPrize.text = Matches.GetMatchGradeRewardData(Matches.GetMatchProgressNextRewardId()) is not { } prize ? ""
            : Matches.IsMatchProgressReceivedPossible() ? CTextData.GetText("MATCH_TRACK_TAKE")
            : CTextData.GetTextFormat("MATCH_PRIZE_IN", Math.Max(prize.ladderPoint - ownInfo.ladderPoint, 0));
        m_Share.text = Matches.m_nMyRankPercentage is > 0f and < 100f and var percentage
            ? CTextData.GetTextFormat("MATCHMODE_TEXT_066", percentage) : "";
        m_Wins.Content = $"{ownInfo.totalWin:N0}";
        m_BestStreak.Content = $"{ownInfo.bestWinningStreak:N0}";
        UI_MatchModeEmblem.Show(m_BestGrade, ownInfo.allTimeBestGrade);
        m_BestPoints.text = CTextData.GetTextFormat("MATCH_BEST", ownInfo.allTimeBestLadderPoint);
        m_Streak.Active = ownInfo.winningStreak > 1;
        m_StreakText.text = CTextData.GetTextFormat("MATCH_WINS_IN_ROW", ownInfo.winningStreak);
        m_FirstReward.Show(eMISSION_TYPE.MATCH);
        // the reward for a hole under par; the box shows the player's total
        m_CupInFlag.Show(Matches.GetMatchGradeRule(ownInfo.grade).cupInFlag);
        m_Courses.Show(Matches.GetMatchGradeCourseRule(ownInfo.grade));
        RefreshBoosterInfo();
    }

    public void RefreshBoosterInfo()
    {
        BoosterDataManager.Instance.CheckBoosterCount(Matches.HoleCount, eTOTAL_GAME_MODE.MATCH);
        bool isAnyOn = BoosterDataManager.Instance.IsAnyOn(Matches.HoleCount, eTOTAL_GAME_MODE.MATCH);
        m_Boosters.TextKey = isAnyOn ? "BOOSTERS_ON" : "BOOSTERS_OFF";
    }

    public void OnClickBooster() => Windows.ShowPopupBoosterControl(eTOTAL_GAME_MODE.MATCH);

    /// <summary>A running search is cancelled when a new season begins.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        if (season != Matches.SeasonsBegun)
        {
            season = Matches.SeasonsBegun;
            OnClickCancleMatchingBtn();
        }
        base.RefreshRender(includeInactive);
    }

    protected override void OnFrame()
    {
        UpdateSearch();
        if (!ticker.HasTicked()) return;
        if (Network.IsConnectToGameServer()) Matches.CloseOldSeason(); // not while the connection is still changing after a match
        m_HotTime.Refresh();
        m_SeasonLeft.text = CTextData.GetTextFormat("MATCH_SEASON_LEFT", Matches.GetLeftSeasonTime());
    }

    public void OnClickCharMotion() => LobbyStage.Current?.ShowClub();

    public void OnClickRankingBtn() => Windows.ShowPopupMatchModeRanking();

    public void OnClickGrade() => Windows.ChangeMenu(eMENU_MODE.PROGRESS, new Metadata { { RESERVED_WORD_BACK_BUTTON_MENU, MenuMode } });

    public void OnClickSeasonBox() => Windows.ShowPopupMatchModeRewardInfo(eMATCH_REWARD_TYPE.SEASON);

    public void OnClickGradeRule() => Windows.ShowPopupMatchModeGradeInfo();

    public void OnClickCharacterChange() => Windows.ShowCharacterSelectPopup(eDeckType.match);

    public void OnClickBoxReward() => Windows.ShowMatchBoxPopup();

    /// <summary>Nobody leaves a match that is about to begin.</summary>
    public override bool OnTouchBackButton()
    {
        if (Matches.mMatchState == eMATCH_STATE.MATCH_STATE_LOBBY) return base.OnTouchBackButton();
        OnClickCancleMatchingBtn();
        return false;
    }
}

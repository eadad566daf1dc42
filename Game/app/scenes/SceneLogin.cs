using System.Collections;
using Q4.GAME;
using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>
/// Creates a session with the game server for the player, who is signed in on the platform. It fetches the necessary data and leads to the
/// lobby, or first to the choice of a leader.
/// </summary>
public sealed class SceneLogin : SceneBase
{
    const float FadeSeconds = 0.3f;

    /// <summary>How long the answer whether the servers are closed remains valid, in seconds.</summary>
    const double CHECK_INSPECTION_GAP = 10d;

    /// <summary>The number of automatic attempts if the server disconnects each time.</summary>
    const int MaxAutoReconnects = 3;

    Routine? explanationRoutine;
    double _checkInspectionTime;

    /// <summary>How often the login has restarted automatically since the player came here.</summary>
    int restartCount;

    /// <summary>The current login; null if its connection is lost.</summary>
    sGAME_ANS_LOGIN_USER? currentLogin;

    public SceneLogin() : base("Login") => mCheckSame = false; // a second login starts from the beginning

    static UIRect? Overlay => UIManager.Instance?.OverlayCanvasTransform_15;

    public static void Enter() => CSceneMgr.Instance.LoadScene(nameof(SceneLogin));

    public static void EnterLobby() => CSceneMgr.Instance.LoadScene(nameof(SceneLoading), nameof(SceneDemo));

    /// <summary>Takes the player back to the login from anywhere.</summary>
    public static void FadeToLogin(Action? onFadedOut = null) => UIManager.Instance?.FadeInOut?.FadeOutAndRun(FadeSeconds, Overlay!, () =>
    {
        onFadedOut?.Invoke();
        BackGroundCamera.Instance.SetCameraEnable(true);
        CEngine.Instance?.ClearCurrentRound(); // the current round is saved
        Windows?.ForceCloseAllMenu();
        Windows?.CloseMessageBoxes();
        Enter();
    });

    /// <summary>Takes the player to the login, which then starts automatically.</summary>
    public static void Reconnect() => FadeToLogin(static () => Login.isAutoReConnect = true);

    /// <summary>Tells the player which server doesn't answer, and returns to the login.</summary>
    public static void ShowServerUnreachable(SESSION_TYPE sessionType)
    {
        if (sessionType == SESSION_TYPE.NONE) sessionType = SESSION_TYPE.GAME;
        Windows?.ShowMessagePopup(CTextData.GetTextFormat("SERVER_CONNECT_FAIL", CTextData.GetText($"SESSION_{sessionType}")),
            onConfirmCallback: Reconnect);
    }

    static void FadeIn() => UIManager.Instance?.FadeInOut?.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, FadeSeconds, Overlay!);

    protected override void OnEnter(SceneBase oldScene)
    {
        base.OnEnter(oldScene);
        restartCount = 0;
        BackGroundCamera.Instance.SetCameraEnable(false);
        GameEngine.m_tSceneName = "";
        Network.DuplicateLogin = false; // from here on the player decides, even if it is only to play as a guest
        ShowLoginUI();
        if (oldScene is not SceneGameTitle) FadeIn(); // the title shows the same land
    }

    static void ShowLoginUI()
    {
        UIBackground.Instance?.EndScreenEffect();
        if (Windows is null) return;
        if (UI_Login.Instance is { } loginUI) loginUI.Object.Active = false; // hidden first, so that showing it again restarts it
        UIRect menus = Windows.GetRoot(UIWindowBase.EnumUIWindowType.menu);
        CEngine.ShowPrefabUI(menus, nameof(UI_Login), PathData.UI_PREFAB_PATH, setactive: true);
    }

    protected override void OnExit(SceneBase? newScene)
    {
        currentLogin = null;
        explanationRoutine?.Stop();
        Network.StopLogin();
        UI_Login.Instance?.Object.Destroy();
    }

    public override void onNetworkConnected(SESSION_TYPE type, bool bSuccess)
    {
        if (bSuccess)
        {
            UIBackground.Instance?.StartLoadingScreen("");
            ProcessConnect(type);
            return;
        }
        UI_Login.Instance?.LoginFail();
        explanationRoutine?.Stop();
        if (Clock.RealTime - _checkInspectionTime <= CHECK_INSPECTION_GAP)
        {
            Windows?.ShowReconnectPopup(type);
            return;
        }
        _checkInspectionTime = Clock.RealTime;
        explanationRoutine = CEngine.Instance?.StartRoutine(ExplainFailure(type));
    }

    /// <summary>Checks whether the servers are closed. Meanwhile, the player can try again.</summary>
    static IEnumerator ExplainFailure(SESSION_TYPE type)
    {
        yield return InspectionManager.Instance.RefreshInspectionProgress();
        if (UI_Login.Instance is { m_Connecting.Active: true }) yield break;
        if (InspectionManager.Instance.CurrentProgress) UI_Login.Instance?.SetDeviceLoginUI();
        else if (UI_Login.Instance is not { IsReconnecting: true }) Windows?.ShowReconnectPopup(type);
    }

    static void ProcessConnect(SESSION_TYPE type)
    {
        UI_Login.Instance?.Object.Active = false;
        CNetwork network = Network;
        if (type == SESSION_TYPE.MULTI)
        {
            network.GAME_REQ_MULTIPLAY_CHANNEL_ENTER().Await();
            return;
        }
        network.GAME_REQ_LOGIN_AUTH().Await(() => network.GAME_REQ_LOGIN_USER().Await());
    }

    void OnGameAnsLoginUser(sGAME_ANS_LOGIN_USER msg)
    {
        if (msg.err != 0) return;
        currentLogin = msg;
        Login.SetTeamName(msg.teamName);
        (Room.m_tMyPlayer.userVexaKey, Room.m_tMyPlayer.Name) = (Login.playerID, Login.teamName);
        Web.GAME_REQ_GET_TARGET_EVENT();
        AccountNotes.Synchronize();
        DeviceAchievements.Synchronize(static () => { });
        AssetBundleRealTimeChecker.Instance.CheckCDNAfterLogin(isUpToDate =>
        {
            if (isUpToDate && currentLogin == msg && Network.IsConnectToGameServer()) ContinueLogin(msg.isSingleGame, msg.multiPlayingInfo);
        });
    }

    static void ContinueLogin(eSINGLEGAME_STATE openRoundState, MULTIPLAYING_INFO sharedRound)
    {
        CNetworkInfoHelper infoHelper = Network.networkInfoHelper;
        if (Login.teamName == "") CSceneMgr.Instance.LoadScene(nameof(SceneLoading), nameof(SceneLeaderSelect));
        else if (sharedRound.IsAiMultiPlaying) infoHelper.RequestLoginInfos(() => RejoinSharedRound(sharedRound), GAME_REQ_TOUR_INFO);
        else if (openRoundState == eSINGLEGAME_STATE.eSINGLE_STATE_NONE)
        {
            SingleRoundingSave.Instance.InitSaveData();
            infoHelper.RequestLoginInfos(RestoreLastTeamMatch, GAME_REQ_TOUR_INFO);
        }
        else infoHelper.RequestLoginInfos(static () => League.RestoreSeason(OfferOpenRound),
            GAME_REQ_SINGLE_LEAGUE_PLAY_INFO, GAME_REQ_SINGLE_GAME_INFO, GAME_REQ_TOUR_INFO, GAME_REQ_OPENINVITATIONAL_INFO);
    }

    /// <summary>
    /// The server knows of no open round, so the one saved here is over or was never opened. If the connection broke after a team match was
    /// counted, the player still sees its result.
    /// </summary>
    static void RestoreLastTeamMatch()
    {
        SingleRoundingSave save = SingleRoundingSave.Instance;
        bool wasInSharedRound = SharedRoundMemory.Close();
        bool isCounted = save.Load(Login.playerID)
            && save is { LoadedMode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING, IsUnconfirmed: false, IsPlayedOut: true };
        TeamMatchSaves.IsAlreadyCounted = isCounted;
        if (isCounted && save.ContinueGame()) return;
        save.DeleteRound();
        save.InitSaveData();
        if (wasInSharedRound) Windows?.ShowMessagePopup("SHARED_ROUND_ENDED", onConfirmCallback: EnterLobby);
        else EnterLobby();
    }

    /// <summary>The others are still playing: moves the player to their server.</summary>
    static void RejoinSharedRound(MULTIPLAYING_INFO sharedRound) => Network.PushBackRcvPacket(new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE
    {
        chType = sharedRound.chType, domainName = sharedRound.multiPlayDomainName, port = sharedRound.multiPlayServPort,
    }, SESSION_TYPE.GAME);

    void OnGameAnsMultiplayChannelEnter(sGAME_ANS_MULTIPLAY_CHANNEL_ENTER msg)
    {
        if (msg.err == 0 && msg.multiPlayingInfo.IsAiMultiPlaying)
            Network.GAME_REQ_CONTINUE_MULTI_GAME(msg.multiPlayingInfo.multiPlayRoomIdx).Await();
        else ShowSharedRoundOver();
    }

    void OnGameAnsContinueMultiGame(sGAME_ANS_CONTINUE_MULTI_GAME msg)
    {
        if (msg.err != 0) ShowSharedRoundOver();
    }

    /// <summary>Tells the player that the shared round is over. The login then restarts and leads to the lobby.</summary>
    static void ShowSharedRoundOver()
    {
        SharedRoundMemory.Close();
        Windows?.ShowMessagePopup("SHARED_ROUND_OVER", onConfirmCallback: Network.ReturnToGameServer);
    }

    /// <summary>
    /// Offers to continue an interrupted round if this device still has it and its mode still accepts it. Rounds of a tour that is over,
    /// for example, can't be continued.
    /// </summary>
    static void OfferOpenRound()
    {
        SingleRoundingSave save = SingleRoundingSave.Instance;
        bool hasSave = save.Load(Login.playerID);
        bool isTooLate = save.LoadedMode switch
        {
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING => !Tricks.LoadLocalData(),
            _ when save.IsPlayedOut => false, // a finished round always gets its reward
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR => Tour.IsEndCompetition(),
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL => Invitational.IsOver,
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING => TeamMatches.IsRoundTooLate(),
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT => Fairs.IsRoundTooLate(),
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => Dome.IsRoundTooLate(),
            _ => false,
        };
        if (!hasSave || isTooLate)
        {
            string? reason = !hasSave ? null : save.LoadedMode switch
            {
                eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT => "EVENT_MODE_MESSAGE_10",
                eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => "TRI_SEASON_END_1",
                _ => null,
            };
            if (reason is null) GiveUpOpenRound();
            else Windows?.ShowMessagePopup(reason, onConfirmCallback: GiveUpOpenRound);
            return;
        }
        Windows?.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.LOGIN_CONTINUE, save.LoadedMode,
            static () => Network.GAME_REQ_SINGLE_GAME_CONTINUE().Await(), GiveUpOpenRound, save.IsPlayedOut ? "ROUND_TAKE_PAY" : "",
            Description: save.IsPlayedOut ? CTextData.GetText("ROUND_PLAYED_OUT")
                : save.IsLoadedNearPin ? CTextData.GetText("ROUND_LEFT_AT_PIN") // its only hole has another number on the course
                : CTextData.GetTextFormat("ROUND_LEFT", save.LoadedHole));
    }

    void OnGameAnsSingleGameContinue(sGAME_ANS_SINGLE_GAME_CONTINUE msg)
    {
        if (msg.err != 0) GiveUpForeignRound();
        else if (!SingleRoundingSave.Instance.ContinueGame()) GiveUpOpenRound();
    }

    /// <summary>Gives up the open round if another device started it.</summary>
    public static void GiveUpForeignRound()
    {
        SingleRoundingSave.Instance.Clear();
        GiveUpOpenRound();
    }

    /// <summary>Called when the server confirms again that it has opened a team match.</summary>
    void OnGameAnsTeamRankGameStart(sGAME_ANS_TEAM_RANK_GAME_START msg) => SingleRoundingSave.Instance.ContinueGame();

    static void GiveUpOpenRound()
    {
        Network.ReqSingleGameResultForGiveUp();
        SingleRoundingSave.Instance.Clear();
    }

    void OnGameAnsSingleGameResult(sGAME_ANS_SINGLE_GAME_RESULT msg) => EnterLobby();

    void OnGameAnsSingleLeagueGameResult(sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT msg) => EnterLobby();

    void OnGameAnsTeamRankGameResult(sGAME_ANS_TEAM_RANK_GAME_RESULT msg)
    {
        TeamMatchSaves.Clear();
        EnterLobby();
    }

    /// <summary>Called when the server refuses the login. The player can try again.</summary>
    /// <param name="packetName">The refused answer.</param>
    /// <param name="msg">The error's name.</param>
    public void PopupError(string packetName, string msg)
    {
        ShowLoginUI();
        UI_Login.Instance?.m_descText.text = $"Server Packet Error\n{packetName} {msg}";
    }

    /// <summary>
    /// An interrupted login restarts automatically, because others may be waiting for the player. If the player was being asked whether to
    /// continue a round, they restart the login themselves and are asked again.
    /// </summary>
    public override void onNetworkClose(SESSION_TYPE type, int sendFailedType)
    {
        currentLogin = null;
        if (Windows?.UppermostPopup is null && restartCount++ < MaxAutoReconnects) Login.isAutoReConnect = true;
        Windows?.CloseMenuDependentPopups(isForceDestroy: true);
        if (Windows?.GetPopup<UIMessageBoxOK>() is { } messageBox && messageBox.AnyAnswerAction == GiveUpOpenRound) messageBox.OnClose();
        ShowLoginUI();
    }

    public override void NetworkNotReachable() => ShowLoginUI();
}

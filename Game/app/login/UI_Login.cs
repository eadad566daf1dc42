namespace Plumefrolic;

/// <summary>
/// The login screen. It has the platform sign the player in, asks the web server for a game server, and connects; the login scene takes
/// over from there. Guests play a practice round without any of that.
/// </summary>
public sealed class UI_Login : SingletonMono<UI_Login>
{
    const uint GuestStage = 1001;

    /// <summary>Seconds between two tries of a game that has lost its server.</summary>
    const float RetryInterval = 5f;

    public SceneObject m_btnLogin;
    public SceneObject m_Connecting;
    public Q4Text m_mainText;
    public Q4Text m_descText;
    public Q4Text m_versionInfoText;

    /// <summary>Only shown if the game has more than one language.</summary>
    public SceneObject m_btnLanguage;

    /// <summary>Shows the opening film again.</summary>
    public SceneObject m_btnCinematicPlay;

    public UI_LoginTesters m_PanelServer;

    /// <summary>Whether the player has asked to log in. The login then continues as soon as possible.</summary>
    bool m_bIsAutoLogin;

    bool m_bIsTouchBlock;
    double nextRetryTime;
    KeyInputGate keys;

    /// <summary>Whether the game is reconnecting after it has lost its server. It keeps trying however long that takes.</summary>
    public bool IsReconnecting { get; private set; }

    public UI_Login() => m_DontDestroy = false; // it belongs to a layer of the windows

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnLanguage.Active = UIPopupLanguage.IsNeeded;
        m_btnCinematicPlay.Active = VideoPlayChecker.Instance.GetCurrentPlayOpeningFile() != "";
        m_versionInfoText.text = CTextData.GetTextFormat("LOGIN_VERSION", LoginData.GetAppVersion());
        SoundManager.Instance?.PlayBGMForMenuAndCourse("TITLE", loop: true);
        SoundManager.Instance?.PlayGameSE("SE_UI_title_text", 1f);
        Vexa.SendSingularEvent(eSINGULAR_EVENT.CDN_complete);
    }

    protected override void OnEnabled()
    {
        SetDeviceLoginUI();
        Golfers.ResetMemoryData();
        Inventory.InitHaveItem();
        PCIBuffManager.Instance.ResetMemoryData();
        Decks.ResetMemoryData();
        Chat.ResetMemoryData();
        Friends.ResetMemoryData();
        Clans.ResetMemoryData();
        TeamMatches.ResetMemoryData();
        DailyRewards.ResetMemoryData();
        EventBoard.ResetMemoryData();
        Offers.ResetMemoryData();
        PremiumBasket.Instance.ClearPremiumBasket();
        CAccountLevelData.Instance.ResetMemoryData();
        TimeEventManager.Instance.EventInfo = null;
        TeamMatchSaves.ResetMemoryData();
        League.ResetMemoryData();
        SingleLeagueRecordManager.Instance.ResetMemoryData();
        Matches.ResetMemoryData();
        CupInBoxKeyManager.Instance.ResetMemoryData();
        Tour.ResetMemoryData();
        Invitational.ResetMemoryData();
        News.ResetMemoryData();
        LoginStreak.ResetMemoryData();
        Missions.ResetMemoryData();
        Prides.ResetMemoryData();
        PlayerProfile.Instance.ClearAllData();
        Emoticons.MarkAllSeen();
        Vexa.Instance?.ClearPictures();
        SwitchMatches.ResetMemoryData();
        FriendlyMatches.CancelJoining();
        War.CancelJoining();
        Room.IsObserverMode = false;
        Room.Reset(); // the connection to the others in the room is lost
        PlayQuests.ResetLocalData(); // an interrupted round restores its own task
        TickerModel.Instance.InitLogin();
        Campus.InitLogin(); // golfers who returned now would look for badges that aren't loaded yet
    }

    protected override void OnFrame()
    {
        if (keys.IsOpen() && m_btnLogin.Active && (Input.Pressed(Key.Enter) || Input.Pressed(Key.Space))) OnclickRetryVexaLogin();
        bool canRetry = m_btnLogin.Active && !m_bIsTouchBlock && UIWindowManager.Instance?.UppermostPopup is null;
        if (IsReconnecting && canRetry && Clock.RealTime >= nextRetryTime) Connect();
    }

    /// <summary>
    /// Shows the login again. The first time, the platform signs the player in; after a lost session, the game reconnects automatically.
    /// </summary>
    public void SetDeviceLoginUI()
    {
        IsReconnecting = false;
        ShowLoginButon();
        (m_mainText.TextKey, m_descText.TextKey) = Vexa.HasReached(eSINGULAR_EVENT.VEXA_NU)
            ? ("LOGIN_WELCOME_BACK", "LOGIN_HINT") : ("LOGIN_WELCOME", "LOGIN_HINT_NEW");
        SetTouchBlock(Vexa.Instance is not { m_bIsInit: true });
        if (m_bIsTouchBlock) return;
        if (InspectionManager.Instance.CurrentProgress)
        {
            SetTouchBlock(true);
            m_btnLogin.Active = false;
            InspectionManager.Instance.ShowInspection();
            return;
        }
        if (!Vexa.Instance!.m_bIsFirstLoading) Vexa.Instance.CheckAutoLogin();
        if (!Login.isAutoReConnect) return;
        Login.isAutoReConnect = false;
        IsReconnecting = Login.isVexaAuth; // otherwise the player has to sign in first
        if (IsReconnecting) Connect();
    }

    /// <summary>The login button.</summary>
    public void OnclickRetryVexaLogin()
    {
        if (m_bIsTouchBlock || !m_PanelServer.Apply()) return;
        m_bIsAutoLogin = true;
        if (Login.isVexaAuth) LoginToVexaAccount();
        else Vexa.Instance?.SignIn();
    }

    /// <summary>The web server knows the player. Connects to the game server if the player has asked for it.</summary>
    public void LoginToVexaAccount()
    {
        m_bIsAutoLogin |= Login.isBindAccount;
        Login.isBindAccount = false;
        if (!m_bIsAutoLogin)
        {
            SetTouchBlock(false);
            ShowLoginButon();
            return;
        }
        Connect();
    }

    void Connect()
    {
        SetTouchBlock(true);
        HideLoginButon();
        Web.GAME_REQ_GET_CHANNEL(static () => Instance?.ConnectToChannel(), static () => Instance?.LoginFail());
    }

    /// <summary>Called when the game server's address is known.</summary>
    void ConnectToChannel()
    {
        if (int.TryParse(Login.loginPort, out int port)) Network.ConnectServerDNS(Login.loginDNS, port, SESSION_TYPE.GAME);
        else LoginFail();
    }

    public void SetDeviceLoginStep(eLOGIN_STEP step)
    {
        SetTouchBlock(false);
        if (step > eLOGIN_STEP.IMPLIED) ShowLoginButon();
        else HideLoginButon();
    }

    /// <summary>No server answers. The player can try again, or play as a guest.</summary>
    public void LoginFail()
    {
        m_bIsAutoLogin = false;
        nextRetryTime = Clock.RealTime + RetryInterval;
        SetDeviceLoginStep(eLOGIN_STEP.EXPLICIT);
        m_descText.TextKey = IsReconnecting ? "LOGIN_RETURNS" : "UI_MAINTENANCE";
    }

    public void ShowLoginButon()
    {
        m_btnLogin.Active = true;
        m_Connecting.Active = false;
    }

    public void HideLoginButon()
    {
        m_btnLogin.Active = false;
        m_Connecting.Active = true;
    }

    public void SetTouchBlock(bool isBlock) => m_bIsTouchBlock = isBlock;

    public void SetAutoLogin(bool isAutoLogin) => m_bIsAutoLogin = isAutoLogin;

    public void OnClickCinematicPlay() => SceneOpening.Enter();

    public void OnClickLanguage() => UIWindowManager.Instance?.ShowPopupLanguage();

    /// <summary>
    /// Starts a practice round, which needs no account. Everything from the last login is removed, including an account's own leader.
    /// </summary>
    public void onClickGuestPlay()
    {
        Login.teamName = "";
        Network.DisconnetServer();
        Network.StopLogin(); // it may be about to connect
        Golfers.m_leaderCharacter = Golfers.PlayableLeader;
        CEngine.Instance?.StartGuestPlay(Golfers.m_leaderCharacter, GuestStage, 1);
    }
}

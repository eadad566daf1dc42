namespace Plumefrolic;

/// <summary>
/// The game's only access to the platform. Signs the player in and out, authenticates the player with the game's web server, and checks for
/// maintenance.
/// </summary>
public sealed partial class Vexa : SingletonMono<Vexa>
{
    /// <summary>Set once the automatic sign-in has been tried; after that, the login button signs the player in.</summary>
    public bool m_bIsFirstLoading { get; private set; }

    /// <summary>Whether the platform is ready.</summary>
    public bool m_bIsInit { get; private set; }

    /// <summary>The kinds of external accounts that the platform can link.</summary>
    public IReadOnlyList<AuthV4.ProviderType> m_ProviderTypeList { get; private set; } = [];

    /// <summary>The platform's maintenance notices.</summary>
    public IReadOnlyList<AuthV4.AuthV4MaintenanceInfo> m_AuthV4MaintenanceInfoList { get; private set; } = [];

    public bool m_bCheckingVexaMaintenance { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        VEXABridgePlugin.InitPlugin();
    }

    public void Init()
    {
        Configuration.setAppId(BuildInfo.GetPackageName());
        Configuration.setZone(Configuration.ZoneType.REAL);
        AuthV4.setup(onAuthV4Setup);
    }

    /// <summary>Sets the platform's language to the game's.</summary>
    public static void InitLanguage() => Configuration.setGameLanguage(Options.GetLocalCode());

    void onAuthV4Setup(ResultAPI result, bool isAutoSignIn, string did, IReadOnlyList<AuthV4.ProviderType> providers)
    {
        bool hasDeviceId = long.TryParse(did, out long deviceId);
        if (!hasDeviceId || !result.isSuccess)
        {
            string reason = hasDeviceId ? Make_VexaErrorMessage(result.errorCode) : CTextData.GetText("VEXA_ERROR_INITIALIZATION");
            Windows?.ShowMessagePopup(reason, onConfirmCallback: Init); // the game can't start without the platform
            return;
        }
        Configuration.setServerId("GLOBAL-2");
        InitLanguage();
        Login.did = deviceId;
        m_ProviderTypeList = providers;
        Promotion.setEngagementListener(static (_, _, _, eventData) =>
        {
            if (eventData is not null) Logger.log(eventData.ToJsonString());
        });
        m_bIsInit = true;
        CheckVexaMaintenance();
        UI_Login.Instance?.SetDeviceLoginUI();
    }

    public void CheckVexaMaintenance()
    {
        if (!m_bIsInit) return;
        m_bCheckingVexaMaintenance = true;
        AuthV4.checkMaintenance(isShow: false,
            (_, notices) => (m_AuthV4MaintenanceInfoList, m_bCheckingVexaMaintenance) = (notices, false));
    }

    /// <summary>Fetches the banners of the lobby.</summary>
    public static void InitVexaBannerData() => Promotion.getBannerInfo(static (result, banners) =>
    {
        if (result.isSuccess) BannerManager.Instance.SetBanners(banners);
    });

    /// <summary>Lets the platform tell banned players that they are banned.</summary>
    public static void CheckBlackList() => AuthV4.checkBlacklist();

    /// <summary>Signs the player in without asking.</summary>
    public void CheckAutoLogin()
    {
        UI_Login.Instance?.SetTouchBlock(true);
        m_bIsFirstLoading = true;
        AuthV4.Helper.signIn(onAuthV4SignIn);
    }

    void onAuthV4SignIn(ResultAPI result, AuthV4.PlayerInfo? playerInfo)
    {
        Logger.log($"{result}");
        if (result.code == ResultAPI.Code.AuthV4ConflictPlayer)
        {
            AuthV4.Helper.showConflict(onAuthV4Helper);
        }
        else if (result.isSuccess && playerInfo is not null)
        {
            ProcessLogin(playerInfo);
        }
        else
        {
            UI_Login.Instance?.SetAutoLogin(false);
            SignIn();
        }
    }

    /// <summary>Handles the choice between two accounts that claim the device. The question returns until the player has chosen.</summary>
    void onAuthV4Helper(ResultAPI result, AuthV4.PlayerInfo? playerInfo)
    {
        bool isResolved = result.code is ResultAPI.Code.AuthV4PlayerResolved or ResultAPI.Code.AuthV4PlayerChange;
        if (isResolved && playerInfo is not null) ProcessLogin(playerInfo);
        else AuthV4.Helper.signIn(onAuthV4SignIn);
    }

    /// <summary>Asks the player to sign in.</summary>
    public void SignIn()
    {
        UI_Login.Instance?.SetTouchBlock(true);
        AuthV4.showSignIn(onAuthV4ShowSignIn);
    }

    void onAuthV4ShowSignIn(ResultAPI result, AuthV4.PlayerInfo? playerInfo)
    {
        Logger.log($"{result}");
        if (result.isSuccess && playerInfo is not null) ProcessLogin(playerInfo);
        else UI_Login.Instance?.SetDeviceLoginStep(eLOGIN_STEP.EXPLICIT);
    }

    void ProcessLogin(AuthV4.PlayerInfo playerInfo)
    {
        Promotion.setEngagementReady(true);
        if (playerInfo.playerToken == "")
        {
            Windows?.ShowMessagePopup(CTextData.GetText("VEXA_ERROR_LOGIN"), onConfirmCallback: CEngine.Quit);
            return;
        }
        SetPlayer(playerInfo);
        UI_Login.Instance?.HideLoginButon();
        AuthenticatePlayer();
    }

    /// <summary>Authenticates the player with the game's web server, and then continues the login.</summary>
    public static void AuthenticatePlayer() =>
        Web.GAME_REQ_VEXA_AUTH(static () => UI_Login.Instance?.LoginToVexaAccount(), static () => UI_Login.Instance?.LoginFail());

    /// <summary>Makes this the current player.</summary>
    void SetPlayer(AuthV4.PlayerInfo playerInfo)
    {
        Login.SetID(playerInfo.playerId, playerInfo.providerInfoData, playerInfo.playerToken);
        Room.m_tMyPlayer.Name = Login.loginId;
        SetUserProfileImage(playerInfo);
    }

    public void Logout() => AuthV4.signOut(onAuthV4SignOut);

    /// <summary>Deletes the player's account. The player is logged out even if the device can't delete its data right now.</summary>
    public void DeletePlayer() => AuthV4.Helper.playerDelete(static (result, _) =>
    {
        Logger.log($"{result}");
        ReturnToLogin();
    });

    /// <summary>Logs the player out. If the platform refuses, the player stays logged in and can try again.</summary>
    static void onAuthV4SignOut(ResultAPI result)
    {
        Logger.log($"{result}");
        if (result.isSuccess) ReturnToLogin();
        else Windows?.ShowInstancePopup("VEXA_ERROR_LOGOUT");
    }

    static void ReturnToLogin() => SceneLogin.FadeToLogin(static () =>
    {
        Network.DisconnetServer();
        (Login.playerID, Login.teamName, Login.isVexaAuth) = (0, "", false);
    });

    public static string Make_VexaErrorMessage(ResultAPI.ErrorCode errorCode)
    {
        if (errorCode is ResultAPI.ErrorCode.CANCELED or ResultAPI.ErrorCode.RESPONSE_FAIL) return CTextData.GetText("PGS_LOGIN_FAIL");
        string key = errorCode.ToString();
        return CTextData.GetText(CTextData.HasTextKey(key) ? key : "WERR_CATCHED_EXCEPTION");
    }

    /// <summary>Whether this goal has been reached on this device.</summary>
    public static bool HasReached(eSINGULAR_EVENT goal) => Settings.Current.Has(goal.ToString());

    /// <summary>Reports a goal to the platform when it is reached for the first time on this device.</summary>
    public static void SendSingularEvent(eSINGULAR_EVENT goal)
    {
        if (HasReached(goal)) return;
        string name = goal.ToString();
        Analytics.sendEvent(name);
        Settings.Current.Set(name, name);
    }
}

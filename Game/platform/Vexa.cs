namespace Plumefrolic;

/// <summary>
/// The game's one way to the platform: signs the player in and out, proves it to the game's web server, and asks whether anything keeps
/// players away.
/// </summary>
public sealed partial class Vexa : SingletonMono<Vexa>
{
    /// <summary>Set once the player was signed in by itself; later the login button does it.</summary>
    public bool m_bIsFirstLoading { get; private set; }

    /// <summary>Whether the platform is ready.</summary>
    public bool m_bIsInit { get; private set; }

    /// <summary>The kinds of accounts elsewhere that the platform can link.</summary>
    public IReadOnlyList<AuthV4.ProviderType> m_ProviderTypeList { get; private set; } = [];

    /// <summary>What keeps players away, as the platform tells it.</summary>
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

    /// <summary>The platform speaks the player's language, too.</summary>
    public static void InitLanguage() => Configuration.setGameLanguage(Options.GetLocalCode());

    void onAuthV4Setup(ResultAPI result, bool isAutoSignIn, string did, IReadOnlyList<AuthV4.ProviderType> providers)
    {
        bool isKnown = long.TryParse(did, out long device);
        if (!isKnown || !result.isSuccess)
        {
            string reason = isKnown ? Make_VexaErrorMessage(result.errorCode) : CTextData.GetText("VEXA_ERROR_INITIALIZATION");
            Windows?.ShowMessagePopup(reason, onConfirmCallback: Init); // nothing begins without the platform
            return;
        }
        Configuration.setServerId("GLOBAL-2");
        InitLanguage();
        Login.did = device;
        m_ProviderTypeList = providers;
        Promotion.setEngagementListener(static (_, _, _, told) =>
        {
            if (told is not null) Logger.log(told.ToJsonString());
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

    /// <summary>The platform itself tells players who are no longer welcome.</summary>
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

    /// <summary>Two accounts claim the device: until the player has chosen one, the question comes back.</summary>
    void onAuthV4Helper(ResultAPI result, AuthV4.PlayerInfo? playerInfo)
    {
        bool isSettled = result.code is ResultAPI.Code.AuthV4PlayerResolved or ResultAPI.Code.AuthV4PlayerChange;
        if (isSettled && playerInfo is not null) ProcessLogin(playerInfo);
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
        ProvePlayer();
    }

    /// <summary>Lets the game's web server know the player, too; then the login goes on.</summary>
    public static void ProvePlayer() =>
        Web.GAME_REQ_VEXA_AUTH(static () => UI_Login.Instance?.LoginToVexaAccount(), static () => UI_Login.Instance?.LoginFail());

    /// <summary>From now on, this is who plays here.</summary>
    void SetPlayer(AuthV4.PlayerInfo playerInfo)
    {
        Login.SetID(playerInfo.playerId, playerInfo.providerInfoData, playerInfo.playerToken);
        Room.m_tMyPlayer.Name = Login.loginId;
        SetUserProfileImage(playerInfo);
    }

    public void Logout() => AuthV4.signOut(onAuthV4SignOut);

    /// <summary>A player whose account was deleted is nobody here any more, even if the device can't forget him just now.</summary>
    public void DeletePlayer() => AuthV4.Helper.playerDelete(static (result, _) =>
    {
        Logger.log($"{result}");
        Leave();
    });

    /// <summary>Who couldn't log out still plays, and may try again.</summary>
    static void onAuthV4SignOut(ResultAPI result)
    {
        Logger.log($"{result}");
        if (result.isSuccess) Leave();
        else Windows?.ShowInstancePopup("VEXA_ERROR_LOGOUT");
    }

    static void Leave() => SceneLogin.FadeBack(static () =>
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

    /// <summary>Whether somebody has come so far on this device.</summary>
    public static bool HasReached(eSINGULAR_EVENT goal) => Settings.Current.Has(goal.ToString());

    /// <summary>Tells the platform that the player has come so far for the first time on this device.</summary>
    public static void SendSingularEvent(eSINGULAR_EVENT reached)
    {
        if (HasReached(reached)) return;
        string name = reached.ToString();
        Analytics.sendEvent(name);
        Settings.Current.Set(name, name);
    }
}

namespace Plumefrolic;

/// <summary>
/// The game's one way to the platform: signs the player in, proves it to the game's web server, and keeps the pictures of players.
/// </summary>
public sealed class Vexa : SingletonMono<Vexa>
{
    const string EscapedSlash = "\\/";

    readonly Dictionary<long, string> m_ProfileImageDic = [];

    static LoginData Login => LoginData.Instance;

    /// <summary>Set once the player was signed in by itself; later the login button does it.</summary>
    public bool m_bIsFirstLoading { get; private set; }

    /// <summary>Whether the platform is ready.</summary>
    public bool m_bIsInit { get; private set; }

    public void Init() => AuthV4.setup(onAuthV4Setup);

    void onAuthV4Setup(ResultAPI result, bool isAutoSignIn, string did, IReadOnlyList<AuthV4.ProviderType> providers)
    {
        if (!long.TryParse(did, out long device))
        {
            UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("VEXA_ERROR_INITIALIZATION"), onConfirmCallback: Init);
            return;
        }
        Login.did = device;
        m_bIsInit = result.isSuccess;
        if (!result.isSuccess) UIWindowManager.Instance?.ShowMessagePopup(Make_VexaErrorMessage(result.errorCode));
        UI_Login.Instance?.SetDeviceLoginUI();
    }

    /// <summary>Signs the player in without asking.</summary>
    public void CheckAutoLogin()
    {
        UI_Login.Instance?.SetTouchBlock(true);
        m_bIsFirstLoading = true;
        AuthV4.Helper.signIn(onAuthV4SignIn);
    }

    void onAuthV4SignIn(ResultAPI result, AuthV4.PlayerInfo? playerInfo)
    {
        if (result.isSuccess && playerInfo is not null)
        {
            ProcessLogin(playerInfo);
            return;
        }
        UI_Login.Instance?.SetAutoLogin(false);
        SignIn();
    }

    /// <summary>Asks the player to sign in.</summary>
    public void SignIn()
    {
        UI_Login.Instance?.SetTouchBlock(true);
        AuthV4.showSignIn(onAuthV4ShowSignIn);
    }

    void onAuthV4ShowSignIn(ResultAPI result, AuthV4.PlayerInfo? playerInfo)
    {
        if (result.isSuccess && playerInfo is not null) ProcessLogin(playerInfo);
        else UI_Login.Instance?.SetDeviceLoginStep(eLOGIN_STEP.EXPLICIT);
    }

    void ProcessLogin(AuthV4.PlayerInfo playerInfo)
    {
        if (playerInfo.playerToken == "")
        {
            UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("VEXA_ERROR_LOGIN"), onConfirmCallback: Loop.RequestQuit);
            return;
        }
        Login.SetID(playerInfo.playerId, playerInfo.providerInfoData.Count > 0 ? 1 : 0, playerInfo.playerToken);
        Login.isGuestLogin = playerInfo.providerInfoData.Count == 0;
        Login.loginId = $"user{playerInfo.playerId}";
        RoomManager.Instance.m_tMyPlayer.Name = Login.loginId;
        SetUserProfileImage(playerInfo.playerId, playerInfo.playerImageUrl.Replace(EscapedSlash, "/"));
        UI_Login.Instance?.HideLoginButon();
        WebManager.Instance.GAME_REQ_VEXA_AUTH(Login.playerID, Login.did, playerInfo.playerToken);
    }

    public void Logout() => AuthV4.signOut(onAuthV4SignOut);

    void onAuthV4SignOut(ResultAPI result)
    {
        if (!result.isSuccess)
        {
            UIWindowManager.Instance?.ShowInstancePopup("VEXA_ERROR_LOGOUT");
            return;
        }
        SceneLogin.FadeBack(static () => (Login.playerID, Login.isVexaAuth) = (0, false));
    }

    public static string Make_VexaErrorMessage(ResultAPI.ErrorCode errorCode)
    {
        if (errorCode is ResultAPI.ErrorCode.CANCELED or ResultAPI.ErrorCode.RESPONSE_FAIL) return CTextData.GetText("PGS_LOGIN_FAIL");
        string key = errorCode.ToString();
        return CTextData.GetText(CTextData.HasTextKey(key) ? key : "WERR_CATCHED_EXCEPTION");
    }

    public string GetUserProfileImage(long vexaKey) => m_ProfileImageDic.GetValueOrDefault(vexaKey, "");

    public void SetUserProfileImage(long vexaKey, string profileImageURL)
    {
        if (vexaKey == Login.playerID) Login.SetProfileImageUrl(profileImageURL);
        m_ProfileImageDic[vexaKey] = profileImageURL;
    }
}

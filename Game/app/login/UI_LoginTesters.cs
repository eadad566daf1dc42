namespace Plumefrolic;

/// <summary>
/// Lets testers log in on another server, with another account, or without guides. It is only shown if the game was started for testers.
/// </summary>
public sealed class UI_LoginTesters : Component
{
    const int MinIdLength = 4, MaxIdLength = 29;

    /// <summary>The game's own server, one that runs alone on this machine, and any other.</summary>
    public UITabs m_ServerCheckToggleGroup;

    /// <summary>Only shown for any other server.</summary>
    public SceneObject m_Address;
    public Q4InputField m_inputIp;
    public Q4InputField m_inputPort;

    /// <summary>Who logs in; empty for the player of this device.</summary>
    public Q4InputField m_inputLoginId;

    public Toggle m_skipTutorialToggle;
    public Toggle m_debugLogOn;

    /// <summary>The address of the game's own server, while it is on another one.</summary>
    static string? ownServerUrl;

    protected override void OnCreated()
    {
        Object.Active = Cheat.IsAllowed;
        m_inputIp.Content = GetSetting(LoginDefine.IP_KEY, LoginDefine.TEST_SERVER_IP);
        m_inputPort.Content = GetSetting(LoginDefine.PORT_KEY, LoginDefine.ULMAR_PORT);
        m_inputLoginId.Content = GetSetting(LoginDefine.ID_KEY, "");
        m_skipTutorialToggle.SetQuietly(QuestManager.ShouldSkipGuides);
        m_debugLogOn.SetQuietly(vexa.Logger.IsEnabled);
        m_ServerCheckToggleGroup.Current = ownServerUrl is null ? 0 : WebDefine.CUR_URL == WebDefine.URL_ALPHA ? 1 : 2;
        SetServer(m_ServerCheckToggleGroup.Current);
    }

    static string GetSetting(string key, string defaultValue) =>
        Settings.Current.GetString(key) is { Length: > 0 } value ? value : defaultValue;

    public void SetServer(int server) => m_Address.Active = server == 2;

    public void ToggleSkipTutorial(bool shouldSkip) => QuestManager.ShouldSkipGuides = shouldSkip;

    public void DebugLogOn(bool isOn) => vexa.Logger.IsEnabled = isOn;

    string SelectedServerUrl => m_ServerCheckToggleGroup.Current switch
    {
        0 => ownServerUrl ?? WebDefine.CUR_URL,
        1 => WebDefine.URL_ALPHA,
        _ => $"http://{m_inputIp.Content.Trim()}:{m_inputPort.Content.Trim()}/",
    };

    /// <summary>Applies the input to the next login. Another account or another server requires a new sign-in.</summary>
    /// <returns>False if the input is invalid.</returns>
    public bool Apply()
    {
        if (!Object.Active) return true;
        string id = m_inputLoginId.Content.Trim();
        if (!Uri.TryCreate(SelectedServerUrl, UriKind.Absolute, out Uri? server)
            || id.Length is not (0 or >= MinIdLength and <= MaxIdLength))
        {
            UIWindowManager.Instance?.ShowInstancePopupText(
                $"Enter an address, and a name of {MinIdLength} to {MaxIdLength} letters or no name.");
            return false;
        }
        Settings.Current.Set(LoginDefine.IP_KEY, m_inputIp.Content.Trim());
        Settings.Current.Set(LoginDefine.PORT_KEY, m_inputPort.Content.Trim());
        bool wasTester = Settings.Current.GetString(LoginDefine.ID_KEY) != "";
        Settings.Current.Set(LoginDefine.ID_KEY, id);
        if (server.ToString() != WebDefine.CUR_URL)
        {
            ownServerUrl = m_ServerCheckToggleGroup.Current == 0 ? null : ownServerUrl ?? WebDefine.CUR_URL;
            WebDefine.InitAutoURL(server.ToString());
            Login.isVexaAuth = false;
        }
        if ((id != "" || wasTester) && PlatformAccount.GetOrCreateTesterId(id) is var player && player != Login.playerID)
            (Login.playerID, Login.isVexaAuth) = (player, false);
        return true;
    }
}

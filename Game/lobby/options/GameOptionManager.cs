namespace Plumefrolic;

/// <summary>
/// The player's options. They belong to the device, not to an account. Only options that the player has changed are stored, each under its
/// own key. For others, and for unreadable values, the default is used.
/// </summary>
public sealed partial class GameOptionManager : Singleton<GameOptionManager>
{
    /// <summary>The defaults. The game's sound was mixed for them.</summary>
    public const float DefaultMusicVolume = 0.3f, DefaultEffectsVolume = 0.6f, DefaultVoiceVolume = 1f;

    const string LanguageKey = "language";
    const string MeterUnit = "meterUnit";

    /// <summary>Kept here, because every text needs it.</summary>
    eLanguage language;

    static Settings Stored => Settings.Current;

    public eLanguage Language
    {
        get => language;
        set => Stored.Set(LanguageKey, (language = value).ToString());
    }

    /// <summary>The player's volumes, from 0 to 1.</summary>
    public float BgmVolume { get => Stored.GetFloat("bgmVolume", DefaultMusicVolume); set => Stored.Set("bgmVolume", value); }

    public float SeVolume { get => Stored.GetFloat("seVolume", DefaultEffectsVolume); set => Stored.Set("seVolume", value); }

    public float VoiceVolume { get => Stored.GetFloat("voiceVolume", DefaultVoiceVolume); set => Stored.Set("voiceVolume", value); }

    /// <summary>Whether distances are shown in metres instead of yards. The default depends on the language.</summary>
    public bool EnableUnitMeter
    {
        get => !Units.UsingYardForDistance;
        set
        {
            bool changed = value != EnableUnitMeter;
            SetBoolean(MeterUnit, value);
            Units.SetOptionDirty(!value);
            if (changed) UIWindowManager.Instance?.RefreshRender(false);
        }
    }

    protected override void OnInstance()
    {
        eLanguage spoken = GetAutoLanageBySystemLanguage();
        language = GetEnum(LanguageKey, CTextData.HasLanguage(spoken) ? spoken : eLanguage.eng);
        voiceLanguage = GetEnum(VoiceLanguageKey, GetAutoVoiceLanageBySystemLanguage());
        if (Stored.Has(MeterUnit)) Units.SetOptionDirty(!GetBoolean(MeterUnit, usual: false));
        else Units.SetOption(Stored.Has(LanguageKey) ? language : spoken);
    }

    /// <summary>Either updates all windows to the new language, or returns to the login and restarts the game.</summary>
    public void ChangeLanguage(eLanguage chosen, bool isCloseMenu)
    {
        if (chosen == language) return;
        Language = chosen;
        if (isCloseMenu) SceneLogin.FadeToLogin();
        else UIWindowManager.Instance?.RefreshRender(true);
    }

    static bool GetBoolean(string key, bool usual) => bool.TryParse(Stored.GetString(key), out bool on) ? on : usual;

    static void SetBoolean(string key, bool value) => Stored.Set(key, value.ToString());

    static T GetEnum<T>(string key, T usual) where T : struct, Enum =>
        Enum.TryParse(Stored.GetString(key), ignoreCase: true, out T value) && Enum.IsDefined(value) ? value : usual;
}

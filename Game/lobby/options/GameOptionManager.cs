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
    const string MeterUnitKey = "meterUnit";

    /// <summary>Kept here, because every text needs it.</summary>
    eLanguage language;

    static Settings StoredSettings => Settings.Current;

    public eLanguage Language
    {
        get => language;
        set => StoredSettings.Set(LanguageKey, (language = value).ToString());
    }

    /// <summary>The player's volumes, from 0 to 1.</summary>
    public float BgmVolume
    {
        get => StoredSettings.GetFloat("bgmVolume", DefaultMusicVolume);
        set => StoredSettings.Set("bgmVolume", value);
    }

    public float SeVolume
    {
        get => StoredSettings.GetFloat("seVolume", DefaultEffectsVolume);
        set => StoredSettings.Set("seVolume", value);
    }

    public float VoiceVolume
    {
        get => StoredSettings.GetFloat("voiceVolume", DefaultVoiceVolume);
        set => StoredSettings.Set("voiceVolume", value);
    }

    /// <summary>Whether distances are shown in metres instead of yards. The default depends on the language.</summary>
    public bool EnableUnitMeter
    {
        get => !DistanceUnits.UsingYardForDistance;
        set
        {
            bool hasChanged = value != EnableUnitMeter;
            SetBoolean(MeterUnitKey, value);
            DistanceUnits.SetOptionDirty(!value);
            if (hasChanged) UIWindowManager.Instance?.RefreshRender(false);
        }
    }

    protected override void OnInstance()
    {
        eLanguage systemLanguage = GetAutoLanageBySystemLanguage();
        language = GetEnum(LanguageKey, CTextData.HasLanguage(systemLanguage) ? systemLanguage : eLanguage.eng);
        voiceLanguage = GetEnum(VoiceLanguageKey, GetAutoVoiceLanageBySystemLanguage());
        if (StoredSettings.Has(MeterUnitKey)) DistanceUnits.SetOptionDirty(!GetBoolean(MeterUnitKey, defaultValue: false));
        else DistanceUnits.SetOption(StoredSettings.Has(LanguageKey) ? language : systemLanguage);
    }

    /// <summary>Either updates all windows to the new language, or returns to the login and restarts the game.</summary>
    public void ChangeLanguage(eLanguage newLanguage, bool isCloseMenu)
    {
        if (newLanguage == language) return;
        Language = newLanguage;
        if (isCloseMenu) SceneLogin.FadeToLogin();
        else UIWindowManager.Instance?.RefreshRender(true);
    }

    static bool GetBoolean(string key, bool defaultValue) =>
        bool.TryParse(StoredSettings.GetString(key), out bool value) ? value : defaultValue;

    static void SetBoolean(string key, bool value) => StoredSettings.Set(key, value.ToString());

    static T GetEnum<T>(string key, T defaultValue) where T : struct, Enum =>
        Enum.TryParse(StoredSettings.GetString(key), ignoreCase: true, out T value) && Enum.IsDefined(value) ? value : defaultValue;
}

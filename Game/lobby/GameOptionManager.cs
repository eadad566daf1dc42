namespace Plumefrolic;

/// <summary>The player's options, kept in the settings.</summary>
public sealed class GameOptionManager : Singleton<GameOptionManager>
{
    const string MeterUnit = "meterUnit";

    public enum eLanguage
    {
        kor,
        eng,
        frn,
        ger,
        zhcn,
        zhtw,
        jpn,
        tha,
        es,
        it,
        ina,
        ru,
    }

    public enum eVoiceLanguage
    {
        kor,
        jpn,
        max,
    }

    public eLanguage language = eLanguage.eng;
    public CLUBEFFECTSHOWTYPE clubEffectShowType;
    public SHADOWTYPE playerShadowType = SHADOWTYPE.REALTIME;

    /// <summary>The player's volumes, from 0 to 1.</summary>
    public float BgmVolume { get => Settings.Current.GetFloat("bgmVolume", 0.3f); set => Settings.Current.Set("bgmVolume", value); }

    public float SeVolume { get => Settings.Current.GetFloat("seVolume", 0.6f); set => Settings.Current.Set("seVolume", value); }

    public float VoiceVolume { get => Settings.Current.GetFloat("voiceVolume", 1f); set => Settings.Current.Set("voiceVolume", value); }

    public eVoiceLanguage VoiceLanguage
    {
        get => Settings.Current.GetString("voiceLanguage") == nameof(eVoiceLanguage.jpn) ? eVoiceLanguage.jpn : eVoiceLanguage.kor;
        set => Settings.Current.Set("voiceLanguage", value.ToString());
    }

    /// <summary>Whether distances are labelled in metres and not in yards. Until the player decides, the language does.</summary>
    public bool EnableUnitMeter
    {
        get => Settings.Current.GetString(MeterUnit) == bool.TrueString;
        set
        {
            bool changed = value != EnableUnitMeter;
            Settings.Current.Set(MeterUnit, value.ToString());
            if (changed) UIWindowManager.Instance?.RefreshRender(false);
        }
    }

    /// <summary>0 to 2: how much smaller than the window the world is drawn.</summary>
    public int ResolutionLevel
    {
        get => Math.Clamp(Settings.Current.GetInt("resolutionLevel"), 0, 2);
        set => Settings.Current.Set("resolutionLevel", Math.Clamp(value, 0, 2));
    }

    protected override void OnInstance()
    {
        CUnitManager units = CUnitManager.Instance;
        if (Settings.Current.Has(MeterUnit)) units.SetOptionDirty(!EnableUnitMeter);
        else
        {
            units.SetOption(language);
            Settings.Current.Set(MeterUnit, (!units.UsingYardForDistance).ToString());
        }
    }
}

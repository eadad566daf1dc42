namespace Plumefrolic;

/// <content>The graphics options.</content>
public sealed partial class GameOptionManager
{
    const string DefaultPreset = "DEFAULT";
    const int FullFrameRate = 60;
    const int HalfFrameRate = 30;

    GameOptionPresetData m_currentGameOptionPresetData = new();

    /// <summary>0 to 2: how much smaller than the window the world is drawn.</summary>
    public int ResolutionLevel
    {
        get => Math.Clamp(StoredSettings.GetInt("resolutionLevel", m_currentGameOptionPresetData.m_resolution), 0, 2);
        set => StoredSettings.Set("resolutionLevel", Math.Clamp(value, 0, 2));
    }

    /// <summary>Whether the resolution was chosen by the player or lowered for a slow device.</summary>
    public bool IsResolutionChosen => StoredSettings.Has("resolutionLevel") || ResolutionLevel > 0;

    /// <summary>Smoothed edges.</summary>
    public bool EnableFaxx
    {
        get => GetBoolean("enableFaxx", m_currentGameOptionPresetData.m_isFxaaEffect);
        set => SetBoolean("enableFaxx", value);
    }

    /// <summary>Depth of field: the distant background of a golfer is blurred.</summary>
    public bool EnableDof
    {
        get => GetBoolean("enableDof", m_currentGameOptionPresetData.m_isFieldEffect);
        set => SetBoolean("enableDof", value);
    }

    /// <summary>Reflections on water.</summary>
    public bool EnableWaterEffect
    {
        get => GetBoolean("enableWaterEffect", m_currentGameOptionPresetData.m_isWaterEffect);
        set => SetBoolean("enableWaterEffect", value);
    }

    /// <summary>Whether any of the three effects above is on.</summary>
    public bool EnablePostEffect => EnableFaxx || EnableDof || EnableWaterEffect;

    public bool EnableMaxFrameRate
    {
        get => GetBoolean("enableMaxFrameRate", m_currentGameOptionPresetData.m_isMaxFrameRate);
        set => SetBoolean("enableMaxFrameRate", value);
    }

    /// <summary>An animation before valuable boxes open.</summary>
    public bool EnableGachaEffect
    {
        get => GetBoolean("enableGachaEffect", m_currentGameOptionPresetData.m_IsGachaEffect);
        set => SetBoolean("enableGachaEffect", value);
    }

    public CLUBEFFECTSHOWTYPE ClubEffectShowType
    {
        get => GetEnum("clubEffectShowType", CLUBEFFECTSHOWTYPE.ON);
        set => StoredSettings.Set("clubEffectShowType", value.ToString());
    }

    public SHADOWTYPE PlayerShadowType
    {
        get => GetEnum("playerShadowType", SHADOWTYPE.REALTIME);
        set => StoredSettings.Set("playerShadowType", value.ToString());
    }

    public SHADOWTYPE BallShadowType
    {
        get => GetEnum("ballShadowType", SHADOWTYPE.REALTIME);
        set => StoredSettings.Set("ballShadowType", value.ToString());
    }

    /// <summary>Loads the device's defaults for all options that the player hasn't chosen, and applies them.</summary>
    public void SetOptimizationOption()
    {
        ParseGameOptionTable();
        ApplyGraphics();
    }

    void ParseGameOptionTable()
    {
        List<GameOptionData> devices = BinaryParser.StartLoadData<GameOptionData>("GAME_OPTION_TABLE_data");
        List<GameOptionPresetData> presets = BinaryParser.StartLoadData<GameOptionPresetData>("GAME_OPTION_PRESET_TABLE_data");
        string? presetId = devices.Find(static device => device.m_id == LoginData.GetDeviceModel())?.m_preset;
        m_currentGameOptionPresetData = presets.Find(preset => preset.m_id == presetId)
            ?? presets.Find(static preset => preset.m_id == DefaultPreset) ?? new GameOptionPresetData();
    }

    /// <summary>Applies the graphics options from the next frame on.</summary>
    public void ApplyGraphics()
    {
        ResolutionManager.Apply();
        PictureEffects.SmoothEdges = EnableFaxx;
        PictureEffects.DepthOfField = EnableDof;
        PictureEffects.WaterMirrors = EnableWaterEffect;
        Window.TargetFrameRate = EnableMaxFrameRate ? FullFrameRate : HalfFrameRate;
    }
}

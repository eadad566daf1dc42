namespace Plumefrolic;

/// <summary>The player's options: how loud the game is and how finely it draws. All hold at once.</summary>
public sealed class UIPopupOption : UIPopupBase
{
    public Slider bgmSlider;
    public Slider seSlider;
    public Slider voiceSlider;
    public Q4Text m_TextBgmVal;
    public Q4Text m_TextSeVal;
    public Q4Text m_TextVoiceVal;
    public Q4Toggle toggleResolutionGood;
    public Q4Toggle toggleResolutionAverage;
    public Q4Toggle toggleResolutionBad;
    public Q4Toggle toggleEnableUnitMeterOn;
    public Q4Toggle toggleEnableUnitMeterOff;

    static GameOptionManager Options => GameOptionManager.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Show(bgmSlider, m_TextBgmVal, Options.BgmVolume);
        Show(seSlider, m_TextSeVal, Options.SeVolume);
        Show(voiceSlider, m_TextVoiceVal, Options.VoiceVolume);
        Q4Toggle[] levels = [toggleResolutionGood, toggleResolutionAverage, toggleResolutionBad];
        for (int level = 0; level < levels.Length; level++) levels[level].SetQuietly(level == Options.ResolutionLevel);
        toggleEnableUnitMeterOn.SetQuietly(Options.EnableUnitMeter);
        toggleEnableUnitMeterOff.SetQuietly(!Options.EnableUnitMeter);
    }

    static void Show(Slider slider, Q4Text label, float value)
    {
        slider.SetQuietly(value);
        Write(label, value);
    }

    static void Write(Q4Text label, float value) => label.text = $"{(int)(value * 100f)}%";

    public void OnChangedValueBgm(float value)
    {
        Options.BgmVolume = value;
        SoundManager.Instance?.VolumeScaleFactorBGM = value;
        Write(m_TextBgmVal, value);
    }

    public void OnChangedValueSe(float value)
    {
        Options.SeVolume = value;
        SoundManager.Instance?.VolumeScaleFactorSE = value;
        Write(m_TextSeVal, value);
    }

    public void OnChangedValueVoice(float value)
    {
        Options.VoiceVolume = value;
        SoundManager.Instance?.VolumeScaleFactorVOICE = value;
        Write(m_TextVoiceVal, value);
    }

    public void OnClickResolutionGood(bool isOn) => Choose(isOn, 0);

    public void OnClickResolutionAverage(bool isOn) => Choose(isOn, 1);

    public void OnClickResolutionBad(bool isOn) => Choose(isOn, 2);

    static void Choose(bool isOn, int level)
    {
        if (isOn) ResolutionManager.SwitchResolution(level);
    }

    public void OnClickUnitMeterOn(bool isOn) => Options.EnableUnitMeter = isOn;

    public void OnClickClose() => OnClose();
}

namespace Plumefrolic;

/// <content>The volumes.</content>
public sealed partial class UIPopupOption
{
    public Slider bgmSlider;
    public Slider seSlider;
    public Slider voiceSlider;
    public Q4Text m_TextBgmVal;
    public Q4Text m_TextSeVal;
    public Q4Text m_TextVoiceVal;

    void ShowSound()
    {
        Show(bgmSlider, m_TextBgmVal, Options.BgmVolume);
        Show(seSlider, m_TextSeVal, Options.SeVolume);
        Show(voiceSlider, m_TextVoiceVal, Options.VoiceVolume);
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
}

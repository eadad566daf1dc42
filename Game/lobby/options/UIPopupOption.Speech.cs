namespace Plumefrolic;

/// <content>How golfers speak: as in the harbours, or as in the hills. The leader shows at once what it sounds like.</content>
public sealed partial class UIPopupOption
{
    public Q4Toggle m_Harbour;
    public Q4Toggle m_Hill;

    readonly Chatter sample = new();

    void ShowSpeech() => Show(m_Harbour, m_Hill, Options.VoiceLanguage == GameOptionManager.eVoiceLanguage.kor);

    public void OnClickHarbour(bool isOn)
    {
        Options.VoiceLanguage = isOn ? GameOptionManager.eVoiceLanguage.kor : GameOptionManager.eVoiceLanguage.jpn;
        AssetBundleDownloaderForVoice.Fetch(Options.VoiceLanguage);
        sample.Begin($"{Golfers.m_leaderCharacter}", "OPTION_SPEECH");
    }

    protected override void OnFrame() => sample.Update();
}

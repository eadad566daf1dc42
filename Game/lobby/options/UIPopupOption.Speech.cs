using static Plumefrolic.GameOptionManager;

namespace Plumefrolic;

/// <content>
/// How golfers speak: as in the harbours, or as in the hills. The leader shows at once what it sounds like. What has yet to arrive is asked
/// for, and counts as soon as it is here.
/// </content>
public sealed partial class UIPopupOption
{
    public Q4Toggle m_Harbour;
    public Q4Toggle m_Hill;

    readonly Chatter sample = new();

    /// <summary>The way of speaking that the player has chosen, though it may still be on its way.</summary>
    static eVoiceLanguage ChosenSpeech => AssetBundleDownloaderForVoice.Instance is { OnDownloadFinishCallback: not null } fetching
        ? fetching.DownloadingVoiceLanguage : Options.VoiceLanguage;

    void ShowSpeech() => Show(m_Harbour, m_Hill, ChosenSpeech == eVoiceLanguage.kor);

    public void OnClickHarbour(bool isOn)
    {
        eVoiceLanguage chosen = isOn ? eVoiceLanguage.kor : eVoiceLanguage.jpn;
        AssetBundleDownloaderForVoice.Forget(chosen);
        if (AssetBundleManager.GetVoicesBundleList(chosen).Count == 0)
        {
            Options.VoiceLanguage = chosen;
            sample.Begin($"{Golfers.m_leaderCharacter}", "OPTION_SPEECH");
        }
        else if (AssetBundleDownloader.Instance is not null)
        {
            UIWindowManager.Instance?.ShowInstancePopup("OPTION_VOICE_DOWNLOAD_WAIT");
            ShowSpeech();
        }
        else if (AssetBundleDownloaderForVoice.Instance is not null) FetchSpeech(chosen);
        else UIWindowManager.Instance?.ShowVoiceDownloadPopup(WindowType, chosen, () => FetchSpeech(chosen), KeepSpeech);
    }

    void KeepSpeech()
    {
        AssetBundleDownloaderForVoice.Forget(Options.VoiceLanguage);
        ShowSpeech();
    }

    static void FetchSpeech(eVoiceLanguage language) => AssetBundleDownloaderForVoice.Fetch(language, () => Options.VoiceLanguage = language);

    protected override void OnFrame() => sample.Update();
}

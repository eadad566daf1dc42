using static Plumefrolic.GameOptionManager;

namespace AssetBundles;

/// <content>Golfers speak in two ways. The first is whole, the second only replaces what sounds different.</content>
public sealed partial class AssetBundleManager
{
    const string SecondVoices = "_voice_jpn_";

    static bool IsSecondVoice(string bundle) => bundle.Contains(SecondVoices, StringComparison.Ordinal);

    /// <summary>Whether nobody here wants to have it: it belongs to a way of speaking that the player hasn't chosen.</summary>
    public static bool IsNeverHeard(string bundle) => IsSecondVoice(bundle) && Options.VoiceLanguage != eVoiceLanguage.jpn
        && GetVoiceDownloadState(eVoiceLanguage.jpn) != eVoiceDownloadState.downloading && !IsVersionCached(bundle);

    /// <summary>The bundles that a way of speaking still lacks.</summary>
    public static List<string> GetVoicesBundleList(eVoiceLanguage language) => language != eVoiceLanguage.jpn ? []
        : [.. AllAssetFiles.Select(static bundle => bundle.Name).Where(static name => IsSecondVoice(name) && !IsLoadedAssetBundle(name))];

    /// <summary>
    /// Notes whether the newest of each way of speaking is here. One that the player was still waiting for when the program ended is heard
    /// from now on.
    /// </summary>
    public static void NoteVoices()
    {
        for (eVoiceLanguage language = 0; language < eVoiceLanguage.max; language++)
        {
            eVoiceDownloadState before = GetVoiceDownloadState(language);
            bool isHere = GetVoicesBundleList(language).Count == 0;
            if (isHere && before == eVoiceDownloadState.downloading) Options.VoiceLanguage = language;
            if (isHere) SetVoiceDownloadState(language, eVoiceDownloadState.downloadComplete);
            else if (before == eVoiceDownloadState.downloadComplete) SetVoiceDownloadState(language, eVoiceDownloadState.none);
        }
    }
}

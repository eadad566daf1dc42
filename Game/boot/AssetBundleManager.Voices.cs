using static Plumefrolic.GameOptionManager;

namespace AssetBundles;

/// <content>Golfers have two voice packs. The first is complete; the second only replaces the recordings that differ.</content>
public sealed partial class AssetBundleManager
{
    const string JapaneseVoiceMark = "_voice_jpn_";

    static bool IsJapaneseVoice(string bundle) => bundle.Contains(JapaneseVoiceMark, StringComparison.Ordinal);

    /// <summary>Whether a bundle belongs to the voice pack that the player hasn't chosen.</summary>
    public static bool IsUnwantedVoice(string bundle) => IsJapaneseVoice(bundle) && Options.VoiceLanguage != eVoiceLanguage.jpn
        && GetVoiceDownloadState(eVoiceLanguage.jpn) != eVoiceDownloadState.downloading && !IsVersionCached(bundle);

    /// <summary>The missing bundles of a voice pack.</summary>
    public static List<string> GetVoicesBundleList(eVoiceLanguage language) => language != eVoiceLanguage.jpn ? []
        : [.. AllAssetFiles.Select(static bundle => bundle.Name).Where(static name => IsJapaneseVoice(name) && !IsLoadedAssetBundle(name))];

    /// <summary>
    /// Stores which voice packs are complete. If the program ended while the player was waiting for one, that one is activated now.
    /// </summary>
    public static void UpdateVoiceStates()
    {
        for (eVoiceLanguage language = 0; language < eVoiceLanguage.max; language++)
        {
            eVoiceDownloadState previousState = GetVoiceDownloadState(language);
            bool isComplete = GetVoicesBundleList(language).Count == 0;
            if (isComplete && previousState == eVoiceDownloadState.downloading) Options.VoiceLanguage = language;
            if (isComplete) SetVoiceDownloadState(language, eVoiceDownloadState.downloadComplete);
            else if (previousState == eVoiceDownloadState.downloadComplete) SetVoiceDownloadState(language, eVoiceDownloadState.none);
        }
    }
}

namespace AssetBundles;

/// <content>Golfers speak in two ways. The first is whole, the second only replaces what sounds different.</content>
public sealed partial class AssetBundleManager
{
    const string SecondVoices = "_voice_jpn_";

    static bool IsSecondVoice(string bundle) => bundle.Contains(SecondVoices, StringComparison.Ordinal);

    /// <summary>Whether a player who has chosen this way of speaking never hears it.</summary>
    public static bool IsNeverHeard(string bundle, GameOptionManager.eVoiceLanguage chosen) =>
        IsSecondVoice(bundle) && chosen != GameOptionManager.eVoiceLanguage.jpn;

    /// <summary>The bundles that a way of speaking still lacks.</summary>
    public static List<string> GetVoicesBundleList(GameOptionManager.eVoiceLanguage language) => language != GameOptionManager.eVoiceLanguage.jpn ? []
        : [.. AllAssetFiles.Select(static bundle => bundle.Name).Where(static name => IsSecondVoice(name) && !IsLoadedAssetBundle(name))];
}

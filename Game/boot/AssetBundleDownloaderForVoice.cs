using System.Collections;

namespace Plumefrolic;

/// <summary>Brings what a way of speaking lacks, while the game goes on. Whatever fails is tried again.</summary>
public sealed class AssetBundleDownloaderForVoice : SingletonMono<AssetBundleDownloaderForVoice>
{
    const float RetryPause = 5f;

    public Slider totalDownloadSlider;
    public Q4Text pecentageTxt;

    /// <summary>It lies among the windows, which outlive every scene.</summary>
    public AssetBundleDownloaderForVoice() => m_DontDestroy = false;

    public GameOptionManager.eVoiceLanguage DownloadingVoiceLanguage { get; private set; } = GameOptionManager.eVoiceLanguage.max;

    /// <summary>Most players have everything. While the patch screen is at work, it brings this, too.</summary>
    public static void Fetch(GameOptionManager.eVoiceLanguage language)
    {
        if (Instance is not null || AssetBundleDownloader.Instance is not null || AssetBundleManager.GetVoicesBundleList(language).Count == 0) return;
        UIRect home = UIWindowManager.Instance!.GetRoot(UIWindowBase.EnumUIWindowType.instantPopup);
        CEngine.ShowPrefabUI(home, "AssetBundleDownloaderForVoices", PathData.UI_PREFAB_PATH, setactive: true)!
            .Get<AssetBundleDownloaderForVoice>()!.DownloadingVoiceLanguage = language;
    }

    protected override void OnStarted() => StartRoutine(StartAssetbundleDownloadRoutine());

    IEnumerator StartAssetbundleDownloadRoutine()
    {
        while (AssetBundleManager.GetVoicesBundleList(DownloadingVoiceLanguage) is { Count: > 0 } missing)
        {
            yield return Downloading(missing);
            if (missing.Exists(AssetBundleManager.IsErrorMessage)) yield return Wait.RealSeconds(RetryPause);
        }
        Object.Destroy();
    }

    IEnumerator Downloading(List<string> bundles)
    {
        float total = bundles.Sum(static name => (float)AssetBundleManager.GetBundleSize(name)), done = 0f;
        foreach (string name in bundles)
        {
            AssetBundleManager.LoadAssetBundle(name);
            while (AssetBundleManager.GetDownloadInfo(name) is { } request)
            {
                Show((done + request.DownloadedBytes) / total);
                yield return null;
            }
            if (AssetBundleManager.IsErrorMessage(name)) yield break;
            done += AssetBundleManager.GetBundleSize(name);
        }
        Show(1f);
    }

    void Show(float share)
    {
        totalDownloadSlider.SetQuietly(share);
        pecentageTxt.text = share < 1f ? $"{share * 100f:0.0}%" : "100%";
    }
}

using System.Collections;
using static Plumefrolic.GameOptionManager;

namespace Plumefrolic;

/// <summary>Brings what a way of speaking lacks, while the game goes on. Whatever fails is tried again.</summary>
public sealed class AssetBundleDownloaderForVoice : SingletonMono<AssetBundleDownloaderForVoice>
{
    const float RetryPause = 5f;

    public Slider totalDownloadSlider;
    public Q4Text pecentageTxt;

    /// <summary>It lies among the windows, which outlive every scene.</summary>
    public AssetBundleDownloaderForVoice() => m_DontDestroy = false;

    public eVoiceLanguage DownloadingVoiceLanguage { get; private set; } = eVoiceLanguage.max;

    /// <summary>Called when all is here; null if nobody waits for it any more.</summary>
    public Action? OnDownloadFinishCallback { get; private set; }

    /// <summary>Begins to fetch, unless somebody else does already.</summary>
    public static void Fetch(eVoiceLanguage language, Action finished)
    {
        if (Instance is null)
        {
            UIRect home = UIWindowManager.Instance!.GetRoot(UIWindowBase.EnumUIWindowType.instantPopup);
            CEngine.ShowPrefabUI(home, "AssetBundleDownloaderForVoices", PathData.UI_PREFAB_PATH, setactive: true);
            Instance!.DownloadingVoiceLanguage = language;
        }
        Instance.OnDownloadFinishCallback = finished;
        SetVoiceDownloadState(language, eVoiceDownloadState.downloading);
    }

    /// <summary>The player has chosen again. What is on its way may arrive, but counts only if it is still what he wants.</summary>
    public static void Forget(eVoiceLanguage chosen)
    {
        Instance?.OnDownloadFinishCallback = null;
        for (eVoiceLanguage other = 0; other < eVoiceLanguage.max; other++)
            if (other != chosen && GetVoiceDownloadState(other) == eVoiceDownloadState.downloading)
                SetVoiceDownloadState(other, eVoiceDownloadState.none);
    }

    protected override void OnStarted() => StartRoutine(StartAssetbundleDownloadRoutine());

    IEnumerator StartAssetbundleDownloadRoutine()
    {
        while (AssetBundleManager.GetVoicesBundleList(DownloadingVoiceLanguage) is { Count: > 0 } missing)
        {
            yield return Downloading(missing);
            if (!missing.Exists(AssetBundleManager.IsErrorMessage)) continue;
            yield return Wait.RealSeconds(RetryPause);
            yield return DeliveryClient.Read(AssetBundleManager.Initialize(dataPatch: false),
                static newer => AssetBundleManager.AssetBundleManifestObject = newer); // it may have other words by now
        }
        SetVoiceDownloadState(DownloadingVoiceLanguage, eVoiceDownloadState.downloadComplete);
        OnDownloadFinishCallback?.Invoke();
        Object.Destroy();
    }

    IEnumerator Downloading(List<string> bundles)
    {
        float total = AssetBundleDownloader.GetBundleSize(bundles), done = 0f;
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
        pecentageTxt.text = AssetBundleDownloader.ShareText(share);
    }
}

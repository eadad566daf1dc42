using System.Collections;
using static Plumefrolic.GameOptionManager;

namespace Plumefrolic;

/// <summary>Downloads the missing parts of a voice pack while the game runs. Failed downloads are repeated.</summary>
public sealed class AssetBundleDownloaderForVoice : SingletonMono<AssetBundleDownloaderForVoice>
{
    const float RetryDelay = 5f;

    public Slider totalDownloadSlider;
    public Q4Text pecentageTxt;

    /// <summary>It lies among the windows, which outlive every scene.</summary>
    public AssetBundleDownloaderForVoice() => m_DontDestroy = false;

    public eVoiceLanguage DownloadingVoiceLanguage { get; private set; } = eVoiceLanguage.max;

    /// <summary>Called when the voice pack is complete; null if nothing waits for it any more.</summary>
    public Action? OnDownloadFinishCallback { get; private set; }

    /// <summary>Starts the download, unless it is already running.</summary>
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

    /// <summary>
    /// Called when the player has chosen another voice pack. A running download may finish, but only the current choice is activated.
    /// </summary>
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
            yield return Wait.RealSeconds(RetryDelay);
            yield return DeliveryClient.Read(AssetBundleManager.Initialize(dataPatch: false),
                static newer => AssetBundleManager.AssetBundleManifestObject = newer); // the list may have changed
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

    void Show(float fraction)
    {
        totalDownloadSlider.SetQuietly(fraction);
        pecentageTxt.text = AssetBundleDownloader.FormatPercent(fraction);
    }
}

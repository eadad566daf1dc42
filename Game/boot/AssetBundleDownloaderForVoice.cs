using System.Collections;
using static Plumefrolic.GameOptionManager;

namespace Plumefrolic;

/// <summary>Downloads the missing parts of a voice pack while the game runs. Failed downloads are repeated.</summary>
public sealed class AssetBundleDownloaderForVoice : SingletonMono<AssetBundleDownloaderForVoice>
{
    const float RetryDelay = 5f;

    public Slider totalDownloadSlider;
    public Q4Text pecentageTxt;

    /// <summary>Needs no protection from scene changes, because its parent, a layer of windows, outlives every scene.</summary>
    public AssetBundleDownloaderForVoice() => m_DontDestroy = false;

    public eVoiceLanguage DownloadingVoiceLanguage { get; private set; } = eVoiceLanguage.max;

    /// <summary>Called when the voice pack is complete; null if nothing waits for it any more.</summary>
    public Action? OnDownloadFinishCallback { get; private set; }

    /// <summary>Starts the download, unless it is already running.</summary>
    public static void Fetch(eVoiceLanguage language, Action onFinished)
    {
        if (Instance is null)
        {
            UIRect parent = Windows.GetRoot(UIWindowBase.EnumUIWindowType.instantPopup);
            CEngine.ShowPrefabUI(parent, "AssetBundleDownloaderForVoices", PathData.UI_PREFAB_PATH, setactive: true);
            Instance!.DownloadingVoiceLanguage = language;
        }
        Instance.OnDownloadFinishCallback = onFinished;
        SetVoiceDownloadState(language, eVoiceDownloadState.downloading);
    }

    /// <summary>
    /// Called when the player has chosen another voice pack. A running download may finish, but only the current choice is activated.
    /// </summary>
    public static void Forget(eVoiceLanguage chosenLanguage)
    {
        Instance?.OnDownloadFinishCallback = null;
        for (eVoiceLanguage otherLanguage = 0; otherLanguage < eVoiceLanguage.max; otherLanguage++)
            if (otherLanguage != chosenLanguage && GetVoiceDownloadState(otherLanguage) == eVoiceDownloadState.downloading)
                SetVoiceDownloadState(otherLanguage, eVoiceDownloadState.none);
    }

    protected override void OnStarted() => StartRoutine(StartAssetbundleDownloadRoutine());

    IEnumerator StartAssetbundleDownloadRoutine()
    {
        while (AssetBundleManager.GetVoicesBundleList(DownloadingVoiceLanguage) is { Count: > 0 } missing)
        {
            yield return Downloading(missing);
            if (!missing.Exists(AssetBundleManager.IsErrorMessage)) continue;
            yield return Wait.RealSeconds(RetryDelay);
            yield return DeliveryClient.WaitForResult(AssetBundleManager.Initialize(dataPatch: false),
                static newManifest => AssetBundleManager.AssetBundleManifestObject = newManifest); // the list may have changed
        }
        SetVoiceDownloadState(DownloadingVoiceLanguage, eVoiceDownloadState.downloadComplete);
        OnDownloadFinishCallback?.Invoke();
        Object.Destroy();
    }

    IEnumerator Downloading(List<string> bundles)
    {
        float totalBytes = AssetBundleDownloader.GetBundleSize(bundles), doneBytes = 0f;
        foreach (string name in bundles)
        {
            AssetBundleManager.LoadAssetBundle(name);
            while (AssetBundleManager.GetDownloadInfo(name) is { } request)
            {
                Show((doneBytes + request.DownloadedBytes) / totalBytes);
                yield return null;
            }
            if (AssetBundleManager.IsErrorMessage(name)) yield break;
            doneBytes += AssetBundleManager.GetBundleSize(name);
        }
        Show(1f);
    }

    void Show(float fraction)
    {
        totalDownloadSlider.SetQuietly(fraction);
        pecentageTxt.text = AssetBundleDownloader.FormatPercent(fraction);
    }
}

using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Downloads everything from the content server into a separate folder and shows testers the progress. The game doesn't use the files.
/// </summary>
public sealed class AssetDownloadTest : Component
{
    /// <summary>Seconds without data after which a bundle is skipped.</summary>
    const float limitWaitSecond = 10f;

    public Q4InputField m_Address;
    public Q4Text logTxt, logTxt_progress;

    /// <summary>The progress of the current bundle, and of all bundles.</summary>
    public Slider m_Bundle, m_Bundles;

    readonly BundleStore store = new(Path.Combine(AppFolders.Data, "Test"));
    Routine? run;

    [CheatMenu("Cheat/Download/Test")]
    static void Open() => Cheat.Switch(nameof(AssetDownloadTest));

    protected override void OnEnabled() => m_Address.Content = AssetBundleManager.BaseDownloadingURL;

    protected override void OnDestroyed() => store.Dispose();

    public void OnClickDownload()
    {
        run?.Stop();
        run = StartRoutine(Download(m_Address.Content));
    }

    public void OnClickClear()
    {
        store.Sweep([]);
        logTxt.text = "All downloads have been deleted.";
    }

    IEnumerator Download(string address)
    {
        IReadOnlyList<AssetBundle> bundles = [];
        logTxt.text = "";
        yield return DeliveryClient.Read(DeliveryClient.GetBytes(address + Utility.GetPlatformName()),
            list => bundles = AssetBundleManifest.Read(list).Bundles, exception => logTxt.text = exception.Message);
        for (int i = 0; i < bundles.Count; i++)
        {
            logTxt_progress.text = $"download progress ({i + 1}/{bundles.Count})";
            m_Bundles.SetQuietly((i + 1f) / bundles.Count);
            yield return Download(new BundleRequest(bundles[i], address + bundles[i].Name, store));
        }
        if (bundles.Count > 0) logTxt.text += "download complete!";
    }

    IEnumerator Download(BundleRequest request)
    {
        float waited = 0f;
        for (long before = 0; !request.IsDone && waited < limitWaitSecond; before = request.DownloadedBytes)
        {
            m_Bundle.SetQuietly(request.Progress);
            yield return null;
            waited = request.DownloadedBytes == before ? waited + Clock.RealDelta : 0f;
        }
        string? trouble = request.IsDone ? request.Error : "download time over";
        if (trouble is not null) logTxt.text += $"{request.Bundle.Name}: {trouble}\n";
    }

    public void OnClickClose() => Object.Active = false;
}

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
    Routine? downloadRoutine;

    [CheatMenu("Cheat/Download/Test")]
    static void Open() => Cheat.Toggle(nameof(AssetDownloadTest));

    protected override void OnEnabled() => m_Address.Content = AssetBundleManager.BaseDownloadingURL;

    protected override void OnDestroyed() => store.Dispose();

    public void OnClickDownload()
    {
        downloadRoutine?.Stop();
        downloadRoutine = StartRoutine(Download(m_Address.Content));
    }

    public void OnClickClear()
    {
        store.DeleteUnneeded([]);
        logTxt.text = "All downloads have been deleted.";
    }

    IEnumerator Download(string address)
    {
        IReadOnlyList<AssetBundle> bundles = [];
        logTxt.text = "";
        yield return DeliveryClient.WaitForResult(DeliveryClient.GetBytes(address + Utility.GetPlatformName()),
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
        float silentTime = 0f;
        for (long previousBytes = 0; !request.IsDone && silentTime < limitWaitSecond; previousBytes = request.DownloadedBytes)
        {
            m_Bundle.SetQuietly(request.Progress);
            yield return null;
            silentTime = request.DownloadedBytes == previousBytes ? silentTime + Clock.RealDelta : 0f;
        }
        string? error = request.IsDone ? request.Error : "download time over";
        if (error is not null) logTxt.text += $"{request.Bundle.Name}: {error}\n";
    }

    public void OnClickClose() => Object.Active = false;
}

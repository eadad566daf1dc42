using System.Collections;

namespace AssetBundles;

/// <summary>
/// Checks whether the delivery network has newer tables than the running game. Player and server must use the same rules, so the game then
/// has to restart and update.
/// </summary>
public sealed class AssetBundleRealTimeChecker : Singleton<AssetBundleRealTimeChecker>
{
    DateTime m_CDNCheckTime;
    VersionCheckTimeTable? CheckTime;

    /// <summary>The minutes between two checks.</summary>
    public sealed class VersionCheckTimeTable
    {
        [ExcelKey("CHECK")] public int check;
    }

    public void Parse() => CheckTime = BinaryParser.StartLoadData<VersionCheckTimeTable>("VERSION_CHECK_TIME_data").FirstOrDefault();

    /// <summary>Whether the last check was long enough ago.</summary>
    public bool IsCDNCheck() => ServerClock.GetPastTime(m_CDNCheckTime).TotalMinutes >= (CheckTime?.check ?? 0);

    /// <param name="onComplete">Receives whether the game can continue unchanged. A network that doesn't answer doesn't stop the
    /// game.</param>
    public void CheckCDNAfterLogin(Action<bool>? onComplete = null)
    {
        bool shouldCheck = AssetBundleManager.DataPatchURL != "" && CGlobalData.Instance.globalDataValue is { DataPatch_Check: true };
        if (shouldCheck) CEngine.Instance?.StartRoutine(CheckAssetbundleDownloadAfterLogin(onComplete));
        else onComplete?.Invoke(true);
    }

    IEnumerator CheckAssetbundleDownloadAfterLogin(Action<bool>? onComplete)
    {
        bool isCurrent = true;
        yield return DeliveryClient.WaitForResult(DeliveryClient.GetText(AssetBundleDownloader.ScriptInfoUrl),
            text => isCurrent = IsCurrent(text),
            ReportFailure);
        m_CDNCheckTime = ServerClock.GetCurrentTime();
        while (!isCurrent && GameEngine.IsInGameState()) yield return null; // the answer was slow, and rounds aren't interrupted
        string notice = CTextData.GetText("PATCH_CDN_DOWNLOAD_AND"), button = CTextData.GetText("PATCH_TEXT_2");
        if (!isCurrent) UIWindowManager.Instance?.ShowMessagePopup(notice, button, CEngine.RestartApp);
        onComplete?.Invoke(isCurrent);
    }

    /// <summary>Shows a network error for the support team. A file that arrived but can't be read isn't a network error.</summary>
    static void ReportFailure(Exception exception)
    {
        if (exception is HttpRequestException or OperationCanceledException)
            UIWindowManager.Instance?.ShowInstancePopupText($"{exception.Message} / {AssetBundleDownloader.ScriptInfoUrl}");
    }

    /// <summary>An empty text means that the server has no content of its own.</summary>
    static bool IsCurrent(string text)
    {
        if (text == "") return true;
        string newestTablesUrl = ScriptInfo.Read(text, AssetBundleManager.GetBuildRevision()).FindDataLink(WebDefine.cur_type);
        return newestTablesUrl == "" || AssetBundleManager.GetRevision(newestTablesUrl) == AssetBundleManager.TablesRevision;
    }
}

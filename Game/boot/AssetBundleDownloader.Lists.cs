using System.Collections;
using System.Text.Json;

namespace Plumefrolic;

/// <content>The small files that control an update.</content>
public sealed partial class AssetBundleDownloader
{
    readonly List<string> playableDownloadList = [];

    /// <summary>The bundles of all courses, in the order in which they are fetched.</summary>
    readonly List<string> courseDownloadList = [];

    HashSet<string> ignoredBundles = [];

    /// <summary>If a file can't be downloaded or read, the update attempt fails.</summary>
    IEnumerator Fetch<T>(Task<T> transfer, Action<T> onReceived) =>
        DeliveryClient.WaitForResult(transfer, onReceived, _ => isDownloadError = true);

    static string GetListUrl(string file) => $"{CDN_PATCH_URL}{Utility.GetPlatformName()}/{AssetBundleManager.Revision}/{file}";

    /// <summary>An empty text means that the server has no content of its own.</summary>
    void ParseManageFileInfoXml(string text)
    {
        if (text == "") return;
        var info = ScriptInfo.Read(text, AssetBundleManager.GetBuildRevision());
        if (Uri.TryCreate(info.WebServer, UriKind.Absolute, out Uri? server)) WebDefine.InitAutoURL(server.ToString());
        UpdateVersionInfo();
        dataLink = info.FindDataLink(WebDefine.cur_type) is { Length: > 0 } tablesUrl ? tablesUrl : DefaultLink;
        assetLink = info.AssetLink is { Length: > 0 } assetsUrl ? assetsUrl : DefaultLink;
    }

    /// <summary>An empty text is an empty list.</summary>
    static Dictionary<string, T> ImportPreDownloadingServerData<T>(string text) =>
        text == "" ? [] : JsonSerializer.Deserialize<Dictionary<string, T>>(text) ?? throw new InvalidDataException("There is no list.");

    void ParseManageFileInfoPreDownload(string text)
    {
        playableDownloadList.Clear();
        playableDownloadList.AddRange(ImportPreDownloadingServerData<string>(text).Values);
    }

    void ParseManageFileInfoCourseDownloadInfo(string text)
    {
        courseDownloadList.Clear();
        courseDownloadList.AddRange(ImportPreDownloadingServerData<List<string>>(text).Values.SelectMany(static bundles => bundles));
    }

    void ParseManageFileInfoDownloadIgnoreAssetBundleInfo(string text) =>
        ignoredBundles = [.. ImportPreDownloadingServerData<string>(text).Keys];
}

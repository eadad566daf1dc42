using System.Collections;
using System.Globalization;
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;

namespace Plumefrolic;

/// <content>The small files that steer a patch.</content>
public sealed partial class AssetBundleDownloader
{
    /// <summary>By course, in the order in which they are fetched.</summary>
    readonly Dictionary<string, CourseDownloadInfo> RestCourseDownloadInfoContainer = [];

    readonly List<string> playableDownloadList = [];
    HashSet<string> ignored = [];

    /// <summary>What can't be had or read fails the pass.</summary>
    IEnumerator Fetch<T>(Task<T> transfer, Action<T> read) => DeliveryClient.Read(transfer, read, () => isDownloadError = true);

    static string ListUrl(string file) => $"{CDN_PATCH_URL}{Utility.GetPlatformName()}/{AssetBundleManager.Revision}/{file}";

    void ParseManageFileInfoXml(string text)
    {
        var info = ScriptInfo.Read(text, AssetBundleManager.GetBuildRevision());
        if (Uri.TryCreate(info.WebServer, UriKind.Absolute, out Uri? server)) WebDefine.InitAutoURL(server.ToString());
        dataLink = info.DataLink(WebDefine.cur_type) is { Length: > 0 } tables ? tables : DefaultLink;
        assetLink = info.AssetLink is { Length: > 0 } others ? others : DefaultLink;
    }

    static void ParseResourceFileInfoXml(string text)
    {
        AssetBundleManager.ClearBundleSize();
        using var reader = XmlReader.Create(new StringReader(text));
        foreach (XElement item in XDocument.Load(reader).Elements("db").Elements("Asset").Elements("Item"))
            if ((string?)item.Attribute("FileName") is { Length: > 0 } name
                && ulong.TryParse((string?)item.Attribute("FileSize"), NumberStyles.None, CultureInfo.InvariantCulture, out ulong size))
                AssetBundleManager.AddBundleSize(name, size);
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
        RestCourseDownloadInfoContainer.Clear();
        foreach ((string course, List<string> bundles) in ImportPreDownloadingServerData<List<string>>(text))
            RestCourseDownloadInfoContainer[course] = new CourseDownloadInfo(bundles);
    }

    void ParseManageFileInfoDownloadIgnoreAssetBundleInfo(string text) => ignored = [.. ImportPreDownloadingServerData<string>(text).Keys];
}

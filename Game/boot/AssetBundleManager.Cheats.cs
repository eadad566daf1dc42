namespace AssetBundles;

/// <content>Tells testers which content a game plays with.</content>
public sealed partial class AssetBundleManager
{
    static AssetBundleResourcesInfos LoadedBundles => new()
    {
        DataList = [.. m_LoadedAssetBundles.Values.OrderBy(static bundle => bundle.Name, StringComparer.Ordinal)
            .Select(static bundle => new AssetBundleResourcesInfo
            {
                m_fileName = bundle.Name, m_fileSize = bundle.Size, m_Hash = bundle.Hash,
                m_URL = manifestBundles.ContainsKey(bundle.Name) ? BaseDownloadingURL + bundle.Name : "",
            })],
    };

    [CheatMenu("Cheat/Bundles/List", Help = "The XML file to write")]
    static void List(string file) => LoadedBundles.Save(file);

    [CheatMenu("Cheat/Bundles/Compare", Help = "The XML file of another game")]
    static void Compare(string file)
    {
        var other = AssetBundleResourcesInfos.LoadPath(file);
        foreach (AssetBundleResourcesInfo bundle in LoadedBundles.DataList)
            if (other.GetProperty(bundle.m_fileName)?.m_Hash != bundle.m_Hash) Log.Info($"{bundle.m_fileName} is different.");
    }
}

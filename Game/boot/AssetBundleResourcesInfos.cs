using System.Xml.Serialization;

namespace AssetBundles;

/// <summary>The bundles of a build, as an XML file for testers to compare.</summary>
public sealed class AssetBundleResourcesInfos
{
    readonly OrderedDictionary<string, AssetBundleResourcesInfo> TableDic = [];

    /// <summary>The entries of the file. If two bundles have the same name, the first one counts.</summary>
    public AssetBundleResourcesInfo[] DataList
    {
        get => [.. TableDic.Values];
        init
        {
            foreach (AssetBundleResourcesInfo info in value) TableDic.TryAdd(info.m_fileName, info);
        }
    }

    public AssetBundleResourcesInfo? GetProperty(string name) => TableDic.GetValueOrDefault(name);

    /// <exception cref="InvalidOperationException">The file has another format.</exception>
    public static AssetBundleResourcesInfos LoadPath(string file)
    {
        using var reader = System.Xml.XmlReader.Create(file);
        return (AssetBundleResourcesInfos)new XmlSerializer(typeof(AssetBundleResourcesInfos)).Deserialize(reader)!;
    }

    public void Save(string xmlfilePath)
    {
        using var writer = new StreamWriter(xmlfilePath);
        new XmlSerializer(typeof(AssetBundleResourcesInfos)).Serialize(writer, this, new XmlSerializerNamespaces([new("", "")]));
    }
}

/// <summary>One bundle of a build.</summary>
public sealed class AssetBundleResourcesInfo
{
    public string m_fileName = "";
    public long m_fileSize;

    /// <summary>The hash of the bundle's content.</summary>
    public string m_Hash = "";

    /// <summary>Its download address; empty for a bundle that came with the game.</summary>
    public string m_URL = "";
}

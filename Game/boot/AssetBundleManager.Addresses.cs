namespace AssetBundles;

/// <content>Names and addresses.</content>
public sealed partial class AssetBundleManager
{
    const string BundleMark = "bundle";
    const string RevisionMark = "rev";

    /// <summary>Ends in a slash.</summary>
    public static string BaseDownloadingURL { get; private set; } = "";

    /// <summary>The address of the newest tables; empty if there is no delivery network.</summary>
    public static string DataPatchURL { get; private set; } = "";

    /// <summary>The revision of the tables that the game currently uses.</summary>
    public static string TablesRevision { get; set; } = GetBuildRevision();

    public static string Revision => GetRevision(BaseDownloadingURL);

    public static string GetBuildRevision() => DeliveryPaths.Revision;

    /// <summary>
    /// The part of an address that names the revision; by default that of this build. The host is skipped, because its name could contain
    /// the mark, too.
    /// </summary>
    public static string GetRevision(string url) =>
        url.Split("://")[^1].Split('/').Skip(1).FirstOrDefault(static part => part.Contains(RevisionMark, StringComparison.Ordinal))
            ?? GetBuildRevision();

    /// <param name="dataPath">Whether the address is for the tables instead of all other bundles.</param>
    public static void SetDevelopmentAssetBundleServerDirty(bool dataPath, string url)
    {
        if (dataPath) DataPatchURL = url;
        string address = url + Utility.GetPlatformName() + (dataPath ? DeliveryPaths.TablesSuffix : "") + "/";
        if (address != BaseDownloadingURL) AssetBundleManifestObject = new([]); // the content of the new address isn't known yet
        BaseDownloadingURL = address;
    }

    /// <summary>The bundle of an asset: it is named like the folder that ends in "bundle". Empty if there is none.</summary>
    public static string GetAssetBundleName(string fullPath)
    {
        string folder = fullPath[..Math.Max(fullPath.LastIndexOf('/'), 0)];
        int mark = folder.LastIndexOf(BundleMark, StringComparison.OrdinalIgnoreCase);
        return mark < 0 ? "" : folder[..(mark + BundleMark.Length)].Replace('/', '_').ToLowerInvariant();
    }
}

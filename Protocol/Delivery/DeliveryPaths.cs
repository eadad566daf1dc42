namespace AssetBundles;

/// <summary>The names of files and folders on the delivery network.</summary>
public static class DeliveryPaths
{
    /// <summary>
    /// Versions of the game with the same revision can read each other's content. Increase the number for an incompatible change.
    /// </summary>
    public const string Revision = "rev5";

    public const string PatchInfo = "PatchInfo/";
    public const string Bundles = "AssetBundles/";
    public const string ScriptInfo = "ScriptInfo.xml";

    /// <summary>The sizes of the bundles for older versions of the game, which don't read them from the manifest.</summary>
    public const string Sizes = "ResourcePatchInfo.xml";
    public const string PlayableList = "pre_downloading.json.txt";
    public const string CourseList = "course_download_info.json.txt";
    public const string IgnoreList = "download_ignore_asset_bundle.json.txt";

    /// <summary>The list of closed servers. Operators upload this file and the next one during maintenance.</summary>
    public const string Inspection = "InspectionAction.json.txt";

    public const string InspectionProgress = "InspectionProgress.json.txt";

    /// <summary>The suffix of the folder that contains only the tables.</summary>
    public const string TablesSuffix = "_patch";

    /// <summary>Applies to the games of all servers.</summary>
    public const string AllServers = "ALL_SERVER";
}

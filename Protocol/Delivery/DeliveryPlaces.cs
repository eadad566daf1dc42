namespace AssetBundles;

/// <summary>Where the delivery network keeps what games look for.</summary>
public static class DeliveryPlaces
{
    /// <summary>Builds of one revision can read each other's content. Raise the number when they no longer can.</summary>
    public const string Revision = "rev4";

    public const string PatchInfo = "PatchInfo/";
    public const string Bundles = "AssetBundles/";
    public const string ScriptInfo = "ScriptInfo.xml";

    /// <summary>Older games of this revision read the bundles' sizes here, which the manifest holds too.</summary>
    public const string Sizes = "ResourcePatchInfo.xml";
    public const string PlayableList = "pre_downloading.json.txt";
    public const string CourseList = "course_download_info.json.txt";
    public const string IgnoreList = "download_ignore_asset_bundle.json.txt";

    /// <summary>Which worlds are closed. Operators lay these two beside the content while they are at work.</summary>
    public const string Inspection = "InspectionAction.json.txt";

    public const string InspectionProgress = "InspectionProgress.json.txt";

    /// <summary>Ends the name of the folder that holds the tables alone.</summary>
    public const string TablesSuffix = "_patch";

    /// <summary>Marks what is meant for the games of every server.</summary>
    public const string AllServers = "ALL_SERVER";
}

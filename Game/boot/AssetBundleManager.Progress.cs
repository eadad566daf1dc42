namespace AssetBundles;

/// <content>How much is here already: the sizes, the step that the device has reached, and the courses that are complete.</content>
public sealed partial class AssetBundleManager
{
    const string downloadStepKey = "downloadStepKey";

    static readonly Dictionary<string, ulong> bundleSizeDictionary = [];

    /// <summary>Hears of each course whose bundles have all arrived.</summary>
    public static event Action<string>? OnDownloadedCompleteCourse;

    /// <summary>Hears of each bundle that a course was waiting for.</summary>
    public static event Action<string>? OnDownloadedCompleteCourseItem;

    public static event Action<eDownloadStep>? OnChangedAssetBundleDownloadStep;

    public static eDownloadStep AssetBundleDownloadStep
    {
        get => Enum.TryParse(Settings.Current.GetString(downloadStepKey), out eDownloadStep step) ? step : eDownloadStep.none;
        set
        {
            Settings.Current.Set(downloadStepKey, value.ToString());
            OnChangedAssetBundleDownloadStep?.Invoke(value);
        }
    }

    public static void ClearBundleSize() => bundleSizeDictionary.Clear();

    public static void AddBundleSize(string name, ulong size) => bundleSizeDictionary.TryAdd(name, size);

    public static ulong GetBundleSize(string name) => bundleSizeDictionary.GetValueOrDefault(name);

    public static void DownloadedCompleteCourseItem(string course) => OnDownloadedCompleteCourseItem?.Invoke(course);

    public static void AddDownloadedCompleteCourse(string course) => OnDownloadedCompleteCourse?.Invoke(course);

    /// <summary>Whether a course is here in its newest version. All came with the game, so it is unless there is a newer one.</summary>
    public static bool IsDownloadedCompleteCourse(string course)
    {
        foreach (AssetBundle bundle in AllAssetFiles)
            if (CUtil.GetCourseMatchName(bundle.Name) == course.ToLowerInvariant() && !IsLoadedAssetBundle(bundle.Name)) return false;
        return true;
    }
}

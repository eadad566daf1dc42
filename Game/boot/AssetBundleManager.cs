namespace AssetBundles;

/// <summary>
/// Knows the bundles of the delivery network, and loads them into the game. Most came with the game and need no download; newer ones
/// replace the files that came with it.
/// </summary>
public sealed partial class AssetBundleManager : Component
{
    static readonly Dictionary<string, BundleRequest> m_DownloadingWWWs = [];
    static readonly Dictionary<string, string> m_DownloadingErrors = [];

    /// <summary>Each bundle in the version that the game uses now.</summary>
    static readonly Dictionary<string, AssetBundle> m_LoadedAssetBundles = [];

    static Dictionary<string, AssetBundle> manifestBundles = [];
    static BundleStore store = new("");

    readonly List<BundleRequest> finishedRequests = [];

    /// <summary>New versions of the course that is being played. It doesn't change until the round is over.</summary>
    readonly List<AssetBundle> postponedBundles = [];

    /// <summary>The list of bundles at the current address.</summary>
    public static AssetBundleManifest AssetBundleManifestObject
    {
        get;
        set => (field, manifestBundles) = (value, value.Bundles.ToDictionary(static bundle => bundle.Name));
    } = new([]);

    public static IReadOnlyList<AssetBundle> AllAssetFiles => AssetBundleManifestObject.Bundles;

    public static int WebRequestCount => m_DownloadingWWWs.Count;

    protected override void OnCreated()
    {
        DontDestroyOnLoadManager.DontDestroyOnLoad(Object);
        // one store for each server, because at home the bundles from a friend's server would be deleted
        store = new BundleStore(Path.Combine(ServerFolder.Current, "bundles"));
        if (Assets.FindFile(AssetBundleManifest.FileName) is not { } manifestFile) return;
        var manifest = AssetBundleManifest.Read(manifestFile.ReadBytes());
        TablesRevision = manifest.TablesRevision;
        foreach (AssetBundle bundle in manifest.Bundles) m_LoadedAssetBundles[bundle.Name] = bundle;
    }

    protected override void OnDestroyed()
    {
        store.Dispose();
        m_DownloadingWWWs.Clear();
        m_DownloadingErrors.Clear();
        m_LoadedAssetBundles.Clear();
        awaitedBundles.Clear();
        AssetBundleManifestObject = new([]);
    }

    /// <summary>Fetches the list of all bundles, or that of the tables alone.</summary>
    public static async Task<AssetBundleManifest> Initialize(bool dataPatch) => AssetBundleManifest.Read(
        await DeliveryClient.GetBytes(BaseDownloadingURL + Utility.GetPlatformName() + (dataPatch ? DeliveryPaths.TablesSuffix : "")));

    public static bool IsLoadedAssetBundle(string name) =>
        manifestBundles.TryGetValue(name, out AssetBundle? bundle) && m_LoadedAssetBundles.GetValueOrDefault(name)?.Hash == bundle.Hash;

    /// <summary>Whether the newest version has been fetched before.</summary>
    public static bool IsVersionCached(string name) => manifestBundles.TryGetValue(name, out AssetBundle? bundle) && store.Contains(bundle);

    /// <summary>Returns whether the bundle is already loaded or being downloaded; otherwise it starts the download.</summary>
    public static bool LoadAssetBundle(string name)
    {
        if (IsLoadedAssetBundle(name) || m_DownloadingWWWs.ContainsKey(name)) return true;
        m_DownloadingErrors.Remove(name);
        if (manifestBundles.TryGetValue(name, out AssetBundle? bundle))
            m_DownloadingWWWs[name] = new BundleRequest(bundle, BaseDownloadingURL + name, store);
        else m_DownloadingErrors[name] = "The delivery network doesn't have it.";
        return false;
    }

    /// <summary>The download still goes into the store, but isn't used in the running game.</summary>
    public static void Abandon(string name) => m_DownloadingWWWs.Remove(name);

    public static BundleRequest? GetDownloadInfo(string name) => m_DownloadingWWWs.GetValueOrDefault(name);

    public static bool IsErrorMessage(string name) => m_DownloadingErrors.ContainsKey(name);

    /// <summary>Everything that went wrong, one bundle a line.</summary>
    public static string GetErrorMessage() => m_DownloadingErrors.Count == 0 ? "" :
        $"failed download. No response from download server. (count: {m_DownloadingErrors.Count})\n"
        + string.Concat(m_DownloadingErrors.Select(static error => $"[{error.Key}] {error.Value}\n"));

    /// <summary>Deletes older versions, except those that the running game still uses.</summary>
    public static void DeleteUnused() => store.DeleteUnneeded(AllAssetFiles.Concat(m_LoadedAssetBundles.Values));

    protected override void OnFrame()
    {
        foreach (BundleRequest request in m_DownloadingWWWs.Values)
            if (request.IsDone) finishedRequests.Add(request);
        foreach (BundleRequest request in finishedRequests) Finish(request);
        finishedRequests.Clear();
        if (postponedBundles.Count == 0 || CEngine.Instance?.IsInGamePacketState() == true) return;
        foreach (AssetBundle bundle in postponedBundles) Activate(bundle);
        postponedBundles.Clear();
    }

    void Finish(BundleRequest request)
    {
        AssetBundle bundle = request.Bundle;
        m_DownloadingWWWs.Remove(bundle.Name);
        if (request.Error is { } error)
        {
            m_DownloadingErrors[bundle.Name] = $"Failed downloading bundle {bundle.Name} from {request.Url}: {error}";
            return;
        }
        if (IsCourseInPlay(bundle)) postponedBundles.Add(bundle);
        else Activate(bundle);
    }

    static bool IsCourseInPlay(AssetBundle bundle) => CUtil.GetCourseMatchName(bundle.Name) is { Length: > 0 } course
        && CEngine.Instance is { } engine && engine.IsInGamePacketState()
        && engine.m_tSceneName.StartsWith(course, StringComparison.OrdinalIgnoreCase);

    static void Activate(AssetBundle bundle)
    {
        Assets.Replace(store.GetFiles(bundle));
        ManagedUpdateAssetsManager.Delete(); // there may be new pictures
        CourseCollisionDataManager.Delete();
        m_LoadedAssetBundles[bundle.Name] = bundle;
        OnBundleArrived(bundle.Name);
    }
}

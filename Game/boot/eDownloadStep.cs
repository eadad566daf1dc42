namespace AssetBundles;

/// <summary>How much of the content this device has downloaded from the delivery network. Stored by name.</summary>
public enum eDownloadStep
{
    none,
    playableAssetBundleCachingComplete,
    allAssetBundleCachingComplete,
}

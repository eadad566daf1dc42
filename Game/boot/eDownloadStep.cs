namespace AssetBundles;

/// <summary>How much of the content this device has had from the delivery network. Stored by name.</summary>
public enum eDownloadStep
{
    none,
    playableAssetBundleCachingComplete,
    allAssetBundleCachingComplete,
}

namespace Plumefrolic;

/// <summary>Settings that depend on the store a build is made for. This build is made for none.</summary>
public static class BuildInfo
{
    public static eBuildType buildType => eBuildType.Max;

    public static string GetPackageName() => "";

    public static bool IsKrMarket() => buildType == eBuildType.Android_Google_Tstore;

    public static string GetPriceType() => buildType switch
    {
        eBuildType.iPhone_AppStore_Global or eBuildType.Android_Google_Global => "USD",
        eBuildType.Android_Google_Tstore => "KRW",
        _ => "",
    };

    public static bool IsHubGame() => true;

    public static int GetPlatformType() => buildType == eBuildType.Max ? 3 : 0;
}

namespace AssetBundles;

/// <summary>The delivery network's names for platforms.</summary>
public static class Utility
{
    const string Desktop = "Windows";

    /// <summary>The folder with the platform's content. Windows and Linux share one.</summary>
    public static string GetPlatformName() =>
        OperatingSystem.IsAndroid() ? "Android" : OperatingSystem.IsIOS() ? "iOS" : OperatingSystem.IsMacOS() ? "OSX" : Desktop;
}

namespace AssetBundles;

/// <summary>What the delivery network calls this machine.</summary>
public static class Utility
{
    const string Desktop = "Windows";

    /// <summary>The folder of the platform's content. All desktops share theirs, except one.</summary>
    public static string GetPlatformName() =>
        OperatingSystem.IsAndroid() ? "Android" : OperatingSystem.IsIOS() ? "iOS" : OperatingSystem.IsMacOS() ? "OSX" : Desktop;
}

namespace Plumefrolic.Release;

/// <summary>A system for which the game is released.</summary>
/// <param name="Name">The runtime identifier in .NET.</param>
/// <param name="Files">The folder of files that are copied unchanged.</param>
/// <param name="Home">The program's folder in the archive.</param>
/// <param name="Icon">The path of the game's icon in the archive; empty if the program contains it.</param>
sealed record TargetPlatform(string Name, string Files, string Home = "", string Icon = "")
{
    public static readonly TargetPlatform[] All =
    [
        new("linux-x64", "linux", Icon: "plumefrolic.png"),
        new("win-x64", "win"),
        new("osx-arm64", "osx", "Plumefrolic.app/Contents/MacOS/", "Plumefrolic.app/Contents/Resources/Plumefrolic.icns"),
        new("osx-x64", "osx", "Plumefrolic.app/Contents/MacOS/", "Plumefrolic.app/Contents/Resources/Plumefrolic.icns"),
    ];

    public bool IsWindows => Files == "win";
}

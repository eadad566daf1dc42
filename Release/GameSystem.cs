namespace Plumefrolic.Release;

/// <summary>A system for which the game can be given away.</summary>
/// <param name="Name">As .NET calls it.</param>
/// <param name="Files">The folder of what lies in the archive as it is.</param>
/// <param name="Home">Where in the archive the program lies.</param>
/// <param name="Icon">Where in the archive the system looks for the game's picture; empty if it lies in the program.</param>
sealed record GameSystem(string Name, string Files, string Home = "", string Icon = "")
{
    public static readonly GameSystem[] All =
    [
        new("linux-x64", "linux", Icon: "plumefrolic.png"),
        new("win-x64", "win"),
        new("osx-arm64", "osx", "Plumefrolic.app/Contents/MacOS/", "Plumefrolic.app/Contents/Resources/Plumefrolic.icns"),
        new("osx-x64", "osx", "Plumefrolic.app/Contents/MacOS/", "Plumefrolic.app/Contents/Resources/Plumefrolic.icns"),
    ];

    public bool IsWindows => Files == "win";
}

namespace Plumefrolic.Release;

/// <summary>A system for which the game is released.</summary>
/// <param name="Name">The runtime identifier in .NET.</param>
/// <param name="FilesFolder">The folder of files that are copied unchanged.</param>
/// <param name="ProgramFolder">The program's folder in the archive.</param>
/// <param name="IconPath">The path of the game's icon in the archive; empty if the program contains it.</param>
sealed record TargetPlatform(string Name, string FilesFolder, string ProgramFolder = "", string IconPath = "")
{
    public static readonly TargetPlatform[] All =
    [
        new("linux-x64", "linux", IconPath: "plumefrolic.png"),
        new("win-x64", "win"),
        new("osx-arm64", "osx", "Plumefrolic.app/Contents/MacOS/", "Plumefrolic.app/Contents/Resources/Plumefrolic.icns"),
        new("osx-x64", "osx", "Plumefrolic.app/Contents/MacOS/", "Plumefrolic.app/Contents/Resources/Plumefrolic.icns"),
    ];

    public bool IsWindows => FilesFolder == "win";
}

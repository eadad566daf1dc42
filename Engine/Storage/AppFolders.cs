using static System.Environment;

namespace Engine;

/// <summary>The folders of the program's own files. The pilot and tests use different ones.</summary>
public static class AppFolders
{
    public static string Data { get; set; } = Path.Combine(Find(SpecialFolder.LocalApplicationData), "Plumefrolic");

    /// <summary>The folder for pictures that players want to keep.</summary>
    public static string Pictures { get; set; } = Path.Combine(Find(SpecialFolder.MyPictures), "Plumefrolic");

    /// <summary>The folder is created by the first write, if possible.</summary>
    static string Find(SpecialFolder folder) => GetFolderPath(folder, SpecialFolderOption.DoNotVerify);
}

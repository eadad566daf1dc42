using static System.Environment;

namespace Engine;

/// <summary>Where the program keeps its own files. The pilot and tests point it at a folder of theirs.</summary>
public static class AppFolders
{
    public static string Data { get; set; } = Path.Combine(Find(SpecialFolder.LocalApplicationData), "Plumefrolic");

    /// <summary>Where players look for pictures that they want to keep.</summary>
    public static string Pictures { get; set; } = Path.Combine(Find(SpecialFolder.MyPictures), "Plumefrolic");

    /// <summary>The first write makes it, if it can be made.</summary>
    static string Find(SpecialFolder folder) => GetFolderPath(folder, SpecialFolderOption.DoNotVerify);
}

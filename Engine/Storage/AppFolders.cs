namespace Engine;

/// <summary>Where the program keeps its own files. The pilot and tests point it at a folder of theirs.</summary>
public static class AppFolders
{
    public static string Data { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Plumefrolic");

    /// <summary>Where players look for pictures that they want to keep.</summary>
    public static string Pictures { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create), "Plumefrolic");
}

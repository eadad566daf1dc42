namespace Plumefrolic.Content;

/// <summary>Finds the authored sources and the folder of packed files, from wherever the program was started.</summary>
public static class ContentFolders
{
    public static string Sources() => Path.Combine(Root(), "Content");

    public static string Packed() => Path.Combine(Root(), "packed");

    static string Root()
    {
        for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Plumefrolic.slnx")))
                return folder.FullName;
        throw new DirectoryNotFoundException($"No Plumefrolic.slnx above {AppContext.BaseDirectory}: the content sources lie beside it.");
    }
}

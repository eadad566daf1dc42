namespace Plumefrolic.Content;

/// <summary>The authored files, seen by their paths below the content folder.</summary>
public sealed class SourceFolder(string root)
{
    public string Root { get; } = root;

    public IEnumerable<string> Files(string folder, string pattern)
    {
        string path = Path.Combine(Root, folder);
        if (!Directory.Exists(path)) return [];
        return Directory.EnumerateFiles(path, pattern, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/'))
            .Order(StringComparer.Ordinal);
    }

    public string FullPath(string file) => Path.Combine(Root, file);
}

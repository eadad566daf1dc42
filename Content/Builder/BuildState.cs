using System.IO.Enumeration;

namespace Plumefrolic.Content;

/// <summary>
/// Remembers the state of the sources after the last build without errors. While it is unchanged, a build can be skipped without reading
/// them.
/// </summary>
sealed class BuildState(string sourceRoot, string packedRoot)
{
    /// <summary>The source code that jobs read, because they check the content against it.</summary>
    static readonly string[] CodeFolders = ["../Game", "../Server"];

    readonly string path = Path.Combine(packedRoot, "state");

    public bool IsCurrent => File.Exists(path) && File.ReadAllText(path) == ComputeFingerprint();

    public void Save(string fingerprint)
    {
        if (!File.Exists(path) || File.ReadAllText(path) != fingerprint)
            AtomicFile.Write(path, System.Text.Encoding.UTF8.GetBytes(fingerprint));
    }

    /// <summary>
    /// A fingerprint of the sources. A change gives a file a newer time; adding or deleting one gives its folder a newer time.
    /// </summary>
    public string ComputeFingerprint()
    {
        (int count, long size, DateTimeOffset newest) = (0, 0, default);
        foreach (string folder in CodeFolders.Select(code => Path.Combine(sourceRoot, code)).Where(Directory.Exists).Prepend(sourceRoot))
        {
            foreach ((long length, DateTimeOffset time) in Entries(folder))
            {
                count++;
                size += length;
                if (time > newest) newest = time;
            }
        }
        return $"{count} {size} {newest.UtcTicks} {CompiledCode.Version}";
    }

    static FileSystemEnumerable<(long Length, DateTimeOffset Time)> Entries(string folder) =>
        new(folder, static (ref entry) => (entry.IsDirectory ? 0 : entry.Length, entry.LastWriteTimeUtc),
            new EnumerationOptions { RecurseSubdirectories = true })
        {
            ShouldIncludePredicate = static (ref entry) => !IsBuildOutput(ref entry),
            ShouldRecursePredicate = static (ref entry) => !IsBuildOutput(ref entry),
        };

    static bool IsBuildOutput(ref FileSystemEntry entry) => entry.IsDirectory && entry.FileName is "bin" or "obj";
}

using System.Security.Cryptography;

namespace Plumefrolic.Content;

/// <summary>The authored files, addressed by their paths relative to the content folder.</summary>
public sealed class SourceFolder(string root)
{
    readonly Dictionary<string, string> fingerprints = [];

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

    /// <summary>
    /// Identifies a file's content by its hash, so that a copied or newly cloned tree doesn't need packing. Hashes are cached, because
    /// hundreds of jobs share some files.
    /// </summary>
    public string GetFingerprint(string file)
    {
        if (fingerprints.TryGetValue(file, out string? fingerprint)) return fingerprint;
        string path = FullPath(file);
        return fingerprints[file] = File.Exists(path) ? $"|{file}:{Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(path)))}"
            : $"|{file}";
    }
}

using System.Security.Cryptography;
using AssetBundles;

namespace Plumefrolic.Content;

/// <summary>Lists the packed files by bundle. Files that haven't changed since the last list keep their entries.</summary>
static class BundleList
{
    public static bool Exists(string packedRoot) => File.Exists(PathIn(packedRoot));

    public static void Write(string packedRoot, IEnumerable<string> packed)
    {
        DateTime lastListTime = File.GetLastWriteTimeUtc(PathIn(packedRoot));
        if (lastListTime > DateTime.UtcNow) lastListTime = default; // the clock was ahead then: newly packed files would look older
        Dictionary<string, BundledFile> previousFiles = ReadPrevious(packedRoot);
        BundledFile[] files = [.. packed.Order(StringComparer.Ordinal).AsParallel().AsOrdered().Select(Describe)];
        var manifest = new AssetBundleManifest([.. files.GroupBy(static file => GetBundle(file.Name))
            .OrderBy(static bundle => bundle.Key, StringComparer.Ordinal)
            .Select(static bundle => new AssetBundle(bundle.Key, [.. bundle]))]);
        AtomicFile.Write(PathIn(packedRoot), manifest.Write());

        BundledFile Describe(string name)
        {
            var file = new FileInfo(Path.Combine(packedRoot, name));
            if (file.LastWriteTimeUtc < lastListTime && previousFiles.TryGetValue(name, out BundledFile? same) && same.Size == file.Length)
                return same;
            using FileStream bytes = file.OpenRead();
            return new BundledFile(name, file.Length, Convert.ToHexStringLower(SHA256.HashData(bytes)));
        }
    }

    static string PathIn(string packedRoot) => Path.Combine(packedRoot, AssetBundleManifest.FileName);

    static Dictionary<string, BundledFile> ReadPrevious(string packedRoot)
    {
        try
        {
            if (Exists(packedRoot))
                return AssetBundleManifest.Read(File.ReadAllBytes(PathIn(packedRoot))).Bundles.SelectMany(static bundle => bundle.Files)
                    .ToDictionary(static file => file.Name);
        }
        catch (InvalidDataException)
        {
            // A damaged list is written again.
        }
        return [];
    }

    /// <summary>
    /// Each hole is a bundle. Other files without a named bundle are grouped by folder. Screen parts are in the bundle
    /// of the templates that use them.
    /// </summary>
    static string GetBundle(string file)
    {
        if (file == ScreenFiles.Parts) file = ScreenFiles.Templates;
        if (AssetBundleManager.GetAssetBundleName(file) is { Length: > 0 } bundleName) return bundleName;
        bool isHole = Path.GetExtension(file) is ".hole" or ".landscape";
        return (isHole ? Path.GetFileNameWithoutExtension(file) : file[..file.IndexOf('/')]).ToLowerInvariant();
    }
}

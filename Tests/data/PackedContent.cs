using AssetBundles;
using Engine;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

/// <summary>A small set of content for a test, packed by the real builder and opened for the game.</summary>
sealed class PackedContent : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-content-").FullName;

    public PackedContent(params ReadOnlySpan<(string File, string Text)> sources)
    {
        foreach ((string file, string text) in sources)
        {
            string path = Path.Combine(folder, "Content", file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        PackResult result = new ContentBuilder(Path.Combine(folder, "Content"), PackedFolder, TextWriter.Null).Build(sourcesOnly: true);
        Errors = [.. result.Errors.Select(error => $"{error}")];
        Assets.Open(PackedFolder);
    }

    public string PackedFolder => Path.Combine(folder, "packed");

    public IReadOnlyList<string> Errors { get; }

    /// <summary>Moves a file into its own bundle.</summary>
    public void MoveToBundle(string file, string bundle)
    {
        string manifestPath = Path.Combine(PackedFolder, AssetBundleManifest.FileName);
        IReadOnlyList<AssetBundle> bundles = AssetBundleManifest.Read(File.ReadAllBytes(manifestPath)).Bundles;
        BundledFile movedFile = bundles.SelectMany(static bundle => bundle.Files).Single(packedFile => packedFile.Name == file);
        File.WriteAllBytes(manifestPath,
            new AssetBundleManifest([.. bundles.Where(bundle => !bundle.Files.Contains(movedFile)), new AssetBundle(bundle, [movedFile])])
            .Write());
    }

    public void Dispose()
    {
        Assets.Clear();
        Directory.Delete(folder, recursive: true);
    }
}

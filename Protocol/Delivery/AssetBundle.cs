using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;

namespace AssetBundles;

/// <summary>Content that is downloaded as a unit, file by file in the order of the list.</summary>
public sealed record AssetBundle(string Name, IReadOnlyList<BundledFile> Files)
{
    const int HashBytes = 16;

    string? hash;

    [JsonIgnore]
    public long Size => Files.Sum(static file => file.Size);

    /// <summary>Identifies a version of the bundle.</summary>
    [JsonIgnore]
    public string Hash => hash ??= Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(
        string.Join('\n', Files.Select(static file => $"{file.Name} {file.Digest}"))))[..HashBytes]);
}

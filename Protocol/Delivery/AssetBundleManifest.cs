using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace AssetBundles;

/// <summary>A version of the content: its bundles and their files.</summary>
public sealed record AssetBundleManifest(IReadOnlyList<AssetBundle> Bundles)
{
    /// <summary>The name of the manifest, which is stored next to the packed content.</summary>
    public const string FileName = "bundles.json";

    /// <summary>The bundle of all tables, which games download first.</summary>
    public const string Tables = "bundle_default_data_q4data_bundle";

    /// <summary>The size limit for a file in bytes, which prevents a malicious server from filling the player's disk.</summary>
    const long MaxFileSize = 256 << 20;

    /// <summary>The size limit for all files together.</summary>
    const long MaxContentSize = 4L << 30;

    /// <summary>Identifies the version of the tables, for games that depend on them.</summary>
    [JsonIgnore]
    public string TablesRevision => $"{DeliveryPaths.Revision}.{Bundles.FirstOrDefault(static bundle => bundle.Name == Tables)?.Hash}";

    public byte[] Write() => JsonSerializer.SerializeToUtf8Bytes(this);

    /// <exception cref="InvalidDataException">The data isn't a valid manifest, or contains unsafe file names.</exception>
    public static AssetBundleManifest Read(ReadOnlySpan<byte> json)
    {
        try
        {
            if (JsonSerializer.Deserialize<AssetBundleManifest>(json) is { Bundles: { } bundles } manifest && bundles.All(IsValid)
                && bundles.SelectMany(static bundle => bundle.Files).Sum(static file => file.Size) <= MaxContentSize
                && bundles.DistinctBy(static bundle => bundle.Name).Count() == bundles.Count) return manifest;
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException(exception.Message, exception);
        }
        throw new InvalidDataException("It lists no bundles, or invalid ones.");
    }

    static bool IsValid(AssetBundle? bundle) =>
        bundle is { Name: { Length: > 0 } name, Files: { } files } && files.All(IsValid)
        && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');

    static bool IsValid(BundledFile? file) =>
        file is { Size: >= 0 and <= MaxFileSize, Name: { Length: > 0 } name, Digest: { Length: SHA256.HashSizeInBytes * 2 } digest }
        && digest.All(char.IsAsciiHexDigitLower)
        && !name.Contains('\\') && name.Split('/').All(static part => part is not ("" or "." or ".."));
}

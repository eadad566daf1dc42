namespace AssetBundles;

/// <summary>A file of a bundle.</summary>
/// <param name="Name">The path in the packed content, with forward slashes.</param>
/// <param name="Digest">The SHA-256 hash of the content, in lower-case hexadecimal.</param>
public sealed record BundledFile(string Name, long Size, string Digest);

namespace AssetBundles;

/// <summary>A file of a bundle.</summary>
/// <param name="Name">Its place in the packed content, with forward slashes.</param>
/// <param name="Digest">The SHA-256 of its bytes, in small hexadecimal letters.</param>
public sealed record BundledFile(string Name, long Size, string Digest);

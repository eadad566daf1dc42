namespace Plumefrolic.Content;

/// <summary>An asset that a source file names, and where it does so.</summary>
/// <param name="Kind">What it is, for the error message: "picture".</param>
/// <param name="Name">The packed file without its extension, or only its last part if it can be in any folder.</param>
sealed record NamedAsset(string Kind, string Name, string File, int Line);

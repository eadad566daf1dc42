namespace Plumefrolic.Content;

/// <summary>One or more packed files made from the named sources. All paths are relative, with forward slashes.</summary>
/// <param name="Version">Raise it when the packer's code changes what it writes.</param>
public sealed record PackJob(string Name, int Version, IReadOnlyList<string> Inputs, Action<PackContext> Run);

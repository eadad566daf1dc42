namespace Plumefrolic.Content;

/// <summary>
/// Turns one kind of source into packed files. A packer only lists its jobs; the builder decides which of them are out of date
/// and runs those side by side, so jobs share no state.
/// </summary>
public interface IPacker
{
    IEnumerable<PackJob> Plan(SourceFolder sources);
}

/// <summary>One or more packed files made from the named sources. All paths are relative, with forward slashes.</summary>
/// <param name="Version">Raise it when the packer's code changes what it writes.</param>
public sealed record PackJob(string Name, int Version, IReadOnlyList<string> Inputs, Action<PackContext> Run);

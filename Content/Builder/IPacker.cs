namespace Plumefrolic.Content;

/// <summary>
/// Turns one kind of source into packed files. A packer only lists its jobs; the builder decides which of them are out of date
/// and runs those side by side, so jobs share no state.
/// </summary>
public interface IPacker
{
    IEnumerable<PackJob> Plan(SourceFolder sources);
}

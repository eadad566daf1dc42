namespace Plumefrolic;

/// <summary>
/// Marks a field that was added to its record later: it keeps its default when an older save is read. Without the mark, older saves become
/// unreadable.
/// </summary>
/// <param name="version">Starts at 1, and is higher than for any field added before.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ProtoAddedMemberAttribute(int version) : Attribute
{
    public int Version => version;
}

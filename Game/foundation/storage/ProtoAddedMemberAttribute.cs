namespace Plumefrolic;

/// <summary>
/// The field came to its record later: it stays fresh when an older save is read. Without the mark nobody could go on with what he has
/// saved before.
/// </summary>
/// <param name="version">From 1, and higher than that of every field that came before.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ProtoAddedMemberAttribute(int version) : Attribute
{
    public int Version => version;
}

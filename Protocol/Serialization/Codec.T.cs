namespace NetMessage;

/// <summary>Writes and reads values of one type.</summary>
abstract class Codec<T> : Codec
{
    public abstract void Write(T value, WireWriter writer);

    /// <summary>Fills the existing value, or returns a new one if the type is immutable.</summary>
    public abstract T Read(T value, ref WireReader reader);

    public sealed override void WriteObject(object value, WireWriter writer) => Write((T)value, writer);

    public sealed override void FillObject(object value, ref WireReader reader) => Read((T)value, ref reader);
}

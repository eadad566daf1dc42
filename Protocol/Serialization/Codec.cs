namespace NetMessage;

/// <summary>Reads and writes values whose type is only known at run time.</summary>
abstract class Codec
{
    public abstract void WriteObject(object value, WireWriter writer);

    public abstract void FillObject(object value, ref WireReader reader);
}

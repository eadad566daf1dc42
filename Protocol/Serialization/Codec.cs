namespace NetMessage;

/// <summary>Writes and reads values of a type that is only known when the program runs.</summary>
abstract class Codec
{
    public abstract void WriteObject(object value, WireWriter writer);

    public abstract void FillObject(object value, ref WireReader reader);
}

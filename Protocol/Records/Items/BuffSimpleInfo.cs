namespace NetMessage;

/// <summary>One active buff of a player.</summary>
public class BuffSimpleInfo
{
    public uint id;
    public DBTIMESTAMP expirationTime = new();
}

namespace NetMessage;

/// <summary>A server date and time.</summary>
public class DBTIMESTAMP
{
    public short year;
    public ushort month;
    public ushort day;
    public ushort hour;
    public ushort minute;
    public ushort second;
    public uint fraction; // sub-second part; stamps that the client builds carry 0, and conversion to a date ignores it
}

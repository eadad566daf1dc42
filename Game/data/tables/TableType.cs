namespace Q4;

/// <summary>What a column of a table file holds. Up to String, the numbers are those of <see cref="TypeCode"/>.</summary>
public enum TableType : byte
{
    Boolean = 3,
    Char = 4,
    SByte = 5,
    Byte = 6,
    Int16 = 7,
    UInt16 = 8,
    Int32 = 9,
    UInt32 = 10,
    Int64 = 11,
    UInt64 = 12,
    Single = 13,
    Double = 14,

    /// <summary>Ticks; records get them as a plain number.</summary>
    DateTime = 16,
    String = 18,

    /// <summary>This type and those below are stored as texts; this one is a member's name.</summary>
    Enum = 19,

    /// <summary>"(x,y,z)".</summary>
    Vector3 = 20,

    /// <summary>Values separated by single spaces.</summary>
    Array = 21,

    /// <summary>Names separated by single spaces.</summary>
    EnumArray = 22,
}

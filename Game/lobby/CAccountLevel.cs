namespace Plumefrolic;

/// <summary>A level of the player's team.</summary>
public sealed class CAccountLevel
{
    [ExcelKey("ACCOUNT_LV")] public uint level;

    /// <summary>The total experience at the end of the level.</summary>
    [ExcelKey("EXP")] public uint exp;

    // Ten make a displayed point.
    [ExcelKey("POW")] public uint pow;
    [ExcelKey("CON")] public uint con;
    [ExcelKey("IMP")] public uint imp;
}

namespace Plumefrolic;

/// <summary>The experience that a caddie needs for a level.</summary>
public sealed class CCaddieLevel
{
    [ExcelKey("LEVEL")] public int level;
    [ExcelKey("EXP")] public int exp;
}

namespace Q4;

/// <summary>The most that a golfer's stat can well reach, in points.</summary>
public sealed class ParseCharacterStatMaxValue
{
    [ExcelKey("STAT_TYPE")] public eABILITY_TYPE ability_type;
    [ExcelKey("MAX_VALUE")] public int max_value;
}

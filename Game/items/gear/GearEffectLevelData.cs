namespace Q4;

/// <summary>The enchant levels at which a club of a rank glows more strongly.</summary>
public sealed class GearEffectLevelData
{
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("EFFECT1_ENCHANT_LEVEL")] public int effect1_enchant_level;
    [ExcelKey("EFFECT2_ENCHANT_LEVEL")] public int effect2_enchant_level;
    [ExcelKey("EFFECT3_ENCHANT_LEVEL")] public int effect3_enchant_level;
    [ExcelKey("EFFECT4_ENCHANT_LEVEL")] public int effect4_enchant_level;
}

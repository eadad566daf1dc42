namespace Q4;

/// <summary>How far a stat is above or below the golfer's power, in points, and what that gives.</summary>
public sealed class PowerGapData
{
    public static readonly PowerGapData NULL = new();

    [ExcelKey("ID")] public int id;
    [ExcelKey("STAT_CATEGORY")] public eABILITY_TYPE stat_category;
    [ExcelKey("POWER_GAP_MIN")] public int power_gap_min;
    [ExcelKey("POWER_GAP_MAX")] public int power_gap_max;
    [ExcelKey("ABILITY_GROUP")] public int ability_group;
    [ExcelKey("ICON_COUNT")] public int icon_count;

    /// <summary>0 to 4.</summary>
    public int powergaplevel;
    public IReadOnlyList<PowerGapAbilityData> m_sPowerGapAbilityList = [];
}

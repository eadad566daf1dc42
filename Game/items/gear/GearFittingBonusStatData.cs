namespace Q4;

/// <summary>What luck may add to a step of fitting: the table has a row for each possible bonus.</summary>
public sealed class GearFittingBonusStatData
{
    [ExcelKey("TYPE")] public ITEM_TYPE itemType;
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("FIT_LEVEL")] public int level;
    [ExcelKey("STAT")] public int stat;

    public int minStat;
    public int maxStat;
}

namespace Q4;

/// <summary>A step of fitting gear to a golfer. The third price replaces the second piece of gear.</summary>
public sealed class GearFittingData
{
    [ExcelKey("TYPE")] public ITEM_TYPE itemType;
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("FIT_LEVEL")] public int level;
    [ExcelKey("FIT_STAT_TYPE")] public eABILITY_TYPE statType;
    [ExcelKey("FIT_STAT")] public int stat;
    [ExcelKey("COST_TYPE_1")] public eITEM_TYPE costType1;
    [ExcelKey("COST_ID_1")] public int costId1;
    [ExcelKey("COST_COUNT_1")] public int costCount1;
    [ExcelKey("COST_TYPE_2")] public eITEM_TYPE costType2;
    [ExcelKey("COST_ID_2")] public int costId2;
    [ExcelKey("COST_COUNT_2")] public int costCount2;
    [ExcelKey("SELECT_COST_TYPE")] public eITEM_TYPE costType3;
    [ExcelKey("SELECT_COST_ID")] public int costId3;
    [ExcelKey("SELECT_COST_COUNT")] public int costCount3;

    public Price[] Prices => Price.FromColumns((costType1, costId1, costCount1), (costType2, costId2, costCount2));

    /// <summary>Paid instead of a second piece of the same set.</summary>
    public Price SubstitutePrice => new(costType3, costId3, costCount3);
}

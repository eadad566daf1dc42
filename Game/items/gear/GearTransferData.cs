namespace Q4;

/// <summary>What it costs to move enchant levels from one piece of gear to another.</summary>
public sealed class GearTransferData
{
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("ENCHANT_LEVEL")] public int enchantLevel;
    [ExcelKey("COST_TYPE_1")] public eITEM_TYPE costType1;
    [ExcelKey("COST_ID_1")] public int costId1;
    [ExcelKey("COST_COUNT_1")] public int costCount1;
    [ExcelKey("COST_TYPE_2")] public eITEM_TYPE costType2;
    [ExcelKey("COST_ID_2")] public int costId2;
    [ExcelKey("COST_COUNT_2")] public int costCount2;

    public Price[] Prices => Price.FromColumns((costType1, costId1, costCount1), (costType2, costId2, costCount2));
}

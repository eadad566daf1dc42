/*
 * Holds a table row for one enchant level of gear of one type and rank, with its stat value and up
 * to three costs, which Prices gathers into one array.
 */
namespace Q4;

/// <summary>What one more enchant level gives and costs.</summary>
public sealed class GearEnchantData
{
    [ExcelKey("TYPE")] public ITEM_TYPE itemType;
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("ENCHANT_LEVEL")] public int enchantCount;
    [ExcelKey("ENCHANT_STAT")] public int enchantStat;
    [ExcelKey("COST_TYPE_1")] public eITEM_TYPE costType1;
    [ExcelKey("COST_ID_1")] public int costId1;
    [ExcelKey("COST_COUNT_1")] public int costCount1;
    [ExcelKey("COST_TYPE_2")] public eITEM_TYPE costType2;
    [ExcelKey("COST_ID_2")] public int costId2;
    [ExcelKey("COST_COUNT_2")] public int costCount2;
    [ExcelKey("COST_TYPE_3")] public eITEM_TYPE costType3;
    [ExcelKey("COST_ID_3")] public int costId3;
    [ExcelKey("COST_COUNT_3")] public int costCount3;

    /// <summary>
    /// Built from the columns at each read. Type, id and count with the same number belong together
    /// and must stay in that order.
    /// </summary>
    public Price[] Prices =>
        Price.FromColumns((costType1, costId1, costCount1), (costType2, costId2, costCount2), (costType3, costId3, costCount3));
}

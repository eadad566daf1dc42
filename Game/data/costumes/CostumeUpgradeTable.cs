namespace Plumefrolic;

/// <summary>The price of an upgrade to the next rank, and its chances.</summary>
public sealed class CostumeUpgradeTable
{
    [ExcelKey("TYPE")] public eCOSTUME_TYPE itemType;
    [ExcelKey("RANK")] public int rank;
    [ExcelKey("COST_TYPE")] public eITEM_TYPE needType;
    [ExcelKey("COST_ID")] public int needItemId;
    [ExcelKey("COST_COUNT")] public int needCount;
    [ExcelKey("RATE_1_UP")] public int rate_upgrade_level1;
    [ExcelKey("RATE_2_UP")] public int rate_upgrade_level2;
}

namespace Q4;

/// <summary>The exchange of gear pieces of one rank for another.</summary>
public sealed class GearPieceExchangeData
{
    [ExcelKey("ID")] public int idx;
    [ExcelKey("COST_TYPE")] public eITEM_TYPE costType;
    [ExcelKey("COST_COUNT")] public int costValue;
    [ExcelKey("MATERIAL_ID")] public int matId;
    [ExcelKey("MATERIAL_COUNT")] public int matCount;
}

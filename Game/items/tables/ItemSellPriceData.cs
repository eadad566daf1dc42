namespace Q4;

/// <summary>The selling price of an item, by kind and rank.</summary>
public sealed class ItemSellPriceData
{
    [ExcelKey("TYPE")] public eITEM_TYPE type;
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("RETURN_TYPE_1")] public eITEM_TYPE returnType;
    [ExcelKey("RETURN_PRICE_1")] public int returnPrice;
}

namespace Q4;

/// <summary>A stamp on a card: something to be bought.</summary>
public sealed class BirdieStampList
{
    [ExcelKey("ID")] public int id;

    /// <summary>Its place, and its bit in what the server tells.</summary>
    [ExcelKey("INDEX")] public int index;
    [ExcelKey("SHOP_ID")] public int shopId;

    public bool IsBuy { get; set; }
}

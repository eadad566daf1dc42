namespace Q4;

/// <summary>A stamp on a card, which is earned with a certain purchase.</summary>
public sealed class BirdieStampList
{
    [ExcelKey("ID")] public int id;

    /// <summary>The position on the card, and the bit in the server's data.</summary>
    [ExcelKey("INDEX")] public int index;
    [ExcelKey("SHOP_ID")] public int shopId;

    public bool IsBought { get; set; }
}

namespace Plumefrolic;

/// <summary>A coupon, which makes a purchase cheaper.</summary>
public sealed class CStoreCouponData
{
    [ExcelKey("ID")] public ushort m_ID;

    /// <summary>In percent.</summary>
    [ExcelKey("DISCOUNT_RATE")] public ushort m_discountRate;

    [ExcelKey("COUPON_NAME")] public string m_itemName = "";
    [ExcelKey("COUPON_DESC")] public string m_itemDesc = "";

    public ItemData ToItem() => new() { table_idx = m_ID, name = m_itemName, desc = m_itemDesc, path = "coupon" };
}

namespace Plumefrolic;

/// <summary>What an offer costs those who have tickets for it.</summary>
public sealed class CShopTicketData
{
    [ExcelKey("ID")] public int m_id;
    [ExcelKey("IN_TYPE_ID")] public int m_needItemId;
    [ExcelKey("IN_NCOUNT")] public int m_needCount;

    public bool IsThere => Bag.GetHaveTicketCount(m_needItemId) >= m_needCount;
}

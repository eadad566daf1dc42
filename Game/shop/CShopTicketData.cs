namespace Plumefrolic;

/// <summary>The price of an offer in tickets. Some offers also accept a second kind.</summary>
public sealed class CShopTicketData
{
    [ExcelKey("ID")] public int m_id;
    [ExcelKey("IN_TYPE_ID")] public int m_needItemId;
    [ExcelKey("IN_NCOUNT")] public int m_needCount;
    [ExcelKey("IN_TYPE_ID_2")] public int m_needItemId2;
    [ExcelKey("IN_NCOUNT_2")] public int m_needCount2;

    /// <summary>The price in the first kind of tickets, or in the second kind if the player lacks the first.</summary>
    public Price Price =>
        new Price(eITEM_TYPE.TICKET, m_needItemId, m_needCount) is var first && (first.IsAffordable || m_needItemId2 == 0) ? first
        : new Price(eITEM_TYPE.TICKET, m_needItemId2, m_needCount2);

    public bool IsAffordable => Price.IsAffordable;
}

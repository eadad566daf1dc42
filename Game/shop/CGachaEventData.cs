namespace Plumefrolic;

/// <summary>An event during which the boxes of a kind contain more of one line.</summary>
public sealed class CGachaEventData
{
    [ExcelKey("ID")] public int m_id;
    [ExcelKey("ITEM_GROUP")] public int m_eventItemGroup;
    [ExcelKey("GACHA_TYPE")] public eITEM_TYPE m_gachaType;

    /// <summary>The first of the event's boxes; 0 for the default row, which applies on all other days.</summary>
    [ExcelKey("SHOP_ID_1")] public int m_shopID1;
    [ExcelKey("EVENT_ICON")] public string m_eventIcon = "";
    [ExcelKey("EVENT_TITLE")] public string m_eventTitle = "";
    [ExcelKey("EVENT_DESC")] public string m_eventDesc = "";

    public bool isDefault => m_shopID1 == 0;

    /// <summary>The current event days, or the next ones.</summary>
    public (DateTime Start, DateTime End) Time => Shop.GetSaleTime(Box);

    /// <summary>The event days of the current month, even if they are over.</summary>
    public (DateTime Start, DateTime End) ThisMonth =>
        Shop.GetSaleControlData(Box.m_SaleControl)?.GetSaleInMonth(CalendarDays.FirstDayOfMonth(ServerClock.GetCurrentTime()))
        ?? Time;

    CCashShopItemData Box => Shop.GetItem(m_shopID1)!;

    public bool IsRunning => !isDefault && Shop.CheckDate(Box);
}

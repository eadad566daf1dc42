namespace Q4;

/// <summary>Something on a fair's stall.</summary>
public sealed class EventModeShopTable
{
    [ExcelKey("EVENT_ID")] public int event_id;
    [ExcelKey("SHOP_ID")] public int shop_id;
}

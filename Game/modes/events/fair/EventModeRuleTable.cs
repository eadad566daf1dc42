namespace Q4;

/// <summary>One of the places of a fair: its menu, and the number under which its stages or goods are found.</summary>
public sealed class EventModeRuleTable
{
    [ExcelKey("GROUP_ID")] public int group_id;
    [ExcelKey("EVENT_ID")] public int event_id;
    [ExcelKey("MENU_ID")] public eMENU_MODE menu_id;

    /// <summary>The ticket for the games; shown at the stall.</summary>
    [ExcelKey("TOPBAR_TICKET_ID")] public int topbar_ticket_id;
}

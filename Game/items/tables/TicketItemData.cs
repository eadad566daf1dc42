namespace Q4;

/// <summary>A ticket, and what it lets the player do.</summary>
public sealed class TicketItemData
{
    public static readonly TicketItemData NULL = new();

    [ExcelKey("ID")] public int m_ID;
    [ExcelKey("TICKET_NAME")] public string m_itemName = "";
    [ExcelKey("TICKET_DESC")] public string m_itemDesc = "";
    [ExcelKey("IMG_ICON")] public string m_iconName = "";
    [ExcelKey("CONTENT")] public eTICKET_TYPE m_contentType;

    /// <summary>The menu where it counts.</summary>
    [ExcelKey("NAVIGATION")] public eMENU_MODE shotcutMenu;
    [ExcelKey("TAP_TYPE")] public string tapType = "";
}

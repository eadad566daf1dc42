namespace Plumefrolic;

/// <summary>An item of a package from which the player takes only one.</summary>
public sealed class SelectPackageData
{
    [ExcelKey("ID")] public uint m_id;

    /// <summary>The number of the choice in the request, starting with 1.</summary>
    [ExcelKey("SELECT_ID")] public int m_selectId;
    [ExcelKey("TYPE")] public eITEM_TYPE m_itemType;
    [ExcelKey("REWARD_ID")] public int m_rewardId;
    [ExcelKey("NCOUNT")] public int m_rewardCount;
    [ExcelKey("ITEM_IMG")] public string m_itemImage = "";

    /// <summary>The window that shows the choice.</summary>
    [ExcelKey("SELECT_TYPE")] public SELECT_TYPE m_uiType;
    [ExcelKey("POPUP_TITLE")] public string m_popup_title = "";
    [ExcelKey("POPUP_DESC")] public string m_popup_desc = "";
    [ExcelKey("TOOLTIP_DESC")] public string m_tooltip_desc = "";
    [ExcelKey("TOOLTIP_ICON")] public string m_tooltip_icon = "";
}

namespace Plumefrolic;

/// <summary>How a package's window shows one of its items.</summary>
public sealed class CPackageShopPopupUIData
{
    [ExcelKey("ID")] public int m_itemID;
    [ExcelKey("NAME")] public string m_itemName = "";
    [ExcelKey("DESC")] public string m_itemDesc = "";
    [ExcelKey("COUNT")] public int m_itemCnt;
    [ExcelKey("IMG_ICON")] public string m_itemImg = "";
}

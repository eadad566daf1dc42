namespace Plumefrolic;

/// <summary>A possible offer of the daily store.</summary>
public sealed class CStoreShopData
{
    [ExcelKey("ID")] public ushort m_ID;
    [ExcelKey("IN_TYPE")] public eITEM_TYPE m_BuyType;
    [ExcelKey("IN_TYPE_ID")] public int m_BuyTypeID;
    [ExcelKey("IN_NCOUNT")] public int m_BuyCost;
    [ExcelKey("IN_COST_NCOUNT")] public int m_BuyOriginalCost;
    [ExcelKey("OUT_TYPE")] public eITEM_TYPE m_rewardType;
    [ExcelKey("OUT_TYPE_ID")] public int m_rewardItemID;
    [ExcelKey("OUT_NCOUNT")] public int m_itemCount;
    [ExcelKey("ITEM_TITLE")] public string m_itemName = "";
    [ExcelKey("ITEM_DESC")] public string m_itemDesc = "";
    [ExcelKey("ITEM_IMG")] public string m_itemIcon = "";
}

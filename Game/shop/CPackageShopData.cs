namespace Plumefrolic;

/// <summary>An item in a package.</summary>
public sealed class CPackageShopData
{
    [ExcelKey("ID")] public int m_bagID;
    [ExcelKey("TYPE")] public eITEM_TYPE m_rewardType;
    [ExcelKey("REWARD_ID")] public int m_rewardItemID;
    [ExcelKey("NCOUNT")] public int m_itemCount;
    [ExcelKey("ITEM_TITLE")] public string m_title = "";
    [ExcelKey("ITEM_DESC")] public string m_desc = "";
    [ExcelKey("ITEM_IMG")] public string m_iconImg = "";
}

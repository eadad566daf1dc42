namespace Plumefrolic;

/// <summary>Something that the shop sells. A purchase names it by page, category and slot.</summary>
public sealed record CCashShopItemData
{
    [ExcelKey("ID")] public int m_itemID;
    [ExcelKey("SLOT")] public byte m_slotID;
    [ExcelKey("GROUP")] public byte m_groupID;
    [ExcelKey("PAGE")] public eSHOP_PAGE m_itemPage;
    [ExcelKey("CATEGORY_1")] public eSHOP_CATEGORY m_itemCategory;
    [ExcelKey("CATEGORY_2")] public eITEM_TAB m_itemTab;

    /// <summary>Its place in the tab; below 0 it isn't shown.</summary>
    [ExcelKey("INDEX")] public int m_sortIndex;

    /// <summary>Only for new or only for returning players, unless it is for all.</summary>
    [ExcelKey("CRITERION")] public eUSER_CRITERION_TYPE m_CareUserType;

    /// <summary>What it costs in tickets; 0 for an offer that takes none.</summary>
    [ExcelKey("TICKET_REF")] public int m_ticketScriptId;

    [ExcelKey("IN_TYPE")] public eITEM_TYPE m_needType;
    [ExcelKey("IN_NCOUNT")] public float m_itemCost;

    /// <summary>What it costs when it isn't reduced.</summary>
    [ExcelKey("IN_COST_NCOUNT")] public float m_originalCost;

    [ExcelKey("OUT_TYPE")] public eITEM_TYPE m_rewardType;
    [ExcelKey("OUT_TYPE_ID")] public int m_rewardTypeID;
    [ExcelKey("OUT_NCOUNT")] public ulong m_rewardCount;

    /// <summary>The kind of token or ticket that it is paid with; 0 for money.</summary>
    [ExcelKey("IN_TYPE_ID")] public int m_needId;

    /// <summary>So many each player may buy, in all or in each period of the reset; 0 for any number.</summary>
    [ExcelKey("ACCOUNT_LIMIT")] public int m_accountLimit;

    /// <summary>Offers of one group share what they count.</summary>
    [ExcelKey("LIMT_GROUP")] public int m_limit_id;
    [ExcelKey("TIME_RESET")] public int m_timeResetId;

    /// <summary>So many hours nobody buys it again. A package that pays every day runs as long.</summary>
    [ExcelKey("TIME_LIMIT")] public int m_buyHourLimit;

    [ExcelKey("START_DAY")] public string m_strStartDay = "";
    [ExcelKey("END_DAY")] public string m_strEndDay = "";

    /// <summary>Names the days on which it is sold again and again; 0 for none.</summary>
    [ExcelKey("SALE_CONTROL")] public int m_SaleControl;

    [ExcelKey("LABEL")] public eSHOP_TAG m_itemTag = eSHOP_TAG.NULL;

    [ExcelKey("ITEM_TITLE")] public string m_itemTitle = "";
    [ExcelKey("ITEM_DESC")] public string m_itemDesc = "";
    [ExcelKey("ITEM_IMG")] public string m_itemImgDesc = "";

    /// <summary>In percent; 0 for what costs as much as always.</summary>
    public int Saving => m_originalCost > m_itemCost ? (int)((m_originalCost - m_itemCost) / m_originalCost * 100f) : 0;
}

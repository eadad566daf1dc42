namespace Q4;

/// <summary>A row of an item table: anything that a player can own.</summary>
public sealed partial class ItemData
{
    /// <summary>Stands for no item, so that screens needn't check for null.</summary>
    public static readonly ItemData NULL = new();

    [ExcelKey("ID")] public int table_idx;
    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("DESC")] public string desc = "";
    [ExcelKey("IMG_ICON")] public string path = "";
    [ExcelKey("FASHION_ID")] public short ResourceID;
    [ExcelKey("RANK")] public eITEM_RANK rank = eITEM_RANK.NORMAL;
    [ExcelKey("TYPE")] public ITEM_TYPE type;
    [ExcelKey("SUB_TYPE")] public eGEAR_SCROLL_SUB_TYPE sub_type;
    [ExcelKey("GEAR_SORT")] public ITEM_SORT_TYPE sortType;
    [ExcelKey("COST")] public int cost;
    [ExcelKey("CHARACTER_LIMIT")] public eCHAR_TYPE characterlimit = eCHAR_TYPE.ALL;
    [ExcelKey("CADDIE_LIMIT")] public eCADDIE_TYPE caddielimit = eCADDIE_TYPE.MAX;
    [ExcelKey("CHARACTER_LV_LIMIT")] public int characterlvlimit;
    [ExcelKey("COLOR_ID")] public short ColorID;
    [ExcelKey("HAIR_COLOR_ID")] public short HairColorID;
    [ExcelKey("BUY_ACTIVE")] public bool buyCan;
    [ExcelKey("SELL_CP")] public int sellCostumeCost;
    [ExcelKey("BUY")] public int buyCostumeCost;
    [ExcelKey("GET_DESC")] public string getDesc = "";
    [ExcelKey("SELL_TYPE")] public eITEM_TYPE sellType;
    [ExcelKey("SELL_COUNT")] public int sellPrice;
    [ExcelKey("GROUP_ID")] public int costume_set_id;

    // Data for items of one kind. Other items share an empty record.
    public GearItemData gearInfo = GearItemData.NULL;
    public SpendItemData spendInfo = SpendItemData.NULL;
    public TicketItemData ticketInfo = TicketItemData.NULL;
    public CaddieFoodItemData caddieFoodInfo = CaddieFoodItemData.NULL;

    /// <summary>The set that another player's gear counts for. Special gear counts for the one that its owner chose.</summary>
    public int GetOtherSetGroupId(int specialGroupId) =>
        !IsGear() ? 0 : sortType == ITEM_SORT_TYPE.SPECIAL ? specialGroupId : gearInfo.setGroupID;
}

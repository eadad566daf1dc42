namespace Plumefrolic;

/// <content>Names and descriptions of rewards and money.</content>
public static partial class CUtil
{
    const string TooltipTitleFormat = "<color=#ffde00ff>{0}</color>";

    public static string GetItemName(eITEM_TYPE type, int itemId) => CTextData.GetText(GetRewardText(type, itemId));

    /// <summary>The name with its count: "500 Gold", but "3 x Ball", since only the names of money are plurals.</summary>
    public static string GetItemName(eITEM_TYPE type, int itemId, long count) => count == 1 ? GetItemName(type, itemId)
        : $"{GetMoneyCommaString(count)} {(GetMoneyTextKey(type) != "" ? "" : "x ")}{GetItemName(type, itemId)}";

    public static string GetItemDesc(eITEM_TYPE type, int itemId) =>
        CTextData.GetText(ItemManager.IsMoneyType(type) ? GetMoneyDescriptionKey(type, itemId) : FindTextKeys(type, itemId)?.Desc);

    /// <summary>The key of a reward's name.</summary>
    public static string GetRewardText(eITEM_TYPE type, int rewardId) =>
        ItemManager.IsMoneyType(type) ? GetMoneyNameKey(type, rewardId) : FindTextKeys(type, rewardId)?.Name ?? "";

    /// <param name="id">0 for the ticket of the current fair.</param>
    static EventModeTicketTable? FindTicket(int id) => Fairs.GetTickeInfo(id) ?? EventModeTicketMgr.Instance.TicketInfo;

    [return: TextKey]
    static string GetMoneyNameKey(eITEM_TYPE type, int id) => type switch
    {
        eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH => "CASH",
        eITEM_TYPE.GOLD => "GOLDCOIN",
        eITEM_TYPE.CUPIN_KEY => "TEXT_EX_CUPIN_KEY_NAME_01",
        eITEM_TYPE.COIN => "COIN",
        eITEM_TYPE.CLUB_COIN => "CLUB_COIN",
        eITEM_TYPE.MILEAGE => "POINT_PREMIUM",
        eITEM_TYPE.TEAMRANKING_COIN => "COIN_RANKING",
        eITEM_TYPE.FRIENDSHIP_POINT => "FRIENDSHIP_POINT",
        _ => FindTicket(id)?.name ?? "",
    };

    [return: TextKey]
    static string GetMoneyDescriptionKey(eITEM_TYPE type, int id) => type switch
    {
        eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH => "CRYSTAL_TEXT",
        eITEM_TYPE.GOLD => "GOLD_TEXT",
        eITEM_TYPE.CUPIN_KEY => "KEY_DESC",
        eITEM_TYPE.COIN => "COIN_MATCH_DESC",
        eITEM_TYPE.CLUB_COIN => "CLUB_COIN_DESC",
        eITEM_TYPE.MILEAGE => "POINT_PREMIUM_DESC",
        eITEM_TYPE.TEAMRANKING_COIN => "COIN_RANKING_DESC",
        eITEM_TYPE.FRIENDSHIP_POINT => "FRIENDSHIP_POINT_DESC",
        _ => FindTicket(id)?.desc ?? "",
    };

    /// <summary>The text key of a currency that prices are shown in; empty for anything else.</summary>
    public static string GetMoneyTextKey(eITEM_TYPE type) =>
        type is eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH or eITEM_TYPE.GOLD ? GetMoneyNameKey(type, 0) : "";

    public static string GetMoneyToolTipText(eITEM_TYPE type, int id) =>
        ItemManager.IsMoneyType(type) ? GetItemToolTipText(GetMoneyNameKey(type, id), GetMoneyDescriptionKey(type, id)) : "";

    /// <param name="name">A text or its key; the same goes for the description.</param>
    public static string GetItemToolTipText(string name, string? desc)
    {
        string title = string.Format(TooltipTitleFormat, ResolveText(name));
        return string.IsNullOrEmpty(desc) ? title : $"{title}\n{ResolveText(desc)}";
    }

    static string ResolveText(string text) => CTextData.HasTextKey(text) ? CTextData.GetText(text) : text;

    /// <summary>Gives a reward's icon a tooltip. The texts are looked up when it is shown, so they follow a change of language.</summary>
    /// <param name="ownedItemId">The player's own item with its upgrades; 0 for any item of this kind.</param>
    public static void SetMiniTooltipLauncher(UIMiniTooltipLauncher? launcher, eITEM_TYPE rewardType, int rewardId, long ownedItemId = 0)
    {
        if (launcher == null) return;
        (launcher.tableIndex, launcher.serverIndex, launcher.packageID) = (0, 0, 0);
        (launcher.caddieType, launcher.tooltipUpdateText) = (eCADDIE_TYPE.MAX, null);
        if (ItemManager.IsMoneyType(rewardType))
        {
            launcher.tooltipUpdateText = () => GetMoneyToolTipText(rewardType, rewardId);
        }
        else if (rewardType == eITEM_TYPE.CADDIE)
        {
            if (CCaddieData.Instance.GetCaddie((eCADDIE_TYPE)rewardId) is { } caddie) launcher.caddieType = caddie.type;
        }
        else if (FindTextKeys(rewardType, rewardId) is (string name, string desc))
        {
            launcher.tooltipUpdateText = () => GetItemToolTipText(name, desc);
            bool isSingleItem = !IsOffer(rewardType) && rewardType != eITEM_TYPE.SELECT_PACKAGE;
            if (rewardType == eITEM_TYPE.PACKAGE)
                launcher.packageID = Shop.GetShopItemFromRewardTableId(rewardId)?.m_itemID ?? 0;
            if (isSingleItem && Items.GetItem(rewardId).IsDetailPopupType()) launcher.tableIndex = rewardId;
            if (ownedItemId > 0) launcher.serverIndex = InventoryManager.GetServerIndex(ownedItemId, Items.GetItem(rewardId).type);
        }
    }

    /// <summary>Shop offers, which never end up in the bag themselves.</summary>
    static bool IsOffer(eITEM_TYPE type) => type is eITEM_TYPE.PACKAGE or eITEM_TYPE.PERIOD or eITEM_TYPE.GRADEUP or eITEM_TYPE.BIRDIE_PASS;

    public static string GetNameKey(eITEM_TYPE type, int id) => FindTextKeys(type, id)?.Name ?? "";

    /// <summary>The keys of an item's name and description, or null if there is no such item.</summary>
    static (string Name, string Desc)? FindTextKeys(eITEM_TYPE type, int id)
    {
        if (type == eITEM_TYPE.CADDIE)
            return CCaddieData.Instance.GetCaddie((eCADDIE_TYPE)id) is { } caddie ? (caddie.name, caddie.desc) : null;
        if (type == eITEM_TYPE.SELECT_PACKAGE)
            return CPackageShop.Instance.GetSelectPackageItemsById(id)?.LastOrDefault() is { } choice
                ? (choice.m_popup_title, choice.m_tooltip_desc) : null;
        if (IsOffer(type))
            return Shop.GetShopItemFromRewardTableId(id) is { } offer ? (offer.m_itemTitle, offer.m_itemDesc)
                : CPackageShop.Instance.GetItemsById(id)?.FirstOrDefault() is { } content ? (content.m_title, content.m_desc)
                : null;
        ItemData item = Items.GetItem(id);
        return item == ItemData.NULL ? null : (item.name, item.desc);
    }

    public static string GetCharacterName(eCHAR_TYPE character) =>
        character.IsGolfer() ? CTextData.GetText($"NPC_NAME_{character}") : "";

    public static string GetCharGradeStr(eMATCH_GRADE grade) => CTextData.GetText(grade.ToString());
}

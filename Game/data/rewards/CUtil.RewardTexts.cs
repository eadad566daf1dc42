namespace Plumefrolic;

/// <content>Rewards and money in words.</content>
public static partial class CUtil
{
    const string ToolTipName = "<color=#ffde00ff>{0}</color>";

    public static string GetItemName(eITEM_TYPE type, int itemId) => CTextData.GetText(GetRewardText(type, itemId));

    /// <summary>So much of it. Gold and gems are many by their names, all else is one.</summary>
    public static string GetItemName(eITEM_TYPE type, int itemId, long count) => count == 1 ? GetItemName(type, itemId)
        : $"{GetMoneyCommaString(count)} {(GetMoneyTextKey(type) != "" ? "" : "x ")}{GetItemName(type, itemId)}";

    public static string GetItemDesc(eITEM_TYPE type, int itemId) =>
        CTextData.GetText(ItemManager.IsMoneyType(type) ? MoneyDescription(type, itemId) : Words(type, itemId)?.Desc);

    /// <summary>The key of a reward's name.</summary>
    public static string GetRewardText(eITEM_TYPE type, int rewardId) =>
        ItemManager.IsMoneyType(type) ? MoneyName(type, rewardId) : Words(type, rewardId)?.Name ?? "";

    /// <param name="id">0 for that of the chosen fair.</param>
    static EventModeTicketTable? Ticket(int id) => Fairs.GetTickeInfo(id) ?? EventModeTicketMgr.Instance.TicketInfo;

    [return: TextKey]
    static string MoneyName(eITEM_TYPE type, int id) => type switch
    {
        eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH => "CASH",
        eITEM_TYPE.GOLD => "GOLDCOIN",
        eITEM_TYPE.CUPIN_KEY => "TEXT_EX_CUPIN_KEY_NAME_01",
        eITEM_TYPE.COIN => "COIN",
        eITEM_TYPE.CLUB_COIN => "CLUB_COIN",
        eITEM_TYPE.MILEAGE => "POINT_PREMIUM",
        eITEM_TYPE.TEAMRANKING_COIN => "COIN_RANKING",
        eITEM_TYPE.FRIENDSHIP_POINT => "FRIENDSHIP_POINT",
        _ => Ticket(id)?.name ?? "",
    };

    [return: TextKey]
    static string MoneyDescription(eITEM_TYPE type, int id) => type switch
    {
        eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH => "CRYSTAL_TEXT",
        eITEM_TYPE.GOLD => "GOLD_TEXT",
        eITEM_TYPE.CUPIN_KEY => "KEY_DESC",
        eITEM_TYPE.COIN => "COIN_MATCH_DESC",
        eITEM_TYPE.CLUB_COIN => "CLUB_COIN_DESC",
        eITEM_TYPE.MILEAGE => "POINT_PREMIUM_DESC",
        eITEM_TYPE.TEAMRANKING_COIN => "COIN_RANKING_DESC",
        eITEM_TYPE.FRIENDSHIP_POINT => "FRIENDSHIP_POINT_DESC",
        _ => Ticket(id)?.desc ?? "",
    };

    /// <summary>The key of the money that prices are written in; no other money has prices.</summary>
    public static string GetMoneyTextKey(eITEM_TYPE type) =>
        type is eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH or eITEM_TYPE.GOLD ? MoneyName(type, 0) : "";

    public static string GetMoneyToolTipText(eITEM_TYPE type, int id) =>
        ItemManager.IsMoneyType(type) ? GetItemToolTipText(MoneyName(type, id), MoneyDescription(type, id)) : "";

    /// <param name="name">A text or the key of one, like the description.</param>
    public static string GetItemToolTipText(string name, string? desc)
    {
        string title = string.Format(ToolTipName, TextOf(name));
        return string.IsNullOrEmpty(desc) ? title : $"{title}\n{TextOf(desc)}";
    }

    static string TextOf(string text) => CTextData.HasTextKey(text) ? CTextData.GetText(text) : text;

    /// <summary>
    /// Lets the icon of a reward tell what it is. The words are found when they are shown, in the language of that moment.
    /// </summary>
    /// <param name="owned">The player's own piece, with all that has become of it; 0 for any of its kind.</param>
    public static void SetMiniTooltipLauncher(UIMiniTooltipLauncher? launcher, eITEM_TYPE rewardType, int rewardId, long owned = 0)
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
        else if (Words(rewardType, rewardId) is (string name, string desc))
        {
            launcher.tooltipUpdateText = () => GetItemToolTipText(name, desc);
            bool isOne = !IsOffer(rewardType) && rewardType != eITEM_TYPE.SELECT_PACKAGE;
            if (rewardType == eITEM_TYPE.PACKAGE)
                launcher.packageID = CCashShop.Instance.GetShopItemFromRewardTableId(rewardId)?.m_itemID ?? 0;
            if (isOne && Items.GetItem(rewardId).IsDetailPopupType()) launcher.tableIndex = rewardId;
            if (owned > 0) launcher.serverIndex = InventoryManager.GetServerIndex(owned, Items.GetItem(rewardId).type);
        }
    }

    /// <summary>What the shop sells as a whole and nobody keeps in a bag.</summary>
    static bool IsOffer(eITEM_TYPE type) => type is eITEM_TYPE.PACKAGE or eITEM_TYPE.PERIOD or eITEM_TYPE.GRADEUP or eITEM_TYPE.BIRDIE_PASS;

    public static string GetNameKey(eITEM_TYPE type, int id) => Words(type, id)?.Name ?? "";

    /// <summary>The keys of a thing's name and description, or null if there is no such thing.</summary>
    static (string Name, string Desc)? Words(eITEM_TYPE type, int id)
    {
        if (type == eITEM_TYPE.CADDIE)
            return CCaddieData.Instance.GetCaddie((eCADDIE_TYPE)id) is { } caddie ? (caddie.name, caddie.desc) : null;
        if (type == eITEM_TYPE.SELECT_PACKAGE)
            return CPackageShop.Instance.GetSelectPackageItemsById(id)?.LastOrDefault() is { } choice
                ? (choice.m_popup_title, choice.m_tooltip_desc) : null;
        if (IsOffer(type))
            return CCashShop.Instance.GetShopItemFromRewardTableId(id) is { } offer ? (offer.m_itemTitle, offer.m_itemDesc)
                : CPackageShop.Instance.GetItemsById(id)?.FirstOrDefault() is { } content ? (content.m_title, content.m_desc)
                : null;
        ItemData item = Items.GetItem(id);
        return item == ItemData.NULL ? null : (item.name, item.desc);
    }

    public static string GetCharacterName(eCHAR_TYPE character) =>
        character.IsGolfer() ? CTextData.GetText($"NPC_NAME_{character}") : "";

    public static string GetCharGradeStr(eMATCH_GRADE grade) => CTextData.GetText(grade.ToString());
}

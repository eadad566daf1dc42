namespace Q4;

/// <content>How much the player can have, and what to do when there is no more room.</content>
public sealed partial class InventoryManager
{
    const int MostCostumes = 600;
    const int MostCostumesForBoxes = 100;
    const int MostSpendItemsForPurchases = 10;
    const int MostOfPile = 999_999_999;

    /// <param name="more">How many come.</param>
    public bool IsFullGearInventory(int more = 1) => GetGearItemCount() + more > Items.GearSlotCount;

    /// <inheritdoc cref="IsFullGearInventory"/>
    public bool IsFullSkillCardInventory(int more = 1) => GetSkillCardItemCount() + more > SIZE_DEFINE.MAX_SKILL_CARD_VIEW_COUNT;

    public bool IsFullCostumeInventory() => GetMyCostumeItemCount() >= MostCostumes;

    /// <summary>A mark to ask for, not a limit: a wardrobe holds all clothes that there are, and boxes open beyond it.</summary>
    public bool IsFullCostumeItemInventory() => GetMyCostumeItemCount() >= MostCostumesForBoxes;

    /// <summary>Another mark. Things are sold until their pile is full.</summary>
    public bool IsFullSpendItemInventory() => GetTheNumberOfSpendItemCount() >= MostSpendItemsForPurchases;

    /// <summary>Whether there is no room for a thing. Then the player is told what to do.</summary>
    /// <param name="count">How many of it come, or how much money.</param>
    public bool IsFullWarningByItemIDX(int itemIdx, eITEM_TYPE itemType, int count = 0)
    {
        bool isFull = IsFullWarningItemRecv(itemIdx, itemType, count, out eITEM_TYPE maxType);
        if (isFull) ShowFullMessage(maxType);
        return isFull;
    }

    /// <param name="maxType">What there is too much of. Boxes can hold other things than they are.</param>
    public bool IsFullWarningItemRecv(int itemIdx, eITEM_TYPE itemType, int count, out eITEM_TYPE maxType)
    {
        maxType = itemType == eITEM_TYPE.PAY_CASH ? eITEM_TYPE.CASH : itemType;
        if (maxType is eITEM_TYPE.GOLD or eITEM_TYPE.CASH)
            return CAccountLevelData.Instance.AccountInfo.GetMoneyByType(maxType, -1) + (long)count > MostOfPile;
        if (itemType == eITEM_TYPE.PACKAGE) return HasNoRoomForPackage(itemIdx, count, out maxType);
        ITEM_TYPE kind = Items.Find(itemIdx)?.type ?? ITEM_TYPE.NULL;
        if (kind != ITEM_TYPE.NULL) maxType = ItemManager.GetKind(kind);
        return maxType switch
        {
            eITEM_TYPE.GEAR => IsFullGearInventory(Math.Max(count, 1)),
            eITEM_TYPE.SKILL_CARD => IsFullSkillCardInventory(Math.Max(count, 1)),
            eITEM_TYPE.SPEND => Sum(ITEM_TYPE.USE) >= MostOfPile,
            eITEM_TYPE.GEAR_SCROLL => Sum(ITEM_TYPE.GEAR_SCROLL) >= MostOfPile,
            eITEM_TYPE.TICKET => Sum(ITEM_TYPE.TICKET) >= MostOfPile,
            eITEM_TYPE.GEAR_PIECE => Sum(ITEM_TYPE.GEAR_PIECE) >= MostOfPile,
            eITEM_TYPE.CADDIE_FOOD => Sum(ITEM_TYPE.CADDIE_FOOD) >= MostOfPile,
            eITEM_TYPE.LUCKYBOX => HasNoRoomForBox(itemIdx, count, out maxType),
            _ => false,
        };
    }

    /// <summary>All that is in it comes at once, out of the boxes in it too.</summary>
    bool HasNoRoomForPackage(int packageId, int count, out eITEM_TYPE maxType)
    {
        maxType = eITEM_TYPE.NONE;
        foreach (CPackageShopData content in CPackageShop.Instance.GetItemsById(packageId) ?? [])
            if (IsFullWarningItemRecv(content.m_rewardItemID, content.m_rewardType, content.m_itemCount * Math.Max(count, 1), out maxType))
                return true;
        return false;
    }

    /// <summary>Whatever may be in it must have room.</summary>
    bool HasNoRoomForBox(int boxId, int boxes, out eITEM_TYPE maxType)
    {
        maxType = eITEM_TYPE.NONE;
        foreach (LuckyBoxData draw in Items.GetLuckyBoxDataList(boxId) ?? [])
            foreach (CLuckeyBagData content in CLuckyBag.Instance.GetItemsByBagGroupId(draw.luckyNumber, draw.group) ?? [])
                if (IsFullWarningItemRecv(content.m_rewardItemID, content.m_rewardType, boxes, out maxType)) return true;
        return false;
    }

    /// <summary>Tells what there is too much of, and leads there.</summary>
    public static void ShowFullMessage(eITEM_TYPE typeItem)
    {
        if (typeItem == eITEM_TYPE.GEAR) ShowInventoryFullMessage();
        else if (typeItem == eITEM_TYPE.SKILL_CARD) ShowSkillCardInventoryFullMessage();
        else UIWindowManager.Instance?.ShowInstancePopup("NERR_CURRENCY_LIMIT");
    }

    /// <summary>For whatever may bring gear. Without room the player is told, and can go and make some.</summary>
    /// <returns>Whether there is room.</returns>
    public bool CheckRoomForGear(int count = 1)
    {
        if (!IsFullGearInventory(count)) return true;
        ShowInventoryFullMessage();
        return false;
    }

    /// <summary>For gear that is used up: the cards in it come back. Without room in the album the player is told.</summary>
    public bool CheckRoomForCardsIn(params IEnumerable<ServerItemData> gear) =>
        CheckRoomForCards(gear.Count(static piece => piece.equip_skillcard_slot != 0));

    public bool CheckRoomForCards(int count)
    {
        if (count == 0 || !IsFullSkillCardInventory(count)) return true;
        UIWindowManager.Instance?.ShowInstancePopup("SKILLCARD_TEXT_19");
        return false;
    }

    public static void ShowInventoryFullMessage() => AskToMakeRoom("FULL_INVENTORY", ITEM_TYPE.WOOD);

    public static void ShowSkillCardInventoryFullMessage() => AskToMakeRoom("SKILLCARD_TEXT_20", ITEM_TYPE.SKILL_CARD);

    static void AskToMakeRoom(string message, ITEM_TYPE kind) => UIWindowManager.Instance?.ShowMessagePopupWithClose(
        CTextData.GetText(message), CTextData.GetText("GO_GEAR"),
        () => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.GEAR, isShortCut: true, shortcutTab: $"{kind}"));
}

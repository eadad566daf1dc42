namespace Q4;

/// <content>How much the player can have, and what to do when there is no more room.</content>
public sealed partial class InventoryManager
{
    const int MaxCostumes = 600;
    const int MaxCostumesForBoxes = 100;
    const int MaxSpendItemsForPurchases = 10;
    const int MaxPileSize = 999_999_999;

    /// <param name="newCount">The number of new pieces.</param>
    public bool IsFullGearInventory(int newCount = 1) => GetGearItemCount() + newCount > Items.GearSlotCount;

    /// <inheritdoc cref="IsFullGearInventory"/>
    public bool IsFullSkillCardInventory(int newCount = 1) => GetSkillCardItemCount() + newCount > SIZE_DEFINE.MAX_SKILL_CARD_VIEW_COUNT;

    public bool IsFullCostumeInventory() => GetMyCostumeItemCount() >= MaxCostumes;

    /// <summary>A threshold, not a limit: the wardrobe has room for all clothes, and boxes can still be opened.</summary>
    public bool IsFullCostumeItemInventory() => GetMyCostumeItemCount() >= MaxCostumesForBoxes;

    /// <summary>A threshold, too. Consumables can be bought until their pile is full.</summary>
    public bool IsFullSpendItemInventory() => GetTheNumberOfSpendItemCount() >= MaxSpendItemsForPurchases;

    /// <summary>Whether there is no room for an item. If so, the player is told what to do.</summary>
    /// <param name="count">The number of items or the amount of money.</param>
    public bool IsFullWarningByItemIDX(int itemIdx, eITEM_TYPE itemType, int count = 0)
    {
        bool isFull = IsFullWarningItemRecv(itemIdx, itemType, count, out eITEM_TYPE maxType);
        if (isFull) ShowFullMessage(maxType);
        return isFull;
    }

    /// <param name="maxType">The kind that there is too much of. For boxes this can be the kind of the content.</param>
    public bool IsFullWarningItemRecv(int itemIdx, eITEM_TYPE itemType, int count, out eITEM_TYPE maxType)
    {
        maxType = itemType == eITEM_TYPE.PAY_CASH ? eITEM_TYPE.CASH : itemType;
        if (maxType is eITEM_TYPE.GOLD or eITEM_TYPE.CASH)
            return Account.GetMoneyByType(maxType, -1) + (long)count > MaxPileSize;
        if (itemType == eITEM_TYPE.PACKAGE) return HasNoRoomForPackage(itemIdx, count, out maxType);
        ITEM_TYPE kind = Items.Find(itemIdx)?.type ?? ITEM_TYPE.NULL;
        if (kind != ITEM_TYPE.NULL) maxType = ItemManager.GetServerKind(kind);
        return maxType switch
        {
            eITEM_TYPE.GEAR => IsFullGearInventory(Math.Max(count, 1)),
            eITEM_TYPE.SKILL_CARD => IsFullSkillCardInventory(Math.Max(count, 1)),
            eITEM_TYPE.SPEND => SumCounts(ITEM_TYPE.USE) >= MaxPileSize,
            eITEM_TYPE.GEAR_SCROLL => SumCounts(ITEM_TYPE.GEAR_SCROLL) >= MaxPileSize,
            eITEM_TYPE.TICKET => SumCounts(ITEM_TYPE.TICKET) >= MaxPileSize,
            eITEM_TYPE.GEAR_PIECE => SumCounts(ITEM_TYPE.GEAR_PIECE) >= MaxPileSize,
            eITEM_TYPE.CADDIE_FOOD => SumCounts(ITEM_TYPE.CADDIE_FOOD) >= MaxPileSize,
            eITEM_TYPE.LUCKYBOX => HasNoRoomForBox(itemIdx, count, out maxType),
            _ => false,
        };
    }

    /// <summary>A package's content arrives at once, including the content of boxes in it.</summary>
    bool HasNoRoomForPackage(int packageId, int count, out eITEM_TYPE maxType)
    {
        maxType = eITEM_TYPE.NONE;
        foreach (CPackageShopData content in CPackageShop.Instance.GetItemsById(packageId) ?? [])
            if (IsFullWarningItemRecv(content.m_rewardItemID, content.m_rewardType, content.m_itemCount * Math.Max(count, 1), out maxType))
                return true;
        return false;
    }

    /// <summary>There must be room for everything that the box may contain.</summary>
    bool HasNoRoomForBox(int boxId, int boxCount, out eITEM_TYPE maxType)
    {
        maxType = eITEM_TYPE.NONE;
        foreach (LuckyBoxData group in Items.GetLuckyBoxDataList(boxId) ?? [])
            foreach (CLuckeyBagData content in CLuckyBag.Instance.GetItemsByBagGroupId(group.luckyNumber, group.group) ?? [])
                if (IsFullWarningItemRecv(content.m_rewardItemID, content.m_rewardType, boxCount, out maxType)) return true;
        return false;
    }

    /// <summary>Tells the player what there is too much of, and offers to open the bag.</summary>
    public static void ShowFullMessage(eITEM_TYPE itemType)
    {
        if (itemType == eITEM_TYPE.GEAR) ShowInventoryFullMessage();
        else if (itemType == eITEM_TYPE.SKILL_CARD) ShowSkillCardInventoryFullMessage();
        else UIWindowManager.Instance?.ShowInstancePopup("NERR_CURRENCY_LIMIT");
    }

    /// <summary>Checks the room for new gear. If there is none, the player is told and can make some.</summary>
    /// <returns>Whether there is room.</returns>
    public bool CheckRoomForGear(int count = 1)
    {
        if (!IsFullGearInventory(count)) return true;
        ShowInventoryFullMessage();
        return false;
    }

    /// <summary>Checks the room for the cards that return from used-up gear. If there is none, the player is told.</summary>
    public bool CheckRoomForCardsIn(params IEnumerable<ServerItemData> gear) =>
        CheckRoomForCards(gear.Count(static piece => piece.equip_skillcard_slot != 0));

    public bool CheckRoomForCards(int count)
    {
        if (count == 0 || !IsFullSkillCardInventory(count)) return true;
        UIWindowManager.Instance?.ShowInstancePopup("SKILLCARD_TEXT_19");
        return false;
    }

    public static void ShowInventoryFullMessage() => OfferToMakeRoom("FULL_INVENTORY", ITEM_TYPE.WOOD);

    public static void ShowSkillCardInventoryFullMessage() => OfferToMakeRoom("SKILLCARD_TEXT_20", ITEM_TYPE.SKILL_CARD);

    /// <summary>Offers to open the bag, except during a round.</summary>
    static void OfferToMakeRoom(string message, ITEM_TYPE kind)
    {
        if (CSceneMgr.Instance.IsSceneMainGame()) UIWindowManager.Instance?.ShowInstancePopup(message);
        else UIWindowManager.Instance?.ShowMessagePopupWithClose(CTextData.GetText(message), CTextData.GetText("GO_GEAR"),
            () => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.GEAR, isShortCut: true, shortcutTab: $"{kind}"));
    }
}

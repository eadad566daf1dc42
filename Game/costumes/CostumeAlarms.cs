namespace Plumefrolic;

/// <summary>The badges that tell of new clothes, and of prizes in the book of them.</summary>
static class CostumeAlarms
{
    static readonly (string Part, ITEM_TYPE Type)[] Parts =
        [("FT_BODY", ITEM_TYPE.CLOTHES), ("FT_HAIR", ITEM_TYPE.HAIR), ("FT_GLASS", ITEM_TYPE.FACE), ("FT_BACK", ITEM_TYPE.BAG)];

    static eCHAR_TYPE Shown => Golfers.CurrentCharacter;

    static IEnumerable<eCHAR_TYPE> Others => Golfers.GetAllHaveCharacter().Keys.Where(static other => other != Shown);

    /// <summary>
    /// Each golfer's wardrobe has a badge for each part, and the way to the others one for all of them. The book's tells of books only. A
    /// full wardrobe calls from both sides.
    /// </summary>
    public static IEnumerable<(string Key, Func<bool> IsNew)> Questions =>
    [
        ("Costume_SlotMachine_Tab", static () => CostumeSlotMachineManager.Instance.HasNews),
        ("Costume_Book", static () => CCostumeData.Instance.IsReadyReward(Shown)),
        ("Costume_Book_RewardAll", static () => CCostumeData.Instance.IsReadyCostumeBookReward(Shown)),
        ("Costume_Book_Others", static () => Others.Any(CCostumeData.Instance.IsReadyReward)),
        ("Costume_New_Checker",
            static () => Others.Any(static other => CCostumeData.Instance.IsReadyReward(other) || Bag.HasNew(item => IsFor(other, item)))),
        ("Costume_Full", static () => Bag.IsFullCostumeInventory()), ("Caddie_Costume_Full", static () => Bag.IsFullCostumeInventory()),
        .. from golfer in GolferRoster.All
           from part in Parts
           select ($"{golfer}_{part.Part}", (Func<bool>)(() => Bag.HasNew(item => item.type == part.Type && IsFor(golfer, item)))),
    ];

    /// <summary>Nobody can look at the clothes of a golfer who hasn't come yet.</summary>
    static bool IsFor(eCHAR_TYPE golfer, ItemData item) =>
        item.IsCharacterCostume() && item.characterlimit == golfer && Golfers.hasCharacterSlot(golfer);

    /// <summary>All of the golfer's clothes have been seen.</summary>
    public static void ClearNewMarks(eCHAR_TYPE golfer) =>
        ClearNewMarks(item => item.IsCharacterCostume() && item.characterlimit == golfer);

    /// <summary>All of the caddie's clothes have been seen.</summary>
    public static void ClearNewMarks(eCADDIE_TYPE caddie) => ClearNewMarks(item => item.IsCostume() && item.caddielimit == caddie);

    static void ClearNewMarks(Func<ItemData, bool> isSeen)
    {
        foreach (ServerItemData item in Bag.GetHaveItemDic().Values)
            if (item.is_new && isSeen(item.itemInfo)) Bag.RemoveNewMarkItem(item.server_idx);
    }
}

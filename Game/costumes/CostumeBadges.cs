namespace Plumefrolic;

/// <summary>The badges for new clothes and for rewards in the costume book.</summary>
static class CostumeBadges
{
    static readonly (string Part, ITEM_TYPE Type)[] Parts =
        [("FT_BODY", ITEM_TYPE.CLOTHES), ("FT_HAIR", ITEM_TYPE.HAIR), ("FT_GLASS", ITEM_TYPE.FACE), ("FT_BACK", ITEM_TYPE.BAG)];

    static eCHAR_TYPE CurrentGolfer => Golfers.CurrentCharacter;

    static IEnumerable<eCHAR_TYPE> OtherGolfers => Golfers.GetAllHaveCharacter().Keys.Where(static golfer => golfer != CurrentGolfer);

    /// <summary>
    /// Each part of a golfer's wardrobe has a badge, and the button for the other golfers has a single one for all of them. The book's
    /// badge only concerns books. A full wardrobe shows one for golfers and one for caddies.
    /// </summary>
    public static IEnumerable<(string Key, Func<bool> HasNews)> NewsChecks =>
    [
        ("Costume_SlotMachine_Tab", static () => SlotMachine.HasNews),
        ("Costume_Book", static () => Costumes.IsReadyReward(CurrentGolfer)),
        ("Costume_Book_RewardAll", static () => Costumes.IsReadyCostumeBookReward(CurrentGolfer)),
        ("Costume_Book_Others", static () => OtherGolfers.Any(Costumes.IsReadyReward)),
        ("Costume_New_Checker",
            static () => OtherGolfers.Any(static golfer => Costumes.IsReadyReward(golfer)
                || Inventory.HasNew(item => IsForGolfer(golfer, item)))),
        ("Costume_Full", static () => Inventory.IsFullCostumeInventory()),
        ("Caddie_Costume_Full", static () => Inventory.IsFullCostumeInventory()),
        .. from golfer in GolferRoster.All
           from part in Parts
           select ($"{golfer}_{part.Part}",
               (Func<bool>)(() => Inventory.HasNew(item => item.type == part.Type && IsForGolfer(golfer, item)))),
    ];

    /// <summary>Clothes of golfers who haven't joined yet don't count, because the player can't see them.</summary>
    static bool IsForGolfer(eCHAR_TYPE golfer, ItemData item) =>
        item.IsCharacterCostume() && item.characterlimit == golfer && Golfers.hasCharacterSlot(golfer);

    /// <summary>Marks all of the golfer's clothes as seen.</summary>
    public static void ClearNewMarks(eCHAR_TYPE golfer) =>
        ClearNewMarks(item => item.IsCharacterCostume() && item.characterlimit == golfer);

    /// <summary>Marks all of the caddie's clothes as seen.</summary>
    public static void ClearNewMarks(eCADDIE_TYPE caddie) => ClearNewMarks(item => item.IsCostume() && item.caddielimit == caddie);

    static void ClearNewMarks(Func<ItemData, bool> isSeen)
    {
        foreach (ServerItemData item in Inventory.GetHaveItemDic().Values)
            if (item.is_new && isSeen(item.itemInfo)) Inventory.RemoveNewMarkItem(item.server_idx);
    }
}

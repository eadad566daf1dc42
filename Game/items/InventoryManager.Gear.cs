/*
 * Brings gear and skill cards from the server's records into haveItems and keeps the links between
 * them. SetServerGearItem updates owned gear or hands new gear to AddGearItem, which may also put
 * it on. A card and its gear point at each other through equip_gear_slot and equip_skillcard_slot,
 * and the two-key SetServerSkillCard sets both ends. Gear must be stored before its card arrives,
 * or only the card's end is set.
 */
namespace Q4;

/// <content>Gear, and the cards in it.</content>
public sealed partial class InventoryManager
{
    public void SetServerGearItem(GEARITEM gear, bool isNew)
    {
        ItemData info = Items.GetItem(gear.itemId);
        // The key below depends on the item's type, so gear that the tables don't know can't be
        // stored. The player sees its id instead.
        if (info == ItemData.NULL)
        {
            UIWindowManager.Instance?.ShowMessagePopup($"Not Found Server GEARITEM.ItemId {gear.itemId} In GEAR_TABLE");
            return;
        }
        ulong key = GetServerIndex(gear.itemUniqueId, info.type);
        if (key == 0) return;
        // For owned gear only the values are copied. Who wears it, its card and its is_new mark
        // stay as they are.
        if (haveItems.TryGetValue(key, out ServerItemData? ownedItem)) CopyGearData(gear, ownedItem);
        else AddGearItem(gear, key, isNew);
        CheckInventoryNotification();
    }

    public void SetLock(ulong serverIndex, byte isLock)
    {
        if (!haveItems.TryGetValue(serverIndex, out ServerItemData? item)) return;
        item.is_lock = isLock;
        CheckInventoryNotification();
    }

    static void CopyGearData(GEARITEM gear, ServerItemData ownedItem)
    {
        (ownedItem.rank, ownedItem.enchant_count, ownedItem.is_lock) = (gear.itemRank, gear.enchantCount, gear.isLock);
        (ownedItem.gear_abt, ownedItem.gear_rank_abt) = (gear.totalAbt, gear.abtBonus);
        (ownedItem.gear_enchant_abt, ownedItem.gear_fitting_abt) = (gear.abtEnchant, gear.abtFitting);
        (ownedItem.fitting_count, ownedItem.fitting_char_slot) = (gear.fittingLevel, gear.fittingCharSlot);
    }

    /// <summary>Gear that only one golfer can wear is put on at once if there is nothing in its place.</summary>
    public void AddGearItem(GEARITEM gear, ulong serverIndex, bool isNew)
    {
        // Gear that is already owned is left alone; SetServerGearItem is the way to update it.
        if (serverIndex == 0 || haveItems.ContainsKey(serverIndex)) return;
        var ownedItem = new ServerItemData { server_idx = serverIndex, table_idx = gear.itemId, is_new = isNew };
        CopyGearData(gear, ownedItem);
        StoreItem(ownedItem);
        ItemData info = ownedItem.itemInfo;
        // The wearer named by the server comes first. Otherwise gear limited to one golfer is put
        // on only if that golfer has nothing of this type, so worn gear isn't replaced.
        if (gear.equipCharSlot != ServerItemData.NOBODY) EquipItem(serverIndex, (eCHAR_TYPE)gear.equipCharSlot);
        else if (info.characterlimit.IsGolfer() && GetEquipServerIdx(info.characterlimit, info.type) == 0)
            EquipItem(serverIndex, info.characterlimit);
    }

    public void SetServerSkillCard(SKILL_CARD card, bool isNew)
    {
        ulong key = GetServerIndex(card.itemUniqueId, ITEM_TYPE.SKILL_CARD);
        if (key == 0) return;
        if (!haveItems.TryGetValue(key, out ServerItemData? ownedItem))
            StoreItem(ownedItem = new ServerItemData { server_idx = key, table_idx = card.itemId, is_new = isNew });
        (ownedItem.rank, ownedItem.enchant_count, ownedItem.is_lock) = (card.itemRank, card.itemLevel, card.isLock ? (byte)1 : (byte)0);
        // A gear id below 1 means that the card is in no gear. It is passed on as 0, which also
        // takes the card out of its former gear.
        SetServerSkillCard(key,
            card.equipGearUniqueId < 1 ? 0 : GetServerIndex(card.equipGearUniqueId, ItemManager.GetClientGearType(card.equipGearType)));
    }

    /// <summary>
    /// Puts a card into gear, or only takes it out. A card fits into one piece of gear at a time, and a piece holds one card.
    /// </summary>
    /// <param name="gearServerIndex">0 for no gear.</param>
    public void SetServerSkillCard(ulong serverIndex, ulong gearServerIndex)
    {
        if (!haveItems.TryGetValue(serverIndex, out ServerItemData? card)) return;
        CheckInventoryNotification();
        // The old gear is freed first. Otherwise two pieces would claim the same card after a
        // move.
        if (haveItems.TryGetValue(card.equip_gear_slot, out ServerItemData? previousGear)) previousGear.equip_skillcard_slot = 0;
        card.equip_gear_slot = gearServerIndex;
        // Ends here when the card is only taken out, since no gear is found under 0.
        if (!haveItems.TryGetValue(gearServerIndex, out ServerItemData? gear)) return;
        // A card that was in the gear before is freed. If X moves from gear 1 to gear 2, which
        // holds Y, gear 1 ends up empty and Y is in no gear. The comparison keeps X's own new link
        // from being cleared.
        if (gear.equip_skillcard_slot != serverIndex && haveItems.TryGetValue(gear.equip_skillcard_slot, out ServerItemData? previousCard))
            previousCard.equip_gear_slot = 0;
        gear.equip_skillcard_slot = serverIndex;
    }

    public void SetServerSkillCardEnchant(ulong serverIndex, int enchantCount)
    {
        if (!haveItems.TryGetValue(serverIndex, out ServerItemData? card)) return;
        card.enchant_count = enchantCount;
        CheckInventoryNotification();
    }
}

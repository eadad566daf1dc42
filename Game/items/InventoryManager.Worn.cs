namespace Q4;

/// <content>What each golfer wears. Golfers wear their own clothes where the player has chosen nothing.</content>
public sealed partial class InventoryManager
{
    readonly Dictionary<eCHAR_TYPE, Dictionary<ITEM_TYPE, ulong>> equipItem = [];
    readonly Dictionary<eCHAR_TYPE, Dictionary<ITEM_TYPE, ItemData>> mDefaultEquip = [];

    public void Parse()
    {
        mDefaultEquip.Clear();
        foreach (CharacterSlotData golfer in BinaryParser.StartLoadData<CharacterSlotData>("CHARACTER_SLOT_TABLE_data"))
            mDefaultEquip.TryAdd(golfer.mCharType,
                golfer.DefaultItems.ToDictionary(item => item.Type, item => Items.GetItem(item.ItemId)));
    }

    /// <summary>An item can be worn by one golfer at a time, and a golfer wears one item of each kind.</summary>
    public void EquipItem(ulong serverIndex, eCHAR_TYPE golfer)
    {
        if (!haveItems.TryGetValue(serverIndex, out ServerItemData? item)) return;
        TakeOff(item);
        if (!equipItem.TryGetValue(golfer, out Dictionary<ITEM_TYPE, ulong>? wornItems)) equipItem[golfer] = wornItems = [];
        ITEM_TYPE itemType = GetItemType(serverIndex);
        if (haveItems.TryGetValue(wornItems.GetValueOrDefault(itemType), out ServerItemData? previousItem)) TakeOff(previousItem);
        wornItems[itemType] = serverIndex;
        SetWearer(item, (byte)golfer);
    }

    public void ReleaseItem(ulong serverIndex)
    {
        if (haveItems.TryGetValue(serverIndex, out ServerItemData? item)) TakeOff(item);
    }

    /// <summary>Also clears the set chosen for special gear.</summary>
    void TakeOff(ServerItemData item)
    {
        if (item.equip_char_slot == ServerItemData.NOBODY) return;
        var golfer = (eCHAR_TYPE)item.equip_char_slot;
        equipItem.GetValueOrDefault(golfer)?.Remove(GetItemType(item.server_idx));
        if (item.itemInfo.IsGear() && item.itemInfo.sortType == ITEM_SORT_TYPE.SPECIAL
            && Golfers.GetHaveCharacterSlot(golfer) is { } slot) slot.specialGearGroupId = 0;
        SetWearer(item, ServerItemData.NOBODY);
    }

    void SetWearer(ServerItemData item, byte golfer)
    {
        item.equip_char_slot = golfer;
        CheckInventoryNotification();
        if (item.itemInfo.IsCharacterCostume() && GetCostumeFromServerInfoByUniqueId((long)(item.server_idx % itemTypeUnit)) is { } costume)
            costume.costumeEquipCharSlot = golfer;
    }

    /// <summary>The keys of everything that a golfer wears.</summary>
    public IReadOnlyDictionary<ITEM_TYPE, ulong> GetEquipItems(eCHAR_TYPE golfer) => equipItem.GetValueOrDefault(golfer) ?? [];

    /// <summary>0 if the golfer wears none of the player's items there.</summary>
    public ulong GetEquipServerIdx(eCHAR_TYPE golfer, ITEM_TYPE type) => equipItem.GetValueOrDefault(golfer)?.GetValueOrDefault(type) ?? 0;

    public long GetEquipServerUniqueId(eCHAR_TYPE golfer, ITEM_TYPE type) => GetServerUniqueId(GetEquipServerIdx(golfer, type));

    ServerItemData GetWornItem(eCHAR_TYPE golfer, ITEM_TYPE type) => GetHaveItem(GetEquipServerIdx(golfer, type));

    public ItemData GetEquipServerItem(eCHAR_TYPE golfer, ITEM_TYPE type) => GetWornItem(golfer, type).itemInfo;

    /// <summary>Gear lent by a rule of the round has no levels.</summary>
    public byte GetEquipItemEnchantCount(eCHAR_TYPE golfer, ITEM_TYPE type) =>
        GetRuleItemId(golfer, type) is null ? (byte)GetWornItem(golfer, type).enchant_count : (byte)0;

    /// <summary>An item prescribed by a rule of the round comes first; 0 for the golfer's own.</summary>
    public int GetEquipItemTableID(eCHAR_TYPE golfer, ITEM_TYPE type) => GetRuleItemId(golfer, type) ?? GetWornItem(golfer, type).table_idx;

    static int? GetRuleItemId(eCHAR_TYPE golfer, ITEM_TYPE type)
    {
        eSPECIAL_RULE_CATEGORY category = type <= ITEM_TYPE.GOLF_BALL ? eSPECIAL_RULE_CATEGORY.GEAR_EQUIP
            : eSPECIAL_RULE_CATEGORY.COSTUME_EQUIP;
        return type <= ITEM_TYPE.BAG ? SpecialRules.GetItemTableID(category, golfer, type) : null;
    }

    /// <summary>What a golfer wears where the player has chosen nothing. Clothes have their own table.</summary>
    public ItemData GetDefaultItem(eCHAR_TYPE golfer, ITEM_TYPE type) =>
        Items.Find(Costumes.GetDefaultCostumeIdx(golfer, type))
        ?? mDefaultEquip.GetValueOrDefault(golfer)?.GetValueOrDefault(type) ?? ItemData.NULL;

    public short GetDefaultEquipResourceID(eCHAR_TYPE golfer, ITEM_TYPE type) => GetDefaultItem(golfer, type).ResourceID;

    public short GetDefaultEquipColorID(eCHAR_TYPE golfer, ITEM_TYPE type) => GetDefaultItem(golfer, type).ColorID;

    /// <summary>The item in a place: the player's choice, otherwise the golfer's own.</summary>
    public ItemData GetWornOrDefaultItem(eCHAR_TYPE golfer, ITEM_TYPE type) =>
        GetWornItem(golfer, type) is var wornItem && wornItem != ServerItemData.NULL ? wornItem.itemInfo : GetDefaultItem(golfer, type);

    /// <summary>The visible item: prescribed by a rule, chosen by the player, or the golfer's own.</summary>
    ItemData GetVisibleItem(eCHAR_TYPE golfer, ITEM_TYPE type) =>
        GetEquipItemTableID(golfer, type) is > 0 and var id && Items.GetItem(id) is var item && item != ItemData.NULL ? item
            : GetDefaultItem(golfer, type);

    public short GetEquipResourceID(eCHAR_TYPE golfer, ITEM_TYPE type) => GetVisibleItem(golfer, type).ResourceID;

    public short GetEquipColorID(eCHAR_TYPE golfer, ITEM_TYPE type) => GetVisibleItem(golfer, type).ColorID;

    public short GetEquipHairColorID(eCHAR_TYPE golfer) => GetVisibleItem(golfer, ITEM_TYPE.HAIR).HairColorID;

    /// <summary>The looks of another player's golfer: four items, with the golfer's own clothes where there is none.</summary>
    public (int[] Resources, int[] Colors, int HairColor) GetCharacterCostumeID(eCHAR_TYPE golfer, ReadOnlySpan<int> costumes)
    {
        var wornItems = new ItemData[costumes.Length];
        for (int part = 0; part < wornItems.Length; part++)
            wornItems[part] = Items.Find(costumes[part]) ?? GetDefaultItem(golfer, ITEM_TYPE.CLOTHES + part);
        return ([.. wornItems.Select(static item => (int)item.ResourceID)], [.. wornItems.Select(static item => (int)item.ColorID)],
            wornItems[(int)eCOSTUME_TYPE.HAIR].HairColorID);
    }

    /// <summary>Whether a golfer already wears special gear in another place. Only one piece is allowed.</summary>
    public bool IsSpecialItemEquip(ItemData itemData, eCHAR_TYPE golfer, ITEM_TYPE equipType) => itemData.sortType == ITEM_SORT_TYPE.SPECIAL
        && GetEquipItems(golfer).Any(entry => entry.Key != equipType
            && GetHaveItem(entry.Value).itemInfo.sortType == ITEM_SORT_TYPE.SPECIAL);
}

using static Q4.BinaryParser;

namespace Q4;

/// <content>Gear sets, which give bonuses when worn together.</content>
public sealed partial class ItemManager
{
    readonly Dictionary<int, Dictionary<ITEM_TYPE, ItemData>> gearSetGroupScript = [];
    readonly Dictionary<int, GearSetItemData> gearSetItemScript = [];
    readonly Dictionary<long, GearSetAbilityData> gearSetAbilityScript = [];

    void ParseGearSets()
    {
        gearSetItemScript.AddRows(StartLoadData<GearSetItemData>("GEAR_SET_TABLE_data"), set => set.idx);
        List<GearSetAbilityData> abilities = StartLoadData<GearSetAbilityData>("GEAR_SET_ABILITY_data");
        foreach (GearSetAbilityData ability in abilities) AddAbilityData(ability, ABILITY_SOURCE.GEAR_SET);
        gearSetAbilityScript.AddRows(abilities, ability => ability.idx);
    }

    public IReadOnlyDictionary<int, Dictionary<ITEM_TYPE, ItemData>> GetGearSetGroup() => gearSetGroupScript;

    /// <summary>The gear listed in the book.</summary>
    /// <param name="onlyInBoxes">Leaves only gear that the shop's boxes can contain.</param>
    public IEnumerable<ItemData> GetBookGear(bool onlyInBoxes) => itemScript.Values
        .Where(item => item.IsGear() && (onlyInBoxes ? item.gearInfo.isShopGear
            && CLuckyBag.Instance.CanHold(eITEM_TYPE.GEAR, item.table_idx) : item.gearInfo.isBookGear))
        .OrderBy(static item => item.table_idx);

    /// <summary>Gear that counts as a piece of any set, kind by kind, the lowest rank first.</summary>
    public IEnumerable<ItemData> GetSpecialGear() => itemScript.Values.Where(static item => item.IsGear()
        && item.sortType == ITEM_SORT_TYPE.SPECIAL).OrderBy(static item => item.type).ThenBy(static item => item.rank);

    /// <summary>The pieces of a set.</summary>
    public IReadOnlyDictionary<ITEM_TYPE, ItemData> GetGearSetItems(int setGroupId) =>
        gearSetGroupScript.GetValueOrDefault(setGroupId) ?? [];

    public GearSetItemData? GetGearSetItemData(int setId)
    {
        if (gearSetItemScript.TryGetValue(setId, out GearSetItemData? set)) return set;
        ReportMissing(setId);
        return null;
    }

    public GearSetAbilityData? GetGearSetAbilityData(long abilityId)
    {
        if (gearSetAbilityScript.TryGetValue(abilityId, out GearSetAbilityData? ability)) return ability;
        ReportMissing(abilityId);
        return null;
    }

    /// <summary>The sets that special gear of a rank can join.</summary>
    public List<GearSetItemData> GetGearSetItemDatas(eITEM_RANK rank) => [.. gearSetItemScript.Values.Where(set => set.rank == rank)];

    public bool IsSpecialItemSetData(eITEM_RANK rank) => gearSetItemScript.Values.Any(set => set.rank == rank);

    /// <summary>The sets that another player's gear counts for.</summary>
    /// <param name="specialGearGroupId">The set chosen for special gear.</param>
    public List<SetItemSubData> GetSetPieces(IEnumerable<int> gear, int specialGearGroupId)
    {
        List<SetItemSubData> pieces = [];
        foreach (ItemData item in gear.Select(GetItem))
            if (item.GetOtherSetGroupId(specialGearGroupId) is > 0 and var groupId)
                pieces.Add(new SetItemSubData(groupId, item.gearInfo.setSubGroupID));
        return pieces;
    }

    /// <summary>The picture of a set's piece of one kind.</summary>
    public string GetGearSetItemPartsIcon(int setGroupId, ITEM_TYPE type) =>
        GetFirstItem(item => item.type == type
            && (item.gearInfo.setGroupID == setGroupId || item.gearInfo.setSubGroupID == setGroupId)).path;

    /// <summary>The sets that special gear would complete.</summary>
    /// <param name="items">The gear that a golfer would wear.</param>
    /// <param name="wornBonuses">What the golfer's sets give now.</param>
    public List<SingleGearSetItem> GetSingleGearSetList(IEnumerable<ItemData> items, GearSetBonuses wornBonuses)
    {
        var itemsBySet = new Dictionary<GearSetItemData, List<int>>();
        int specialItemId = 0, subSetId = 0;
        foreach (ItemData item in items)
        {
            if (!item.IsGear()) continue;
            if (item.sortType == ITEM_SORT_TYPE.SPECIAL)
            {
                specialItemId = item.table_idx;
                foreach (GearSetItemData joinableSet in GetGearSetItemDatas(item.rank))
                    itemsBySet.GetOrAddList(joinableSet).Add(specialItemId);
                continue;
            }
            if (item.gearInfo.setGroupID <= 0 || GetGearSetItemData(item.gearInfo.setGroupID) is not { } set) continue;
            itemsBySet.GetOrAddList(set).Add(item.table_idx);
            if (item.gearInfo.setSubGroupID <= 0) continue;
            if (wornBonuses.FirstTier?.Set == set) subSetId = item.gearInfo.setSubGroupID;
            if (GetGearSetItemData(item.gearInfo.setSubGroupID) is { } subSetData) itemsBySet.GetOrAddList(subSetData).Add(item.table_idx);
        }
        return [.. itemsBySet.Where(entry => entry.Value.Contains(specialItemId) && IsCompleted(entry.Key, entry.Value.Count))
            .Select(entry => new SingleGearSetItem(entry.Key, entry.Value))];

        // Pieces that complete the main set don't count again for its lesser set.
        bool IsCompleted(GearSetItemData set, int count)
        {
            bool countsForMainSet = wornBonuses.FirstTier is { } first && set.idx == subSetId && count != first.Count
                && set.rank == first.Set.rank - 1;
            int remainingCount = countsForMainSet ? count - wornBonuses.FirstTier!.Count : count;
            GearSetTier[] tiers = set.Tiers;
            return tiers[0].HasAbilities && remainingCount == tiers[0].Count || tiers[1].HasAbilities && count == tiers[1].Count;
        }
    }
}

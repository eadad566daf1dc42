namespace Q4;

/// <content>The gear sets that golfers wear, and their bonuses.</content>
public sealed partial class InventoryManager
{
    /// <summary>The sets that a golfer's gear counts for. In a clan war this is the registered gear.</summary>
    /// <param name="originStat">Whether to use the player's own gear even if a rule of the round replaces it.</param>
    public GearSetBonuses GetGearSetAbility(eCHAR_TYPE golfer, bool originStat)
    {
        if (!originStat && ClanWarManager.GetClanWarGearRegisterInfo(golfer) is { } signed)
            return GearSetBonuses.Of(
                golfer, Items.GetSetPieces(signed.eqGearsInfo.Select(static gear => gear.itemId), signed.specialGearGroupId));
        List<SetItemSubData> pieces = [];
        for (ITEM_TYPE type = ITEM_TYPE.WOOD; type <= ITEM_TYPE.GOLF_BALL; type++)
        {
            if (!originStat && RuleItem(golfer, type) is { } rule
                && Items.GetItem(rule).gearInfo.setGroupID is not 0 and var ruled)
                pieces.Add(new SetItemSubData(ruled, 0));
            else if (GetWorn(golfer, type) is var worn && worn.GetMySetGroupId(golfer) is > 0 and var group)
                pieces.Add(new SetItemSubData(group, worn.itemInfo.gearInfo.setSubGroupID));
        }
        return GearSetBonuses.Of(golfer, pieces);
    }

    /// <summary>The set bonuses of a combination of gear.</summary>
    public GearSetBonuses GetGearAbility(eCHAR_TYPE golfer, IEnumerable<ulong> serverIndexes) => GearSetBonuses.Of(golfer,
        [.. serverIndexes.Select(GetHaveItem).Where(gear => gear.GetMySetGroupId(golfer) > 0)
            .Select(gear => new SetItemSubData(gear.GetMySetGroupId(golfer), gear.itemInfo.gearInfo.setSubGroupID))]);

    /// <summary>The sets that a piece of special gear would complete beside what a golfer wears.</summary>
    public List<SingleGearSetItem> GetSetItems(eCHAR_TYPE golfer, ItemData gear) => Items.GetSingleGearSetList(
        [gear, .. GetEquipItems(golfer).Where(worn => worn.Key != gear.type).OrderBy(worn => worn.Key)
            .Select(worn => GetHaveItem(worn.Value).itemInfo)],
        GetGearSetAbility(golfer, originStat: true));

    /// <summary>How far the player has come with one kind of gear of a set.</summary>
    public eGEAR_SETITEM_STATE GetGearSetItemState(ITEM_TYPE itemType, int setGroupID, eCHAR_TYPE golfer, int setSubGroupId)
    {
        ServerItemData worn = GetWorn(golfer, itemType);
        if (Counts(worn)) return eGEAR_SETITEM_STATE.EQUIP;
        if (setSubGroupId > 0 && worn.GetMySetGroupId(golfer) == setSubGroupId) return eGEAR_SETITEM_STATE.EQUIP_SUB;
        if (First(item => item.itemInfo.type == itemType
            && (Counts(item) || setSubGroupId > 0 && item.GetMySetGroupId(golfer) == setSubGroupId)) is not null)
            return eGEAR_SETITEM_STATE.HAVE;
        return Items.GetGearSetItems(setGroupID).ContainsKey(itemType) ? eGEAR_SETITEM_STATE.NONE : eGEAR_SETITEM_STATE.VOID;

        bool Counts(ServerItemData gear) =>
            setGroupID > 0 && (gear.GetMySetGroupId(golfer) == setGroupID || gear.itemInfo.gearInfo.setSubGroupID == setGroupID);
    }
}

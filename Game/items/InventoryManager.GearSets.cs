namespace Q4;

/// <content>The gear sets that golfers wear, and their bonuses.</content>
public sealed partial class InventoryManager
{
    /// <summary>The sets that a golfer's gear counts for. In a clan war this is the registered gear.</summary>
    /// <param name="originStat">Whether to use the player's own gear even if a rule of the round replaces it.</param>
    public GearSetBonuses GetGearSetAbility(eCHAR_TYPE golfer, bool originStat)
    {
        if (!originStat && ClanWarManager.GetClanWarGearRegisterInfo(golfer) is { } registration)
            return GearSetBonuses.Of(
                golfer, Items.GetSetPieces(registration.eqGearsInfo.Select(static gear => gear.itemId), registration.specialGearGroupId));
        List<SetItemSubData> pieces = [];
        for (ITEM_TYPE type = ITEM_TYPE.WOOD; type <= ITEM_TYPE.GOLF_BALL; type++)
        {
            if (!originStat && GetRuleItemId(golfer, type) is { } ruleItemId
                && Items.GetItem(ruleItemId).gearInfo.setGroupID is not 0 and var ruleSetId)
                pieces.Add(new SetItemSubData(ruleSetId, 0));
            else if (GetWornItem(golfer, type) is var wornItem && wornItem.GetMySetGroupId(golfer) is > 0 and var setId)
                pieces.Add(new SetItemSubData(setId, wornItem.itemInfo.gearInfo.setSubGroupID));
        }
        return GearSetBonuses.Of(golfer, pieces);
    }

    /// <summary>The set bonuses of a combination of gear.</summary>
    public GearSetBonuses GetGearAbility(eCHAR_TYPE golfer, IEnumerable<ulong> serverIndexes) => GearSetBonuses.Of(golfer,
        [.. serverIndexes.Select(GetHaveItem).Where(gear => gear.GetMySetGroupId(golfer) > 0)
            .Select(gear => new SetItemSubData(gear.GetMySetGroupId(golfer), gear.itemInfo.gearInfo.setSubGroupID))]);

    /// <summary>The sets that a piece of special gear would complete beside what a golfer wears.</summary>
    public List<SingleGearSetItem> GetSetItems(eCHAR_TYPE golfer, ItemData gear) => Items.GetSingleGearSetList(
        [gear, .. GetEquipItems(golfer).Where(entry => entry.Key != gear.type).OrderBy(entry => entry.Key)
            .Select(entry => GetHaveItem(entry.Value).itemInfo)],
        GetGearSetAbility(golfer, originStat: true));

    /// <summary>How far the player has come with one kind of gear of a set.</summary>
    public eGEAR_SETITEM_STATE GetGearSetItemState(ITEM_TYPE itemType, int setGroupID, eCHAR_TYPE golfer, int setSubGroupId)
    {
        ServerItemData wornItem = GetWornItem(golfer, itemType);
        if (BelongsToSet(wornItem)) return eGEAR_SETITEM_STATE.EQUIP;
        if (setSubGroupId > 0 && wornItem.GetMySetGroupId(golfer) == setSubGroupId) return eGEAR_SETITEM_STATE.EQUIP_SUB;
        if (FindFirst(item => item.itemInfo.type == itemType
            && (BelongsToSet(item) || setSubGroupId > 0 && item.GetMySetGroupId(golfer) == setSubGroupId)) is not null)
            return eGEAR_SETITEM_STATE.HAVE;
        return Items.GetGearSetItems(setGroupID).ContainsKey(itemType) ? eGEAR_SETITEM_STATE.NONE : eGEAR_SETITEM_STATE.VOID;

        bool BelongsToSet(ServerItemData gear) =>
            setGroupID > 0 && (gear.GetMySetGroupId(golfer) == setGroupID || gear.itemInfo.gearInfo.setSubGroupID == setGroupID);
    }
}

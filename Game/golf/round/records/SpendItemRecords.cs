using System.Numerics;

namespace Q4.GAME;

/// <summary>
/// The consumables that a participant uses: those for the current stroke, those for earlier strokes, and which ones were free.
/// </summary>
public sealed class SpendItemRecords
{
    /// <summary>The aim when a guide was used, so that a continued stroke has it again.</summary>
    public Vector3 mTargetPos;
    public Vector3 mTargetMaxPos;

    readonly Dictionary<int, SPEND_ITEM> mSpendedItem = [];
    readonly Dictionary<int, SPEND_ITEM> mSpendedItemCurrent = [];
    readonly Dictionary<int, int> mSpendedItemFreeHole = [];
    readonly Dictionary<int, int> mSpendedItemFreeRound = [];

    /// <summary>The free items of the current stroke, with their allowances.</summary>
    readonly Dictionary<int, eSPECIAL_RULE_TIMING> freeItemsOfStroke = [];

    /// <summary>Whether luck has kept the chalk for a second line in the current stroke.</summary>
    [ProtoAddedMember(1)] public bool IsChalkLeft;

    public bool IsUsedSpendItem => mSpendedItemCurrent.Count > 0;

    /// <summary>Everything paid for in the round, including the current stroke.</summary>
    public List<SPEND_ITEM> TotalSpendItem
    {
        get
        {
            Dictionary<int, SPEND_ITEM> total = [];
            foreach (SPEND_ITEM item in mSpendedItem.Values.Concat(mSpendedItemCurrent.Values))
                GetOrAddEntry(total, item).spendCnt += item.spendCnt;
            return [.. total.Values.Where(item => item.spendCnt > 0)];
        }
    }

    /// <summary>The items in use for the current stroke, paid or free.</summary>
    public IReadOnlyCollection<SPEND_ITEM> CurrentSpendItem => mSpendedItemCurrent.Values;

    static SPEND_ITEM GetOrAddEntry(Dictionary<int, SPEND_ITEM> items, SPEND_ITEM item)
    {
        if (!items.TryGetValue(item.spendId, out SPEND_ITEM? entry))
            items[item.spendId] = entry = new SPEND_ITEM { itemUniqueId = item.itemUniqueId, spendId = item.spendId };
        return entry;
    }

    /// <summary>
    /// Records one use. A free one reduces the allowance for the hole or round, and is added to the stroke without a price.
    /// </summary>
    public void SpendItem(SPEND_ITEM item, eSPECIAL_RULE_TIMING freeUseTiming)
    {
        SPEND_ITEM current = GetOrAddEntry(mSpendedItemCurrent, item);
        if (freeUseTiming == eSPECIAL_RULE_TIMING.NONE) current.spendCnt++;
        if (GetFreeUses(freeUseTiming) is not { } free) return;
        free[item.spendId] = free.GetValueOrDefault(item.spendId) + 1;
        freeItemsOfStroke[item.spendId] = freeUseTiming;
    }

    Dictionary<int, int>? GetFreeUses(eSPECIAL_RULE_TIMING timing) => timing switch
    {
        eSPECIAL_RULE_TIMING.HOLE => mSpendedItemFreeHole,
        eSPECIAL_RULE_TIMING.ROUND => mSpendedItemFreeRound,
        _ => null,
    };

    /// <summary>Clears the items of a stroke that has been played.</summary>
    public void FlushSpendItem()
    {
        foreach (SPEND_ITEM item in mSpendedItemCurrent.Values)
        {
            SPEND_ITEM total = GetOrAddEntry(mSpendedItem, item);
            if (item.itemUniqueId != SPEND_ITEM.NoPile) total.spendCnt += item.spendCnt;
        }
        ClearCurrent();
    }

    /// <summary>
    /// The remaining free uses. An allowance can be smaller than the uses so far, if the next golfer of a team has another one.
    /// </summary>
    public int CheckFreeItemUseHole(int tableIndex, int freeCountHole) =>
        Math.Max(freeCountHole - mSpendedItemFreeHole.GetValueOrDefault(tableIndex), 0);

    public int CheckFreeItemUseRound(int tableIndex, int freeCountRound) =>
        Math.Max(freeCountRound - mSpendedItemFreeRound.GetValueOrDefault(tableIndex), 0);

    /// <summary>Resets the free uses per hole.</summary>
    public void ClearFreeSpendItemRecord() => mSpendedItemFreeHole.Clear();

    /// <summary>Restores the free uses of a stroke that is taken back.</summary>
    public void RemoveFreeItemCurrentUse()
    {
        foreach ((int id, eSPECIAL_RULE_TIMING timing) in freeItemsOfStroke) GetFreeUses(timing)![id]--;
        freeItemsOfStroke.Clear();
    }

    /// <summary>Gives back the items used for a stroke that the player won't play after all.</summary>
    public void RevertUsedSpendItem()
    {
        foreach (SPEND_ITEM used in mSpendedItemCurrent.Values)
            if (used.spendCnt > 0)
                Inventory.SetServerSpendItemInfo(
                    new SPEND_ITEM { itemUniqueId = used.itemUniqueId, spendId = used.spendId, spendCnt = used.spendCnt },
                    isNew: false, isAdd: true);
        ClearCurrent();
    }

    public void ClearCurrent()
    {
        mSpendedItemCurrent.Clear();
        freeItemsOfStroke.Clear();
        IsChalkLeft = false;
    }

    public void Clear()
    {
        ClearCurrent();
        mSpendedItem.Clear();
        mSpendedItemFreeHole.Clear();
        mSpendedItemFreeRound.Clear();
    }

    /// <summary>Creates the notice about used items, which contains their remaining counts.</summary>
    public static sGAME_NOT_SPEND_USE MakeSpendUsePacket(List<SPEND_ITEM> lstUsed)
    {
        var notice = new sGAME_NOT_SPEND_USE { spendUser = Login.playerID };
        foreach (SPEND_ITEM item in lstUsed)
        {
            int ownedCount = Inventory.GetEtcItemCountByUniqueId(item.itemUniqueId, ITEM_TYPE.USE);
            if (ownedCount > 0 || item.itemUniqueId == SPEND_ITEM.NoPile)
                notice.spendItem.Add(new SPEND_ITEM
                {
                    itemUniqueId = item.itemUniqueId, spendId = item.spendId,
                    spendCnt = Math.Max(0, ownedCount - item.spendCnt)
                });
        }
        return notice;
    }
}

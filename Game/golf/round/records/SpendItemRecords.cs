using System.Numerics;

namespace Q4.GAME;

/// <summary>
/// The consumables that a participant uses up: those of the stroke being prepared, those of the strokes before it, and which of all were
/// free of charge.
/// </summary>
public sealed class SpendItemRecords
{
    /// <summary>Where the aim was when a guide was used, so that a continued stroke has it there again.</summary>
    public Vector3 mTargetPos;
    public Vector3 mTargetMaxPos;

    readonly Dictionary<int, SPEND_ITEM> mSpendedItem = [];
    readonly Dictionary<int, SPEND_ITEM> mSpendedItemCurrent = [];
    readonly Dictionary<int, int> mSpendedItemFreeHole = [];
    readonly Dictionary<int, int> mSpendedItemFreeRound = [];

    /// <summary>What of the present stroke was free, and by which allowance.</summary>
    readonly Dictionary<int, eSPECIAL_RULE_TIMING> freeNow = [];

    /// <summary>Luck has left the present stroke chalk for a second line.</summary>
    [ProtoAddedMember(1)] public bool IsChalkLeft;

    public bool IsUsedSpendItem => mSpendedItemCurrent.Count > 0;

    /// <summary>Everything paid for in the round, the present stroke included.</summary>
    public List<SPEND_ITEM> TotalSpendItem
    {
        get
        {
            Dictionary<int, SPEND_ITEM> total = [];
            foreach (SPEND_ITEM item in mSpendedItem.Values.Concat(mSpendedItemCurrent.Values))
                Entry(total, item).spendCnt += item.spendCnt;
            return [.. total.Values.Where(item => item.spendCnt > 0)];
        }
    }

    /// <summary>What helps the present stroke, paid for or free.</summary>
    public IReadOnlyCollection<SPEND_ITEM> CurrentSpendItem => mSpendedItemCurrent.Values;

    static SPEND_ITEM Entry(Dictionary<int, SPEND_ITEM> items, SPEND_ITEM item)
    {
        if (!items.TryGetValue(item.spendId, out SPEND_ITEM? entry))
            items[item.spendId] = entry = new SPEND_ITEM { itemUniqueId = item.itemUniqueId, spendId = item.spendId };
        return entry;
    }

    /// <summary>Notes one use. A free one counts for its hole or round, and the stroke remembers it without a price.</summary>
    public void SpendItem(SPEND_ITEM item, eSPECIAL_RULE_TIMING freeUseTiming)
    {
        SPEND_ITEM current = Entry(mSpendedItemCurrent, item);
        if (freeUseTiming == eSPECIAL_RULE_TIMING.NONE) current.spendCnt++;
        if (FreeUses(freeUseTiming) is not { } free) return;
        free[item.spendId] = free.GetValueOrDefault(item.spendId) + 1;
        freeNow[item.spendId] = freeUseTiming;
    }

    Dictionary<int, int>? FreeUses(eSPECIAL_RULE_TIMING timing) => timing switch
    {
        eSPECIAL_RULE_TIMING.HOLE => mSpendedItemFreeHole,
        eSPECIAL_RULE_TIMING.ROUND => mSpendedItemFreeRound,
        _ => null,
    };

    /// <summary>The stroke is played: what it used is gone.</summary>
    public void FlushSpendItem()
    {
        foreach (SPEND_ITEM item in mSpendedItemCurrent.Values)
        {
            SPEND_ITEM total = Entry(mSpendedItem, item);
            if (item.itemUniqueId != SPEND_ITEM.NoPile) total.spendCnt += item.spendCnt;
        }
        ClearCurrent();
    }

    /// <summary>
    /// How many free uses of an allowance are left. The next golfer of a team may bring a smaller one than is used up already.
    /// </summary>
    public int CheckFreeItemUseHole(int tableIndex, int freeCountHole) =>
        Math.Max(freeCountHole - mSpendedItemFreeHole.GetValueOrDefault(tableIndex), 0);

    public int CheckFreeItemUseRound(int tableIndex, int freeCountRound) =>
        Math.Max(freeCountRound - mSpendedItemFreeRound.GetValueOrDefault(tableIndex), 0);

    /// <summary>A new hole brings its free uses again.</summary>
    public void ClearFreeSpendItemRecord() => mSpendedItemFreeHole.Clear();

    /// <summary>The free uses of a stroke that is given back are free again.</summary>
    public void RemoveFreeItemCurrentUse()
    {
        foreach ((int id, eSPECIAL_RULE_TIMING timing) in freeNow) FreeUses(timing)![id]--;
        freeNow.Clear();
    }

    /// <summary>Gives back what was used for a stroke that somebody else will play.</summary>
    public void RevertUsedSpendItem()
    {
        foreach (SPEND_ITEM used in mSpendedItemCurrent.Values)
            if (used.spendCnt > 0)
                Bag.SetServerSpendItemInfo(
                    new SPEND_ITEM { itemUniqueId = used.itemUniqueId, spendId = used.spendId, spendCnt = used.spendCnt },
                    isNew: false, isAdd: true);
        ClearCurrent();
    }

    public void ClearCurrent()
    {
        mSpendedItemCurrent.Clear();
        freeNow.Clear();
        IsChalkLeft = false;
    }

    public void Clear()
    {
        ClearCurrent();
        mSpendedItem.Clear();
        mSpendedItemFreeHole.Clear();
        mSpendedItemFreeRound.Clear();
    }

    /// <summary>Tells of used items by what is left of them.</summary>
    public static sGAME_NOT_SPEND_USE MakeSpendUsePacket(List<SPEND_ITEM> lstUsed)
    {
        var notice = new sGAME_NOT_SPEND_USE { spendUser = Login.playerID };
        foreach (SPEND_ITEM item in lstUsed)
        {
            int owned = Bag.GetEtcItemCountByUniqueId(item.itemUniqueId, ITEM_TYPE.USE);
            if (owned > 0 || item.itemUniqueId == SPEND_ITEM.NoPile)
                notice.spendItem.Add(new SPEND_ITEM
                {
                    itemUniqueId = item.itemUniqueId, spendId = item.spendId,
                    spendCnt = Math.Max(0, owned - item.spendCnt)
                });
        }
        return notice;
    }
}

namespace Q4.GAME;

/// <summary>
/// The consumables that a participant uses up: those of the stroke being prepared, those of the strokes before it, and which of all were
/// free of charge. An item that nobody owns a pile of has the unique id -1.
/// </summary>
public sealed class SpendItemRecords
{
    const long NoPile = -1;

    readonly Dictionary<int, SPEND_ITEM> mSpendedItem = [];
    readonly Dictionary<int, SPEND_ITEM> mSpendedItemCurrent = [];
    readonly Dictionary<int, int> mSpendedItemFreeHole = [];
    readonly Dictionary<int, int> mSpendedItemFreeRound = [];

    public bool IsUsedSpendItem => mSpendedItemCurrent.Count > 0;

    /// <summary>Everything paid for in the round, the present stroke included.</summary>
    public List<SPEND_ITEM> TotalSpendItem
    {
        get
        {
            Dictionary<int, SPEND_ITEM> total = [];
            foreach (SPEND_ITEM item in mSpendedItem.Values.Concat(mSpendedItemCurrent.Values)) Entry(total, item).spendCnt += item.spendCnt;
            return [.. total.Values.Where(item => item.spendCnt > 0)];
        }
    }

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
        switch (freeUseTiming)
        {
            case eSPECIAL_RULE_TIMING.NONE: current.spendCnt++; break;
            case eSPECIAL_RULE_TIMING.HOLE: mSpendedItemFreeHole[item.spendId] = mSpendedItemFreeHole.GetValueOrDefault(item.spendId) + 1; break;
            case eSPECIAL_RULE_TIMING.ROUND: mSpendedItemFreeRound[item.spendId] = mSpendedItemFreeRound.GetValueOrDefault(item.spendId) + 1; break;
        }
    }

    /// <summary>The stroke is played: what it used is gone.</summary>
    public void FlushSpendItem()
    {
        foreach (SPEND_ITEM item in mSpendedItemCurrent.Values)
        {
            SPEND_ITEM total = Entry(mSpendedItem, item);
            if (item.itemUniqueId != NoPile) total.spendCnt += item.spendCnt;
        }
        mSpendedItemCurrent.Clear();
    }

    /// <summary>How many free uses of an allowance are left.</summary>
    public int CheckFreeItemUseHole(int tableIndex, int freeCountHole) => freeCountHole - mSpendedItemFreeHole.GetValueOrDefault(tableIndex);

    public int CheckFreeItemUseRound(int tableIndex, int freeCountRound) => freeCountRound - mSpendedItemFreeRound.GetValueOrDefault(tableIndex);

    /// <summary>A new hole brings its free uses again.</summary>
    public void ClearFreeSpendItemRecord() => mSpendedItemFreeHole.Clear();

    public void Clear()
    {
        mSpendedItem.Clear();
        mSpendedItemCurrent.Clear();
        mSpendedItemFreeHole.Clear();
        mSpendedItemFreeRound.Clear();
    }
}

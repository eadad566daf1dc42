/*
 * Checks how SpendItemRecords counts free and paid uses of an item, gives them back and reports
 * them in a packet. The tests feed uses through UseDrink, with FlushSpendItem closing a stroke,
 * and then compare the free uses left with the paid total. xUnit creates a new instance for each
 * test, so the records start empty, but InventoryManager.Instance is shared, and the tests that
 * depend on the stock first set it to 3.
 */
using NetMessage;
using Q4;
using Q4.GAME;
using static Plumefrolic.eSPECIAL_RULE_TIMING;

namespace Plumefrolic.Tests;

/// <summary>Who pays for used items, and when.</summary>
public sealed class SpendRecordTests : WorldTest
{
    const int DrinkId = 5;

    readonly SpendItemRecords records = new();

    void UseDrink(eSPECIAL_RULE_TIMING timing, long itemUniqueId = 77) =>
        records.SpendItem(new SPEND_ITEM { itemUniqueId = itemUniqueId, spendId = DrinkId }, timing);

    int PaidCount => records.TotalSpendItem.Sum(static item => item.spendCnt);

    (int Hole, int Round) FreeUsesLeft => (records.CheckFreeItemUseHole(DrinkId, 2), records.CheckFreeItemUseRound(DrinkId, 2));

    [Fact]
    public void Free_uses_cost_nothing_and_return_on_the_next_hole()
    {
        UseDrink(HOLE);
        records.FlushSpendItem();
        UseDrink(HOLE);
        records.FlushSpendItem();
        UseDrink(ROUND);
        records.FlushSpendItem();
        UseDrink(NONE);
        // Two HOLE uses exhaust the limit of 2, and one ROUND use leaves 1. Only the NONE use is
        // paid, and it counts before any flush.
        Assert.Equal((0, 1), FreeUsesLeft);
        Assert.Equal(1, PaidCount);
        records.ClearFreeSpendItemRecord();
        Assert.Equal((2, 1), FreeUsesLeft);
    }

    /// <summary>Only the items of the stroke that is given back, whatever was used before it.</summary>
    [Fact]
    public void A_stroke_played_by_somebody_else_refunds_its_items()
    {
        InventoryManager.Instance.SetServerSpendItemInfo(new SPEND_ITEM { itemUniqueId = 77, spendId = DrinkId, spendCnt = 3 },
            isNew: false, isAdd: false);
        UseDrink(ROUND);
        UseDrink(NONE);
        records.FlushSpendItem();
        UseDrink(ROUND);
        UseDrink(NONE);
        records.RemoveFreeItemCurrentUse();
        records.RevertUsedSpendItem();
        Assert.Equal((2, 1), FreeUsesLeft);
        Assert.Equal(1, PaidCount);
        // Only the NONE use after the flush comes back: 3 + 1 = 4.
        Assert.Equal(4, InventoryManager.Instance.GetEtcItemCountByUniqueId(77, ITEM_TYPE.USE));
        Assert.False(records.IsUsedSpendItem);
    }

    [Fact]
    public void Used_items_are_reported_by_what_is_left()
    {
        InventoryManager.Instance.SetServerSpendItemInfo(new SPEND_ITEM { itemUniqueId = 77, spendId = DrinkId, spendCnt = 3 },
            isNew: false, isAdd: false);
        UseDrink(NONE);
        records.FlushSpendItem();
        UseDrink(NONE);
        // Both uses share one entry, whose spendCnt is the remaining stock: 3 - 2 = 1.
        Assert.Equal(1, Assert.Single(SpendItemRecords.MakeSpendUsePacket(records.TotalSpendItem).spendItem).spendCnt);
    }
}

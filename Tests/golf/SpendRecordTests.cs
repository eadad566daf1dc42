using NetMessage;
using Q4;
using Q4.GAME;
using static Plumefrolic.eSPECIAL_RULE_TIMING;

namespace Plumefrolic.Tests;

/// <summary>Who pays for used items, and when.</summary>
public sealed class SpendRecordTests : WorldTest
{
    const int Drink = 5;

    readonly SpendItemRecords records = new();

    void Use(eSPECIAL_RULE_TIMING freeBy, long pile = 77) =>
        records.SpendItem(new SPEND_ITEM { itemUniqueId = pile, spendId = Drink }, freeBy);

    int Paid => records.TotalSpendItem.Sum(static item => item.spendCnt);

    (int Hole, int Round) Left => (records.CheckFreeItemUseHole(Drink, 2), records.CheckFreeItemUseRound(Drink, 2));

    [Fact]
    public void Free_uses_cost_nothing_and_return_on_the_next_hole()
    {
        Use(HOLE);
        records.FlushSpendItem();
        Use(HOLE);
        records.FlushSpendItem();
        Use(ROUND);
        records.FlushSpendItem();
        Use(NONE);
        Assert.Equal((0, 1), Left);
        Assert.Equal(1, Paid);
        records.ClearFreeSpendItemRecord();
        Assert.Equal((2, 1), Left);
    }

    /// <summary>Only the items of the stroke that is given back, whatever was used before it.</summary>
    [Fact]
    public void A_stroke_played_by_somebody_else_refunds_its_items()
    {
        InventoryManager.Instance.SetServerSpendItemInfo(new SPEND_ITEM { itemUniqueId = 77, spendId = Drink, spendCnt = 3 },
            isNew: false, isAdd: false);
        Use(ROUND);
        Use(NONE);
        records.FlushSpendItem();
        Use(ROUND);
        Use(NONE);
        records.RemoveFreeItemCurrentUse();
        records.RevertUsedSpendItem();
        Assert.Equal((2, 1), Left);
        Assert.Equal(1, Paid);
        Assert.Equal(4, InventoryManager.Instance.GetEtcItemCountByUniqueId(77, ITEM_TYPE.USE));
        Assert.False(records.IsUsedSpendItem);
    }

    [Fact]
    public void Used_items_are_reported_by_what_is_left()
    {
        InventoryManager.Instance.SetServerSpendItemInfo(new SPEND_ITEM { itemUniqueId = 77, spendId = Drink, spendCnt = 3 },
            isNew: false, isAdd: false);
        Use(NONE);
        records.FlushSpendItem();
        Use(NONE);
        Assert.Equal(1, Assert.Single(SpendItemRecords.MakeSpendUsePacket(records.TotalSpendItem).spendItem).spendCnt);
    }
}

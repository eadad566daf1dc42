using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class InventoryTests : WorldTest
{
    const int Wood = 1, OtherWood = 2, Putter = 3;

    static InventoryManager bag => InventoryManager.Instance;

    public InventoryTests()
    {
        Add(Wood, ITEM_TYPE.WOOD);
        Add(OtherWood, ITEM_TYPE.WOOD);
        Add(Putter, ITEM_TYPE.PUTTER);
    }

    static void Add(int id, ITEM_TYPE type) => ItemManager.Instance.AddItemToIndexDic(id, new ItemData { table_idx = id, type = type });

    ulong Own(long uniqueId, int itemId, short power = 0, byte wearer = SIZE_DEFINE.NOT_EQUIP)
    {
        bag.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = uniqueId, itemId = itemId, totalAbt = [power, 0, 0, 0, 0],
            equipCharSlot = wearer
        }, isNew: false);
        return InventoryManager.GetServerIndex(uniqueId, ItemManager.Instance.GetItem(itemId).type);
    }

    [Theory]
    [InlineData(-5, ITEM_TYPE.GEAR_SCROLL, 0)]
    [InlineData(0, ITEM_TYPE.TICKET, 3_000_000_000_000_000_000)]
    [InlineData(12, ITEM_TYPE.SKILL_CARD, 3_300_000_000_000_000_012)]
    public void A_key_contains_kind_and_number(long id, ITEM_TYPE type, ulong key)
    {
        Assert.Equal(key, InventoryManager.GetServerIndex(id, type));
        if (key != 0) Assert.Equal(type, InventoryManager.GetItemType(key));
    }

    [Fact]
    public void An_item_has_one_wearer_and_a_place_one_item()
    {
        ulong first = Own(1, Wood, 40, (byte)eCHAR_TYPE.D01), second = Own(2, OtherWood, 70);
        Assert.Equal(40, bag.GetGearItemAbility(eCHAR_TYPE.D01, originStat: true)[0]);

        bag.EquipItem(second, eCHAR_TYPE.D01);
        Assert.Equal((SIZE_DEFINE.NOT_EQUIP, 70),
            (bag.GetHaveItem(first).equip_char_slot, bag.GetGearItemAbility(eCHAR_TYPE.D01, originStat: true)[0]));

        bag.EquipItem(second, eCHAR_TYPE.D02);
        Assert.Equal((0ul, second),
            (bag.GetEquipServerIdx(eCHAR_TYPE.D01, ITEM_TYPE.WOOD), bag.GetEquipServerIdx(eCHAR_TYPE.D02, ITEM_TYPE.WOOD)));

        bag.RemoveItem(second);
        Assert.Equal((0ul, 0),
            (bag.GetEquipServerIdx(eCHAR_TYPE.D02, ITEM_TYPE.WOOD), bag.GetEquipItemTableID(eCHAR_TYPE.D02, ITEM_TYPE.WOOD)));
        Assert.False(bag.IsExistItemToScriptIdx(OtherWood));
    }

    [Fact]
    public void A_card_is_in_one_place_at_a_time()
    {
        ulong wood = Own(1, Wood), putter = Own(2, Putter);
        ulong card = InventoryManager.GetServerIndex(1, ITEM_TYPE.SKILL_CARD),
            other = InventoryManager.GetServerIndex(2, ITEM_TYPE.SKILL_CARD);
        bag.SetServerSkillCard(new SKILL_CARD { itemUniqueId = 1, itemLevel = 1, equipGearType = eGEAR_TYPE.WOOD, equipGearUniqueId = 1 },
            isNew: false);
        bag.SetServerSkillCard(new SKILL_CARD { itemUniqueId = 2, itemLevel = 1 }, isNew: false);
        Assert.Equal(card, bag.GetHaveItem(wood).equip_skillcard_slot);

        bag.SetServerSkillCard(card, putter);
        Assert.Equal((0ul, card), (bag.GetHaveItem(wood).equip_skillcard_slot, bag.GetHaveItem(putter).equip_skillcard_slot));

        bag.SetServerSkillCard(other, putter);
        Assert.Equal((0ul, other), (bag.GetHaveItem(card).equip_gear_slot, bag.GetHaveItem(putter).equip_skillcard_slot));

        bag.RemoveItem(putter);
        Assert.Equal(0ul, bag.GetHaveItem(other).equip_gear_slot);
    }

    [Fact]
    public void Stacks_are_reported_by_total_and_grow_with_rewards()
    {
        ItemManager items = ItemManager.Instance;
        Add(7, ITEM_TYPE.USE);
        var told = new SPEND_ITEM { itemUniqueId = 5, spendId = 7, spendCnt = 5 };
        bag.SetServerSpendItemInfo(told, isNew: false, isAdd: false);
        bag.SetServerSpendItemInfo(told, isNew: false, isAdd: false);
        Assert.Equal(5, bag.GetHaveItemCountToScriptIdx(7));
        items.setServerRewardInfo(new ITEM_INFO { itemType = (byte)eITEM_TYPE.SPEND, itemUniqueId = 5, itemId = 7, itemCount = 3 });
        Assert.Equal((8, true), (bag.GetHaveItemCountToScriptIdx(7), bag.GetHaveItemDic().Count == 1));
        items.SetServerPaymentInfo(new ITEM_SIMPLE_INFO { itemType = eITEM_TYPE.SPEND, itemUniqueId = 5, itemId = 7, itemCount = 0 });
        Assert.Empty(bag.GetHaveItemDic());
    }

    [Fact]
    public void Gear_is_sorted_as_the_player_prefers()
    {
        ulong weak = Own(1, Wood, 250), strong = Own(2, OtherWood, 300), putter = Own(3, Putter, 900), alike = Own(4, Wood, 250);
        (bag.GetHaveItem(weak).rank, bag.GetHaveItem(alike).rank) = (4, 4);
        Assert.Equal([strong, weak, alike, putter], bag.GetSortedHaveGearList().Select(gear => gear.server_idx));
        InventoryManager.SortType = eGEAR_SORT.RANK;
        Assert.Equal([weak, alike, strong], bag.GetSortedHaveGearList(ITEM_TYPE.WOOD).Select(gear => gear.server_idx));
        InventoryManager.IsSortDescending = false;
        Assert.Equal([putter, strong, alike, weak], bag.GetSortedHaveGearList().Select(gear => gear.server_idx));
    }

    /// <summary>200 pieces fill the bag, but gear that golfers wear needs no room.</summary>
    [Theory]
    [InlineData(eITEM_TYPE.GEAR, 200, 0, eITEM_TYPE.GEAR)]
    [InlineData(eITEM_TYPE.GEAR, 199, 0, eITEM_TYPE.NONE)]
    [InlineData(eITEM_TYPE.COSTUME, 200, 0, eITEM_TYPE.NONE)]
    [InlineData(eITEM_TYPE.GOLD, 0, 999_999_000, eITEM_TYPE.NONE)]
    [InlineData(eITEM_TYPE.PAY_CASH, 0, 1_000_000_000, eITEM_TYPE.CASH)]
    public void A_lack_of_room_is_reported_in_advance(eITEM_TYPE what, int gears, int money, eITEM_TYPE full)
    {
        for (int i = 0; i < gears; i++) Own(i + 1, Wood);
        Own(1000, Putter, wearer: (byte)eCHAR_TYPE.D01);
        bool isFull = bag.IsFullWarningItemRecv(0, what, money, out eITEM_TYPE maxType);
        Assert.Equal(full, isFull ? maxType : eITEM_TYPE.NONE);
    }

    [Fact]
    public void A_full_bag_is_marked_until_somebody_wears_a_piece()
    {
        for (int i = 0; i < 200; i++) Own(i + 1, Wood);
        Assert.True(bag.IsInventoryNotification);
        bag.EquipItem(InventoryManager.GetServerIndex(1, ITEM_TYPE.WOOD), eCHAR_TYPE.D01);
        Assert.False(bag.IsInventoryNotification);
    }

    /// <summary>An improved piece keeps its lock.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void All_pieces_in_a_stack_with_a_locked_one_are_locked(bool isFirstLocked, bool isSecondLocked)
    {
        const int Cap = 4;
        Add(Cap, ITEM_TYPE.HAIR);
        bag.SetServerCostumeInfo(Piece(isFirstLocked));
        bag.SetServerCostumeInfo(Piece(isSecondLocked), isNew: true, isAdd: true);
        ServerItemData caps = bag.GetHaveItem(InventoryManager.GetServerIndex(1, ITEM_TYPE.HAIR));
        Assert.Equal((2, 1), (caps.Count, caps.is_lock));

        static COSTUME Piece(bool isLock) => new()
        {
            itemUniqueId = 1, costumeId = Cap, costumeType = (byte)eCOSTUME_TYPE.HAIR, costumeCount = 1, isLock = isLock,
            costumeEquipCharSlot = SIZE_DEFINE.NOT_EQUIP,
        };
    }

    [Fact]
    public void The_next_player_inherits_no_items()
    {
        Own(1, Wood, wearer: (byte)eCHAR_TYPE.D01);
        bag.AddMaterial(1, 2);
        bag.InitHaveItem();
        Assert.Equal((0, 0ul, 0),
            (bag.GetHaveItemDic().Count, bag.GetEquipServerIdx(eCHAR_TYPE.D01, ITEM_TYPE.WOOD), bag.GetHaveMaterial(1)));
    }

    [Fact]
    public void New_items_are_marked_on_their_shelf_until_it_has_been_viewed()
    {
        const int Card = 4;
        Add(Card, ITEM_TYPE.SKILL_CARD);
        bag.SetServerSkillCard(new SKILL_CARD { itemUniqueId = 7, itemId = Card }, isNew: true);
        Assert.Equal([eTickerType.RED, eTickerType.NONE], Dots);
        bag.ClearNewMark(ITEM_TYPE.SKILL_CARD);
        Assert.Equal([eTickerType.NONE, eTickerType.NONE], Dots);
    }

    static IEnumerable<eTickerType> Dots => new[] { "Inventory_Card_Tab", "Inventory_Club_Tab" }.Select(TickerModel.Instance.GetNode);
}

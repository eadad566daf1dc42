using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class InventoryTests : WorldTest
{
    const int Wood = 1, OtherWood = 2, Putter = 3;

    static InventoryManager Inventory => InventoryManager.Instance;

    public InventoryTests()
    {
        AddItemData(Wood, ITEM_TYPE.WOOD);
        AddItemData(OtherWood, ITEM_TYPE.WOOD);
        AddItemData(Putter, ITEM_TYPE.PUTTER);
    }

    static void AddItemData(int id, ITEM_TYPE type) =>
        ItemManager.Instance.AddItemToIndexDic(id, new ItemData { table_idx = id, type = type });

    ulong AddGear(long uniqueId, int itemId, short power = 0, byte wearer = SIZE_DEFINE.NOT_EQUIP)
    {
        Inventory.SetServerGearItem(new GEARITEM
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
        ulong first = AddGear(1, Wood, 40, (byte)eCHAR_TYPE.D01), second = AddGear(2, OtherWood, 70);
        Assert.Equal(40, Inventory.GetGearItemAbility(eCHAR_TYPE.D01, originStat: true)[0]);

        Inventory.EquipItem(second, eCHAR_TYPE.D01);
        Assert.Equal((SIZE_DEFINE.NOT_EQUIP, 70),
            (Inventory.GetHaveItem(first).equip_char_slot, Inventory.GetGearItemAbility(eCHAR_TYPE.D01, originStat: true)[0]));

        Inventory.EquipItem(second, eCHAR_TYPE.D02);
        Assert.Equal((0ul, second),
            (Inventory.GetEquipServerIdx(eCHAR_TYPE.D01, ITEM_TYPE.WOOD), Inventory.GetEquipServerIdx(eCHAR_TYPE.D02, ITEM_TYPE.WOOD)));

        Inventory.RemoveItem(second);
        Assert.Equal((0ul, 0),
            (Inventory.GetEquipServerIdx(eCHAR_TYPE.D02, ITEM_TYPE.WOOD), Inventory.GetEquipItemTableID(eCHAR_TYPE.D02, ITEM_TYPE.WOOD)));
        Assert.False(Inventory.IsExistItemToScriptIdx(OtherWood));
    }

    [Fact]
    public void A_card_is_in_one_place_at_a_time()
    {
        ulong wood = AddGear(1, Wood), putter = AddGear(2, Putter);
        ulong card = InventoryManager.GetServerIndex(1, ITEM_TYPE.SKILL_CARD),
            other = InventoryManager.GetServerIndex(2, ITEM_TYPE.SKILL_CARD);
        Inventory.SetServerSkillCard(
            new SKILL_CARD { itemUniqueId = 1, itemLevel = 1, equipGearType = eGEAR_TYPE.WOOD, equipGearUniqueId = 1 },
            isNew: false);
        Inventory.SetServerSkillCard(new SKILL_CARD { itemUniqueId = 2, itemLevel = 1 }, isNew: false);
        Assert.Equal(card, Inventory.GetHaveItem(wood).equip_skillcard_slot);

        Inventory.SetServerSkillCard(card, putter);
        Assert.Equal((0ul, card), (Inventory.GetHaveItem(wood).equip_skillcard_slot, Inventory.GetHaveItem(putter).equip_skillcard_slot));

        Inventory.SetServerSkillCard(other, putter);
        Assert.Equal((0ul, other), (Inventory.GetHaveItem(card).equip_gear_slot, Inventory.GetHaveItem(putter).equip_skillcard_slot));

        Inventory.RemoveItem(putter);
        Assert.Equal(0ul, Inventory.GetHaveItem(other).equip_gear_slot);
    }

    [Fact]
    public void Stacks_are_reported_by_total_and_grow_with_rewards()
    {
        ItemManager items = ItemManager.Instance;
        AddItemData(7, ITEM_TYPE.USE);
        var spendItem = new SPEND_ITEM { itemUniqueId = 5, spendId = 7, spendCnt = 5 };
        Inventory.SetServerSpendItemInfo(spendItem, isNew: false, isAdd: false);
        Inventory.SetServerSpendItemInfo(spendItem, isNew: false, isAdd: false);
        Assert.Equal(5, Inventory.GetHaveItemCountToScriptIdx(7));
        items.setServerRewardInfo(new ITEM_INFO { itemType = (byte)eITEM_TYPE.SPEND, itemUniqueId = 5, itemId = 7, itemCount = 3 });
        Assert.Equal((8, true), (Inventory.GetHaveItemCountToScriptIdx(7), Inventory.GetHaveItemDic().Count == 1));
        items.SetServerPaymentInfo(new ITEM_SIMPLE_INFO { itemType = eITEM_TYPE.SPEND, itemUniqueId = 5, itemId = 7, itemCount = 0 });
        Assert.Empty(Inventory.GetHaveItemDic());
    }

    [Fact]
    public void Gear_is_sorted_as_the_player_prefers()
    {
        ulong weak = AddGear(1, Wood, 250), strong = AddGear(2, OtherWood, 300), putter = AddGear(3, Putter, 900),
            alike = AddGear(4, Wood, 250);
        (Inventory.GetHaveItem(weak).rank, Inventory.GetHaveItem(alike).rank) = (4, 4);
        Assert.Equal([strong, weak, alike, putter], Inventory.GetSortedHaveGearList().Select(gear => gear.server_idx));
        InventoryManager.SortType = eGEAR_SORT.RANK;
        Assert.Equal([weak, alike, strong], Inventory.GetSortedHaveGearList(ITEM_TYPE.WOOD).Select(gear => gear.server_idx));
        InventoryManager.IsSortDescending = false;
        Assert.Equal([putter, strong, alike, weak], Inventory.GetSortedHaveGearList().Select(gear => gear.server_idx));
    }

    /// <summary>200 pieces fill the bag, but gear that golfers wear needs no room.</summary>
    [Theory]
    [InlineData(eITEM_TYPE.GEAR, 200, 0, eITEM_TYPE.GEAR)]
    [InlineData(eITEM_TYPE.GEAR, 199, 0, eITEM_TYPE.NONE)]
    [InlineData(eITEM_TYPE.COSTUME, 200, 0, eITEM_TYPE.NONE)]
    [InlineData(eITEM_TYPE.GOLD, 0, 999_999_000, eITEM_TYPE.NONE)]
    [InlineData(eITEM_TYPE.PAY_CASH, 0, 1_000_000_000, eITEM_TYPE.CASH)]
    public void A_lack_of_room_is_reported_in_advance(eITEM_TYPE itemType, int gearCount, int money, eITEM_TYPE expectedFullType)
    {
        for (int i = 0; i < gearCount; i++) AddGear(i + 1, Wood);
        AddGear(1000, Putter, wearer: (byte)eCHAR_TYPE.D01);
        bool isFull = Inventory.IsFullWarningItemRecv(0, itemType, money, out eITEM_TYPE maxType);
        Assert.Equal(expectedFullType, isFull ? maxType : eITEM_TYPE.NONE);
    }

    [Fact]
    public void A_full_bag_is_marked_until_somebody_wears_a_piece()
    {
        for (int i = 0; i < 200; i++) AddGear(i + 1, Wood);
        Assert.True(Inventory.IsInventoryNotification);
        Inventory.EquipItem(InventoryManager.GetServerIndex(1, ITEM_TYPE.WOOD), eCHAR_TYPE.D01);
        Assert.False(Inventory.IsInventoryNotification);
    }

    /// <summary>An improved piece keeps its lock.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void All_pieces_in_a_stack_with_a_locked_one_are_locked(bool isFirstLocked, bool isSecondLocked)
    {
        const int Cap = 4;
        AddItemData(Cap, ITEM_TYPE.HAIR);
        Inventory.SetServerCostumeInfo(CreateCap(isFirstLocked));
        Inventory.SetServerCostumeInfo(CreateCap(isSecondLocked), isNew: true, isAdd: true);
        ServerItemData caps = Inventory.GetHaveItem(InventoryManager.GetServerIndex(1, ITEM_TYPE.HAIR));
        Assert.Equal((2, 1), (caps.Count, caps.is_lock));

        static COSTUME CreateCap(bool isLock) => new()
        {
            itemUniqueId = 1, costumeId = Cap, costumeType = (byte)eCOSTUME_TYPE.HAIR, costumeCount = 1, isLock = isLock,
            costumeEquipCharSlot = SIZE_DEFINE.NOT_EQUIP,
        };
    }

    [Fact]
    public void The_next_player_inherits_no_items()
    {
        AddGear(1, Wood, wearer: (byte)eCHAR_TYPE.D01);
        Inventory.AddMaterial(1, 2);
        Inventory.InitHaveItem();
        Assert.Equal((0, 0ul, 0),
            (Inventory.GetHaveItemDic().Count, Inventory.GetEquipServerIdx(eCHAR_TYPE.D01, ITEM_TYPE.WOOD), Inventory.GetHaveMaterial(1)));
    }

    [Fact]
    public void New_items_are_marked_on_their_shelf_until_it_has_been_viewed()
    {
        const int Card = 4;
        AddItemData(Card, ITEM_TYPE.SKILL_CARD);
        Inventory.SetServerSkillCard(new SKILL_CARD { itemUniqueId = 7, itemId = Card }, isNew: true);
        Assert.Equal([eTickerType.RED, eTickerType.NONE], ShelfDots);
        Inventory.ClearNewMark(ITEM_TYPE.SKILL_CARD);
        Assert.Equal([eTickerType.NONE, eTickerType.NONE], ShelfDots);
    }

    static IEnumerable<eTickerType> ShelfDots => new[] { "Inventory_Card_Tab", "Inventory_Club_Tab" }.Select(TickerModel.Instance.GetNode);
}

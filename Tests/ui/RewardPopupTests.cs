using System.Numerics;
using Engine;
using NetMessage;
using Q4;
using static Plumefrolic.Managers;

namespace Plumefrolic.Tests;

public sealed class RewardPopupTests : WidgetTest
{
    static ITEM_INFO Reward(eITEM_TYPE type, int id, int count) => new() { itemType = (byte)type, itemId = id, itemCount = count };

    [Fact]
    public void Money_and_parts_of_a_kind_are_combined()
    {
        List<ITEM_INFO> total = UI_RewardPopup.GetTotalReawrdList([
            Reward(eITEM_TYPE.GOLD, 0, 100), Reward(eITEM_TYPE.GEAR_SCROLL, 420001, 1), Reward(eITEM_TYPE.CASH, 0, 10),
            Reward(eITEM_TYPE.COSTUME, 510062, 1), Reward(eITEM_TYPE.GEAR_SCROLL, 420001, 2), Reward(eITEM_TYPE.GEAR_SCROLL, 420004, 1),
            Reward(eITEM_TYPE.COSTUME, 510062, 1), Reward(eITEM_TYPE.GOLD, 0, 50),
        ]);
        Assert.Equal("COSTUME 1, COSTUME 1, GEAR_SCROLL 3, GEAR_SCROLL 1, GOLD 150, CASH 10",
            string.Join(", ", total.Select(static reward => $"{(eITEM_TYPE)reward.itemType} {reward.itemCount}")));
    }

    /// <summary>The clothes of all golfers look alike. An icon is reused for other things.</summary>
    [Fact]
    public void Clothes_show_their_golfer()
    {
        ItemManager.Instance.Parse();
        UI_RewardItem icon = Windows.ShowRewardPopup([Reward(eITEM_TYPE.GOLD, 0, 1)])!.Object.GetInChildren<UI_RewardItem>()!;
        icon.SetReward(eITEM_TYPE.COSTUME, 510011, 1);
        Image owner = icon.m_Owner!;
        Assert.True(owner.Object.Active);
        Sprite? first = owner.Sprite;
        icon.SetReward(eITEM_TYPE.COSTUME, 520011, 1);
        Assert.NotSame(first, owner.Sprite);
        UIUtil.ShowOwner(new ItemData { type = ITEM_TYPE.EMOTICON, characterlimit = eCHAR_TYPE.D01 }, owner);
        Assert.False(owner.Object.Active); // its picture already shows the golfer
        icon.SetReward(eITEM_TYPE.COSTUME, 520011, 1);
        icon.SetRewardNotItem(new NotItemRewardInfo("box-frolic", "Points", "", 5));
        Assert.False(owner.Object.Active);
    }

    /// <summary>Luck makes two pieces of the same kind different. A piece that nobody owns yet is as strong as its table says.</summary>
    [Fact]
    public void Gear_shows_the_strength_of_that_piece()
    {
        ItemManager.Instance.Parse();
        UI_RewardItem icon = Windows.ShowRewardPopup([Reward(eITEM_TYPE.GOLD, 0, 1)])!.Object.GetInChildren<UI_RewardItem>()!;
        Q4Text strength = icon.m_GearOverallTxt!;
        ITEM_INFO driver = Reward(eITEM_TYPE.GEAR, 411041, 1);
        icon.SetReward(driver);
        Assert.Equal((true, GearText.Points(ItemManager.Instance.GetItem(411041).gearInfo.GetTotalStat())),
            (strength.Object.Active, strength.text));
        driver.totalAbt = [300, 20, 35, 0, 0];
        icon.SetReward(driver);
        Assert.Equal("35.5", strength.text);
        icon.SetReward(eITEM_TYPE.CASH, 0, 5);
        Assert.Equal((false, true), (strength.Object.Active, icon.m_EffMoney!.Active));
    }

    /// <summary>All kinds except the plain one have the same picture.</summary>
    [Fact]
    public void Fabrics_are_told_apart_by_their_ranks_colour()
    {
        const int Good = 500002, Dream = 500005;
        ItemManager.Instance.Parse();
        UI_RewardItem icon = Windows.ShowRewardPopup([Reward(eITEM_TYPE.COSTUME_PIECE, Good, 1)])!.Object.GetInChildren<UI_RewardItem>()!;
        Leaf edge = icon.Object.Get<Leaf>()!;
        Color good = edge.Face;
        icon.SetReward(eITEM_TYPE.COSTUME_PIECE, Dream, 1);
        Assert.NotEqual(good, edge.Face);
    }

    /// <summary>A piece that the player gives to the Tinker Shed looks the same as in the bag, whatever was done to it.</summary>
    [Fact]
    public void A_recipe_shows_the_piece_inside_it()
    {
        const int Driver = 410041, Jacket = 510071;
        ItemManager.Instance.Parse();
        InventoryManager bag = InventoryManager.Instance;
        bag.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = 1, itemId = Driver, itemRank = 2, enchantCount = 7,
            totalAbt = [100, 0, 15, 0, 0], equipCharSlot = SIZE_DEFINE.NOT_EQUIP
        }, isNew: false);
        bag.SetServerCostumeInfo(new COSTUME
        {
            itemUniqueId = 2, costumeId = Jacket, costumeRank = 5, costumeCount = 1,
            costumeEquipCharSlot = SIZE_DEFINE.NOT_EQUIP
        });
        UI_WorkShopMaterialItem slot =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Workroom")!.Make(Main).GetInChildren<UI_WorkShopMaterialItem>(true)!;
        slot.SetConditionMaterial(InventoryManager.GetServerIndex(1, ITEM_TYPE.WOOD));
        Assert.Equal(("Bramble Driver +7", "11.5"), (slot.mMatItemName.text, slot.mMatItem.m_GearOverallTxt!.text));
        Assert.NotEqual(eITEM_RANK.LEGENDARY, ItemManager.Instance.GetItem(Jacket).rank);
        slot.SetConditionMaterial(InventoryManager.GetServerIndex(2, ITEM_TYPE.CLOTHES));
        Assert.Equal(5, slot.mMatItem.m_Stars!.Count(static star => star.Active));
    }

    /// <summary>Players must not worry about a good card, or pay gold to take it out first.</summary>
    [Fact]
    public void A_recipe_that_uses_up_gear_says_that_its_card_returns()
    {
        const int Driver = 410041, Ruler = 440002, SimpleParts = 430001;
        ItemManager.Instance.Parse();
        WorkShopManager.Instance.Parse();
        InventoryManager bag = InventoryManager.Instance;
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.GOLD, 1000);
        bag.SetServerGearPiece(new GEAR_PIECE { itemUniqueId = 1, itemId = SimpleParts, itemCnt = 10 }, isNew: false, isAdd: false);
        bag.SetServerSkillCard(new SKILL_CARD { itemUniqueId = 1, itemId = Ruler, itemRank = 1, itemLevel = 1 }, isNew: false);
        UI_WorkShop shed = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Workroom")!.Make(Main).Get<UI_WorkShop>()!;
        shed.OnClickMakingItem(WorkShopManager.Instance.GetWorkShopMakingGroup(eWORKSHOP_CATEGORY.GEAR).First().First());
        foreach ((int slot, UI_WorkShopMaterialItem place) in shed.m_MaterialPanel.Object.GetAllInChildren<UI_WorkShopMaterialItem>()
            .Index())
        {
            bag.SetServerGearItem(new GEARITEM
            {
                itemUniqueId = slot + 1, itemId = Driver, itemRank = 2,
                equipCharSlot = SIZE_DEFINE.NOT_EQUIP
            }, isNew: false);
            place.SetConditionMaterial(InventoryManager.GetServerIndex(slot + 1, ITEM_TYPE.WOOD));
        }
        shed.m_MaterialPanel.CheckAvailable();
        Assert.Equal("", shed.m_MaterialPanel.m_Missing.text);
        bag.SetServerSkillCard(InventoryManager.GetServerIndex(1, ITEM_TYPE.SKILL_CARD),
            InventoryManager.GetServerIndex(1, ITEM_TYPE.WOOD));
        shed.m_MaterialPanel.CheckAvailable();
        Assert.Equal("Ruler comes back to you.", shed.m_MaterialPanel.m_Missing.text);
    }

    /// <summary>Each click leads one step back, as in the bag.</summary>
    [Fact]
    public void The_back_key_leaves_a_recipe_and_its_shelf_before_the_shed()
    {
        ItemManager.Instance.Parse();
        WorkShopManager.Instance.Parse();
        UI_WorkShop shed = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Workroom")!.Make(Main).Get<UI_WorkShop>()!;
        shed.OnClickMakingItem(WorkShopManager.Instance.GetWorkShopMakingGroup(eWORKSHOP_CATEGORY.GEAR).First().First());
        Assert.Equal((false, false, true), (shed.OnTouchBackButton(), shed.OnTouchBackButton(), shed.OnTouchBackButton()));
    }

    [Fact]
    public void Presents_that_arrive_together_are_shown_together_before_later_ones()
    {
        Windows.ShowRewardPopup([Reward(eITEM_TYPE.GOLD, 0, 100)]);
        UI_RewardPopup popup = Windows.ShowRewardPopup([Reward(eITEM_TYPE.CASH, 0, 10)])!;
        popup.CloseCallback += static () => Windows.ShowRewardPopup([Reward(eITEM_TYPE.MILEAGE, 0, 5)]);
        Run(1.5f);
        Assert.Equal([eITEM_TYPE.GOLD, eITEM_TYPE.CASH], Shown());
        popup.OnClose();
        Run(1.5f);
        Assert.Equal([eITEM_TYPE.MILEAGE], Shown());

        static IEnumerable<eITEM_TYPE> Shown() =>
            Windows.GetPopup<UI_RewardPopup>()!.Object.GetAllInChildren<UI_RewardItem>().Select(static item => item.ItemType);
    }

    [Fact]
    public void Gains_are_counted_up_to_the_purses_balance_and_cannot_be_missed()
    {
        CAccountLevelData.Instance.AccountInfo.AddMoney(eITEM_TYPE.GOLD, 1700);
        long purse = CAccountLevelData.Instance.AccountInfo.GetMaxCheckMoney(eITEM_TYPE.GOLD);
        UI_RewardPopup popup = Windows.ShowRewardPopup([Reward(eITEM_TYPE.GOLD, 0, 500)], isMoneyEffect: true)!;
        Run(0.5f);
        UI_MoneyAlarmItem counter = Windows.GetPopup<UI_MoneyAlarm>()!.Object.GetInChildren<UI_MoneyAlarmItem>()!;
        Assert.Equal(CUtil.GetMoneyCommaString((int)purse - 500), counter.m_moneyValue.text);
        popup.OnClose();
        Assert.NotNull(Windows.GetPopup<UI_RewardPopup>());

        Run(2.2f);
        Assert.Equal(CUtil.GetMoneyCommaString((int)purse), counter.m_moneyValue.text);
        Run(2f);
        Assert.Null(Windows.GetPopup<UI_MoneyAlarm>());
        popup.OnClose();
        Run(0.1f);
        Assert.Null(Windows.GetPopup<UI_RewardPopup>());
    }

    [Fact]
    public void Money_that_arrives_right_after_other_money_finds_its_counter()
    {
        UIRect from = Windows.GetRoot(UIWindowBase.EnumUIWindowType.menu);
        Windows.ShowMoneyBarPopup([new MoneyEffectData(UI_TopBarItemControl.eTopbarItemType.TOP_GOLD, 1, from)]);
        Run(1.2f);
        UI_MoneyAlarm counter = Windows.ShowMoneyBarOpenOnlyPopup([UI_TopBarItemControl.eTopbarItemType.TOP_CASH])!;
        Run(1f);
        Assert.Same(counter, Windows.GetPopup<UI_MoneyAlarm>());
        counter.ShowMoneyEffectOnly(UI_TopBarItemControl.eTopbarItemType.TOP_CASH, from, 1);
        Run(2f);
        Assert.Null(Windows.GetPopup<UI_MoneyAlarm>());
    }

    /// <summary>In any other place, the counter would cover the bar's buttons.</summary>
    [Fact]
    public void Money_is_counted_in_the_top_bar_where_that_is_visible()
    {
        (string team, Login.teamName) = (Login.teamName, "Larks");
        Windows.RunMenuChange([new(eMENU_MODE.LOBBY), new(null), new(false), new(false)]);
        Run(1f);
        UIRect gems = Windows.Topbar!.Object.GetAllInChildren<UI_MoneySlot>().Find(static slot => slot.m_Money == eITEM_TYPE.CASH)!.Rect;
        Windows.ShowMoneyBarPopup([new MoneyEffectData(UI_TopBarItemControl.eTopbarItemType.TOP_CASH, 1, gems)]);
        Run(0.5f);
        UIRect counter = Windows.GetPopup<UI_MoneyAlarm>()!.Object.GetInChildren<UI_MoneyAlarmItem>()!.Rect;
        Assert.Equal(0f, Vector2.Distance(UISpace.CenterOf(gems), UISpace.CenterOf(counter)), 1f);
        Login.teamName = team;
    }
}

using System.Numerics;
using Engine;
using NetMessage;
using Q4;
using static Plumefrolic.Managers;

namespace Plumefrolic.Tests;

public sealed class RewardPopupTests : WidgetTest
{
    static ITEM_INFO CreateReward(eITEM_TYPE type, int id, int count) => new() { itemType = (byte)type, itemId = id, itemCount = count };

    [Fact]
    public void Money_and_parts_of_a_kind_are_combined()
    {
        List<ITEM_INFO> total = UI_RewardPopup.GetTotalReawrdList([
            CreateReward(eITEM_TYPE.GOLD, 0, 100), CreateReward(eITEM_TYPE.GEAR_SCROLL, 420001, 1), CreateReward(eITEM_TYPE.CASH, 0, 10),
            CreateReward(eITEM_TYPE.COSTUME, 510062, 1), CreateReward(eITEM_TYPE.GEAR_SCROLL, 420001, 2),
            CreateReward(eITEM_TYPE.GEAR_SCROLL, 420004, 1),
            CreateReward(eITEM_TYPE.COSTUME, 510062, 1), CreateReward(eITEM_TYPE.GOLD, 0, 50),
        ]);
        Assert.Equal("COSTUME 1, COSTUME 1, GEAR_SCROLL 3, GEAR_SCROLL 1, GOLD 150, CASH 10",
            string.Join(", ", total.Select(static reward => $"{(eITEM_TYPE)reward.itemType} {reward.itemCount}")));
    }

    /// <summary>The clothes of all golfers look alike. An icon is reused for other things.</summary>
    [Fact]
    public void Clothes_show_their_golfer()
    {
        ItemManager.Instance.Parse();
        UI_RewardItem icon = Windows.ShowRewardPopup([CreateReward(eITEM_TYPE.GOLD, 0, 1)])!.Object.GetInChildren<UI_RewardItem>()!;
        icon.SetReward(eITEM_TYPE.COSTUME, 510011, 1);
        Image ownerPicture = icon.m_Owner!;
        Assert.True(ownerPicture.Object.Active);
        Sprite? firstOwner = ownerPicture.Sprite;
        icon.SetReward(eITEM_TYPE.COSTUME, 520011, 1);
        Assert.NotSame(firstOwner, ownerPicture.Sprite);
        UIUtil.ShowOwner(new ItemData { type = ITEM_TYPE.EMOTICON, characterlimit = eCHAR_TYPE.D01 }, ownerPicture);
        Assert.False(ownerPicture.Object.Active); // its picture already shows the golfer
        icon.SetReward(eITEM_TYPE.COSTUME, 520011, 1);
        icon.SetRewardNotItem(new NotItemRewardInfo("box-frolic", "Points", "", 5));
        Assert.False(ownerPicture.Object.Active);
    }

    /// <summary>Luck makes two pieces of the same kind different. A piece that nobody owns yet is as strong as its table says.</summary>
    [Fact]
    public void Gear_shows_the_strength_of_that_piece()
    {
        ItemManager.Instance.Parse();
        UI_RewardItem icon = Windows.ShowRewardPopup([CreateReward(eITEM_TYPE.GOLD, 0, 1)])!.Object.GetInChildren<UI_RewardItem>()!;
        Q4Text strengthText = icon.m_GearOverallTxt!;
        ITEM_INFO driver = CreateReward(eITEM_TYPE.GEAR, 411041, 1);
        icon.SetReward(driver);
        Assert.Equal((true, GearText.Points(ItemManager.Instance.GetItem(411041).gearInfo.GetTotalStat())),
            (strengthText.Object.Active, strengthText.text));
        driver.totalAbt = [300, 20, 35, 0, 0];
        icon.SetReward(driver);
        Assert.Equal("35.5", strengthText.text);
        icon.SetReward(eITEM_TYPE.CASH, 0, 5);
        Assert.Equal((false, true), (strengthText.Object.Active, icon.m_EffMoney!.Active));
    }

    /// <summary>All kinds except the plain one have the same picture.</summary>
    [Fact]
    public void Fabrics_are_told_apart_by_their_ranks_colour()
    {
        const int GoodFabric = 500002, DreamFabric = 500005;
        ItemManager.Instance.Parse();
        UI_RewardItem icon =
            Windows.ShowRewardPopup([CreateReward(eITEM_TYPE.COSTUME_PIECE, GoodFabric, 1)])!.Object.GetInChildren<UI_RewardItem>()!;
        Leaf edge = icon.Object.Get<Leaf>()!;
        Color goodColor = edge.Face;
        icon.SetReward(eITEM_TYPE.COSTUME_PIECE, DreamFabric, 1);
        Assert.NotEqual(goodColor, edge.Face);
    }

    /// <summary>A piece that the player gives to the Tinker Shed looks the same as in the bag, whatever was done to it.</summary>
    [Fact]
    public void A_recipe_shows_the_piece_inside_it()
    {
        const int Driver = 410041, Jacket = 510071;
        ItemManager.Instance.Parse();
        InventoryManager inventory = InventoryManager.Instance;
        inventory.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = 1, itemId = Driver, itemRank = 2, enchantCount = 7,
            totalAbt = [100, 0, 15, 0, 0], equipCharSlot = SIZE_DEFINE.NOT_EQUIP
        }, isNew: false);
        inventory.SetServerCostumeInfo(new COSTUME
        {
            itemUniqueId = 2, costumeId = Jacket, costumeRank = 5, costumeCount = 1,
            costumeEquipCharSlot = SIZE_DEFINE.NOT_EQUIP
        });
        UI_WorkShopMaterialItem slot =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Workroom")!.Create(MainCanvas)
            .GetInChildren<UI_WorkShopMaterialItem>(true)!;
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
        InventoryManager inventory = InventoryManager.Instance;
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.GOLD, 1000);
        inventory.SetServerGearPiece(new GEAR_PIECE { itemUniqueId = 1, itemId = SimpleParts, itemCnt = 10 }, isNew: false, isAdd: false);
        inventory.SetServerSkillCard(new SKILL_CARD { itemUniqueId = 1, itemId = Ruler, itemRank = 1, itemLevel = 1 }, isNew: false);
        UI_WorkShop workshop = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Workroom")!.Create(MainCanvas).Get<UI_WorkShop>()!;
        workshop.OnClickMakingItem(WorkShopManager.Instance.GetWorkShopMakingGroup(eWORKSHOP_CATEGORY.GEAR).First().First());
        foreach ((int slot,
            UI_WorkShopMaterialItem materialSlot) in workshop.m_MaterialPanel.Object.GetAllInChildren<UI_WorkShopMaterialItem>()
            .Index())
        {
            inventory.SetServerGearItem(new GEARITEM
            {
                itemUniqueId = slot + 1, itemId = Driver, itemRank = 2,
                equipCharSlot = SIZE_DEFINE.NOT_EQUIP
            }, isNew: false);
            materialSlot.SetConditionMaterial(InventoryManager.GetServerIndex(slot + 1, ITEM_TYPE.WOOD));
        }
        workshop.m_MaterialPanel.CheckAvailable();
        Assert.Equal("", workshop.m_MaterialPanel.m_Missing.text);
        inventory.SetServerSkillCard(InventoryManager.GetServerIndex(1, ITEM_TYPE.SKILL_CARD),
            InventoryManager.GetServerIndex(1, ITEM_TYPE.WOOD));
        workshop.m_MaterialPanel.CheckAvailable();
        Assert.Equal("Ruler comes back to you.", workshop.m_MaterialPanel.m_Missing.text);
    }

    /// <summary>Each click leads one step back, as in the bag.</summary>
    [Fact]
    public void The_back_key_leaves_a_recipe_and_its_shelf_before_the_shed()
    {
        ItemManager.Instance.Parse();
        WorkShopManager.Instance.Parse();
        UI_WorkShop workshop = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Workroom")!.Create(MainCanvas).Get<UI_WorkShop>()!;
        workshop.OnClickMakingItem(WorkShopManager.Instance.GetWorkShopMakingGroup(eWORKSHOP_CATEGORY.GEAR).First().First());
        Assert.Equal((false, false, true), (workshop.OnTouchBackButton(), workshop.OnTouchBackButton(), workshop.OnTouchBackButton()));
    }

    [Fact]
    public void Presents_that_arrive_together_are_shown_together_before_later_ones()
    {
        Windows.ShowRewardPopup([CreateReward(eITEM_TYPE.GOLD, 0, 100)]);
        UI_RewardPopup popup = Windows.ShowRewardPopup([CreateReward(eITEM_TYPE.CASH, 0, 10)])!;
        popup.CloseCallback += static () => Windows.ShowRewardPopup([CreateReward(eITEM_TYPE.MILEAGE, 0, 5)]);
        Run(1.5f);
        Assert.Equal([eITEM_TYPE.GOLD, eITEM_TYPE.CASH], GetShownTypes());
        popup.OnClose();
        Run(1.5f);
        Assert.Equal([eITEM_TYPE.MILEAGE], GetShownTypes());

        static IEnumerable<eITEM_TYPE> GetShownTypes() =>
            Windows.GetPopup<UI_RewardPopup>()!.Object.GetAllInChildren<UI_RewardItem>().Select(static item => item.ItemType);
    }

    [Fact]
    public void Gains_are_counted_up_to_the_purses_balance_and_cannot_be_missed()
    {
        CAccountLevelData.Instance.AccountInfo.AddMoney(eITEM_TYPE.GOLD, 1700);
        long balance = CAccountLevelData.Instance.AccountInfo.GetMaxCheckMoney(eITEM_TYPE.GOLD);
        UI_RewardPopup popup = Windows.ShowRewardPopup([CreateReward(eITEM_TYPE.GOLD, 0, 500)], isMoneyEffect: true)!;
        Run(0.5f);
        UI_MoneyAlarmItem counter = Windows.GetPopup<UI_MoneyAlarm>()!.Object.GetInChildren<UI_MoneyAlarmItem>()!;
        Assert.Equal(CUtil.GetMoneyCommaString((int)balance - 500), counter.m_moneyValue.text);
        popup.OnClose();
        Assert.NotNull(Windows.GetPopup<UI_RewardPopup>());

        Run(2.2f);
        Assert.Equal(CUtil.GetMoneyCommaString((int)balance), counter.m_moneyValue.text);
        Run(2f);
        Assert.Null(Windows.GetPopup<UI_MoneyAlarm>());
        popup.OnClose();
        Run(0.1f);
        Assert.Null(Windows.GetPopup<UI_RewardPopup>());
    }

    [Fact]
    public void Money_that_arrives_right_after_other_money_finds_its_counter()
    {
        UIRect startRect = Windows.GetRoot(UIWindowBase.EnumUIWindowType.menu);
        Windows.ShowMoneyBarPopup([new MoneyEffectData(UI_TopBarItemControl.eTopbarItemType.TOP_GOLD, 1, startRect)]);
        Run(1.2f);
        UI_MoneyAlarm counter = Windows.ShowMoneyBarOpenOnlyPopup([UI_TopBarItemControl.eTopbarItemType.TOP_CASH])!;
        Run(1f);
        Assert.Same(counter, Windows.GetPopup<UI_MoneyAlarm>());
        counter.ShowMoneyEffectOnly(UI_TopBarItemControl.eTopbarItemType.TOP_CASH, startRect, 1);
        Run(2f);
        Assert.Null(Windows.GetPopup<UI_MoneyAlarm>());
    }

    /// <summary>In any other place, the counter would cover the bar's buttons.</summary>
    [Fact]
    public void Money_is_counted_in_the_top_bar_where_that_is_visible()
    {
        (string teamBefore, Login.teamName) = (Login.teamName, "Larks");
        Windows.RunMenuChange([new(eMENU_MODE.LOBBY), new(null), new(false), new(false)]);
        Run(1f);
        UIRect gemSlot = Windows.Topbar!.Object.GetAllInChildren<UI_MoneySlot>().Find(static slot => slot.m_Money == eITEM_TYPE.CASH)!.Rect;
        Windows.ShowMoneyBarPopup([new MoneyEffectData(UI_TopBarItemControl.eTopbarItemType.TOP_CASH, 1, gemSlot)]);
        Run(0.5f);
        UIRect counter = Windows.GetPopup<UI_MoneyAlarm>()!.Object.GetInChildren<UI_MoneyAlarmItem>()!.Rect;
        Assert.Equal(0f, Vector2.Distance(UISpace.GetCenterPixel(gemSlot), UISpace.GetCenterPixel(counter)), 1f);
        Login.teamName = teamBefore;
    }
}

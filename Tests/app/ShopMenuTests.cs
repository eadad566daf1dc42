using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A new player in the shop.</summary>
public sealed class ShopMenuTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    void EnterShop()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickShopBtn");
        pilot.WaitUntil("the shop opens", static () => UIWindowManager.Instance!.GetMenu<UI_GachaMode>() is not null);
        pilot.WaitSeconds(1f);
    }

    /// <summary>The shop's own gems are behind the board.</summary>
    [Fact]
    public void A_player_short_of_gems_at_the_event_board_sees_where_they_are_sold()
    {
        EnterShop();
        CCashShopItemData packageItem = CCashShop.Instance.GetItem(3011)!;
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CASH, 0);
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE);
        pilot.WaitSeconds(1f);
        windows.ShowPackageBuy(packageItem);
        pilot.WaitSeconds(1f);
        windows.ShowNeedMoney(packageItem);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickGet");
        pilot.WaitUntil("the counter opens", static () => UIWindowManager.Instance!.GetPopup<UI_CashShop>() is not null);
    }

    /// <summary>The package is behind the question, and disappears when it is bought.</summary>
    [Fact]
    public void A_one_time_package_asks_before_spending_gems_and_closes_when_bought()
    {
        EnterShop();
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CASH, 5000);
        UIWindowManager windows = UIWindowManager.Instance!;
        UIPopupBase packagePopup = windows.ShowPackageBuy(CCashShop.Instance.GetItem(3011)!)!;
        pilot.WaitSeconds(1f);
        ((UI_PackagePopup)packagePopup).OnClickItem();
        pilot.WaitSeconds(1f);
        Assert.True(windows.GetPopup<UIPopupBuyItem>() is not null && packagePopup != null);
        windows.GetPopup<UIPopupBuyItem>()!.OnClickBuy();
        pilot.WaitUntil("the package goes", () => packagePopup == null);
    }

    [Fact]
    public void A_refused_purchase_can_be_tried_again()
    {
        EnterShop();
        pilot.Tap("TabMoney");
        pilot.WaitSeconds(0.5f);
        uint gold = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);
        for (int attempt = 0; attempt < 2; attempt++)
        {
            CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CASH, 1_000_000); // the server has the real amount
            pilot.Tap("Goods3023");
            pilot.WaitSeconds(1f);
            pilot.Tap("OnClickBuy");
            pilot.WaitUntil("the server refuses", static () => UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>() is not null);
            pilot.WaitSeconds(1f);
            UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>()!.OnClose();
            pilot.WaitSeconds(1f);
        }
        Assert.Equal(gold, CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1));
    }

    /// <summary>If the server refuses an item, the ones before it must still be shown.</summary>
    [Theory]
    [InlineData(3027, 70)]
    [InlineData(3023, 80)] // too expensive
    public void A_basket_is_bought_and_shown_in_one_go(int secondItemId, int remainingGems)
    {
        EnterShop();
        CAccountLevelData.ACCOUNTINFO accountInfo = CAccountLevelData.Instance.AccountInfo;
        accountInfo.SetMoney(eITEM_TYPE.CASH, 1000); // the server has the real amount
        pilot.TapInTurn("TabPacks", "OnClickPremiumShop");
        UIWindowManager.Instance!.GetPopup<UI_PremiumShop>()!.m_List.ScrollPosition = float.MaxValue; // gold is at the end
        pilot.TapInTurn("Basket3021", "Basket3021");
        PremiumBasket.Instance.AddPremiumItem(CCashShop.Instance.GetItem(secondItemId)!);
        pilot.TapInTurn("OnClickBasket", "OnClickBuy");
        pilot.WaitUntil("the purchases are shown", static () => UIWindowManager.Instance!.GetPopup<UI_PremiumGachaBoxResult>() is not null);
        Assert.Equal((remainingGems, remainingGems == 70 ? 0 : 1),
            ((int)accountInfo.GetMoneyByType(eITEM_TYPE.CASH, -1), PremiumBasket.Instance.PremiumBasketItemsList.Count));
    }

    /// <summary>Otherwise, the basket would keep the prizes of every later purchase to itself.</summary>
    [Fact]
    public void An_interrupted_basket_does_not_swallow_another_purchase()
    {
        EnterShop();
        PremiumBasket.Instance.AddPremiumItem(CCashShop.Instance.GetItem(3021)!);
        PremiumBasket.Instance.Buy();
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitUntil("the next login has forgotten it", static () => !PremiumBasket.Instance.AddRewards([]));
    }

    [Fact]
    public void A_player_who_left_his_clan_keeps_its_coins_but_cannot_spend_them()
    {
        EnterShop();
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CLUB_COIN, 1_000);
        UIWindowManager.Instance!.AskToBuy(CCashShop.Instance.GetShopItems(eITEM_TAB.CLUB_SHOP).First());
        pilot.WaitSeconds(1f);
        Assert.Null(UIWindowManager.Instance!.GetPopup<UIPopupBuyItem>());
    }

    /// <summary>The shop has cards that lead to the board.</summary>
    [Fact]
    public void The_event_board_leads_to_boxes_from_within_the_shop()
    {
        EnterShop();
        pilot.Tap("TabPacks");
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE);
        pilot.WaitSeconds(1f);
        new DirectPage(nameof(eMENU_MODE.GACHA), nameof(GACHA_MENU_PANEL.CLASH_BOX)).Open();
        Assert.Equal((int)GACHA_MENU_PANEL.CLASH_BOX, windows.GetMenu<UI_GachaMode>()!.m_Tabs.Current);
        Assert.False(windows.ExistPopup);
    }

    /// <summary>A player who is still looking at it when the market ends must see the usual gear.</summary>
    [Fact]
    public void The_market_has_a_tab_only_on_its_days()
    {
        EnterShop();
        pilot.Tap("TabGear");
        CCashShopItemData marketDriver = CCashShop.Instance.GetItem(3530)!, usualDriver = CCashShop.Instance.GetItem(1001)!;
        (DateTime start, DateTime end) = CCashShop.Instance.GetSaleTime(marketDriver);
        TimeManager.Instance.SetStartTimeAsLogin(start.AddHours(1).DBTIMESTAMP());
        pilot.WaitSeconds(1.5f); // the game requests the new day, and ignores touches until it has the answer
        pilot.WaitUntil("there is a market", () =>
        {
            TimeManager.Instance.SetStartTimeAsLogin(start.AddHours(1).DBTIMESTAMP()); // the server may still report its own time
            Changes.Mark(); // otherwise, the shelves would go by that for a minute
            return SceneObject.Find("ShelfMarket") is not null && !UIManager.Instance!.IsUITouchBlock;
        });
        pilot.Tap("ShelfMarket");
        pilot.WaitUntil("its gear is seen", () => SceneObject.Find($"Goods{marketDriver.m_itemID}") is not null);
        TimeManager.Instance.SetStartTimeAsLogin(end.AddHours(1).DBTIMESTAMP());
        pilot.WaitUntil("the usual gear is seen", () => SceneObject.Find($"Goods{usualDriver.m_itemID}") is not null);
        Assert.Null(SceneObject.Find("ShelfMarket"));
    }

    /// <summary>Letters can also bring gear, and can be read over the bag itself.</summary>
    [Fact]
    public void A_player_without_room_is_led_to_his_bag_even_if_it_is_open_behind_a_window()
    {
        EnterShop();
        UIWindowManager windows = UIWindowManager.Instance!;
        for (int attempt = 0; attempt < 2; attempt++)
        {
            windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MAIL");
            pilot.WaitSeconds(1f);
            InventoryManager.ShowSkillCardInventoryFullMessage();
            pilot.WaitSeconds(1f);
            pilot.Tap("OnClickConfirm");
            pilot.WaitUntil("the cards in the bag are seen", () => !windows.ExistPopup
                && windows.GetMenu<UI_Gear>()?.m_GearList.CurrentTabType == ITEM_TYPE.SKILL_CARD);
            windows.GetMenu<UI_Gear>()!.m_GearList.SetToggle(ITEM_TYPE.WOOD);
        }
    }

    /// <summary>
    /// A box in a package may have earned it. A player who closes its window must still find it where the package was bought.
    /// </summary>
    [Fact]
    public void An_offer_that_opens_in_the_shop_appears_on_its_shelf()
    {
        EnterShop();
        pilot.Tap("TabPacks");
        pilot.WaitSeconds(1f);
        Assert.Null(SceneObject.Find("Goods3602"));
        ConditionPackageManager.Instance.SetServerData(new CONDITION_PACKAGE_INFO
        {
            packageId = 2, conditionValue = 5, startDate = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP(),
        });
        pilot.WaitSeconds(0.5f);
        Assert.NotNull(SceneObject.Find("Goods3602"));
    }

    /// <summary>A connection that breaks at that moment closes it.</summary>
    [Fact]
    public void A_package_can_be_closed_while_it_opens()
    {
        EnterShop();
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowPackageBuy(CCashShop.Instance.GetItem(3011)!)!.OnClose(isForceClose: true, isAnimationSkip: true);
        Assert.False(windows.ExistPopup);
    }

    [Fact]
    public void Boxes_of_a_finished_season_are_no_longer_described()
    {
        EnterShop();
        pilot.Tap("BoxSeason");
        pilot.WaitUntil("the season is known", static () => CCashShop.Instance.RotationSeason is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("BoxOdds");
        pilot.WaitUntil("its odds are shown", static () => UIWindowManager.Instance!.GetPopup<UI_GachaRotationGearBoxPopup>() is not null);
        TimeManager.Instance.SetStartTimeAsLogin(
            CCashShop.Instance.RotationGearBoxes[0].SeasonAt(TimeManager.Instance.GetCurrentTime()).End.DBTIMESTAMP());
        pilot.WaitUntil("they are gone", static () => UIWindowManager.Instance!.GetPopup<UI_GachaRotationGearBoxPopup>() is null);
    }

    [Fact]
    public void A_season_may_have_only_one_box()
    {
        EnterShop();
        ((List<CShopRotationGearBoxTable>)CCashShop.Instance.RotationGearBoxes).RemoveAt(1);
        pilot.Tap("BoxSeason");
        pilot.WaitUntil("the season is known", static () => CCashShop.Instance.RotationSeason is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("BoxOdds");
        pilot.WaitUntil("its odds are shown", static () => UIWindowManager.Instance!.GetPopup<UI_GachaRotationGearBoxPopup>() is not null);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_set_of_clothes_for_gold_is_bought_at_a_touch()
    {
        const int FirstSet = 491101;
        EnterShop();
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.EnterMenu(eMENU_MODE.COSTUME_SHOP, new Metadata { { "COSTUME_SHOP_PANEL", COSTUME_SHOP_PANEL.COSTUME_SET } });
        pilot.WaitUntil("the tailor shows sets", () => windows.CurrentMenuBase is UI_CharacterCostumeShop);
        pilot.WaitSeconds(1f);
        UI_CostumeSetPanel setPanel = ((UI_CharacterCostumeShop)windows.CurrentMenuBase!).m_CostumeSetPanel;
        uint gold = CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);
        setPanel.OnClickItem();
        pilot.WaitUntil("a set is paid", () => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1) < gold);
        Assert.True(UI_CostumeBox.IsOwned(UI_CostumeBox.GetAllLuckyBoxData(FirstSet)));
    }
}

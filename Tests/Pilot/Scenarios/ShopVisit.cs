using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Buys something of every kind. Afterwards, the game must have the same as its server.</summary>
sealed class ShopVisit : Scenario
{
    const int Resin = 420005;
    const int EpicDriver = 1036, EpicOffer = 3602, SunflareBox = 3151, MarketDriver = 3530;

    public override string Name => "shop";

    public override string Summary => "something of every kind is bought in the shop, boxes are opened, and the server counts the same";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Give((eITEM_TYPE.GOLD, 60_000, 0), (eITEM_TYPE.CASH, 3000, 0), (eITEM_TYPE.MILEAGE, 60, 0),
            (eITEM_TYPE.GEAR_SCROLL, 33, Resin));
        Newcomer.ReturnToLobby(pilot);
        EnterShop(pilot);
        pilot.Picture("boxes");
        Ledger.AskAnew(pilot);
        OpenBoxes(pilot);
        BuyThings(pilot);
        BuyPackages(pilot);
        TakeEarnedOffer(pilot);
        string before = Ledger.TellAll();

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        Ledger.AskAnew(pilot);
        Ledger.Compare(before, "overnight");
        WaitForSunflareDays(pilot, clock);
        return $"{InventoryManager.Instance.GetHaveItemDic().Count} things, "
            + $"{CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.CASH, -1)} gems left";
    }

    static void EnterShop(GamePilot pilot)
    {
        pilot.Seconds(1f);
        Close(pilot, "lobby");
        pilot.Tap("OnClickShopBtn");
        pilot.Until("the shop opens", static () => Windows.GetMenu<UI_GachaMode>() is not null);
        pilot.Seconds(1.5f);
    }

    /// <summary>On some days, other boxes are sold at the same price.</summary>
    static void WaitForSunflareDays(GamePilot pilot, LeapingClock clock)
    {
        ComeBackFor(pilot, clock, SunflareBox);
        pilot.Picture("sunflare-days");
        Look(pilot, "BoxDays");
        Look(pilot, "BoxFavourites");
        Look(pilot, "BoxOdds");
        Ledger.AskAnew(pilot);
        Pay(pilot, "sunflare", "OpenOne", "OnClickBuy");
        ComeBackFor(pilot, clock, MarketDriver);
        Turn(pilot, "TabGear");
        Turn(pilot, "ShelfMarket");
        Buy(pilot, MarketDriver);
    }

    /// <summary>Enters the shop on the next day on which an offer is sold.</summary>
    static void ComeBackFor(GamePilot pilot, LeapingClock clock, int offer)
    {
        TimeSpan left = CCashShop.Instance.GetSaleTime(CCashShop.Instance.GetItem(offer)!).Start - TimeManager.Instance.GetCurrentTime();
        if (left > TimeSpan.Zero) clock.Leap += left + TimeSpan.FromHours(1);
        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        EnterShop(pilot);
    }

    static void OpenBoxes(GamePilot pilot)
    {
        Pay(pilot, "first-eleven", "OpenMany", "OnClickBuy");
        Pay(pilot, "stamps", "AllStamps", "TakeStep");
        Look(pilot, "BoxOdds");
        Look(pilot, "BoxInside");
        foreach (string box in (string[])["BoxPicnic", "BoxCard", "BoxSeason"])
        {
            Turn(pilot, box);
            Pay(pilot, $"{box}-open", box == "BoxSeason" ? ["OpenOne", "OnClickBuy"] : ["OpenOne"]);
        }
        Look(pilot, "BoxOdds");
        Turn(pilot, "BoxLark");
        Pay(pilot, "one", "OpenOne", "OnClickBuy");
    }

    static void BuyThings(GamePilot pilot)
    {
        Turn(pilot, "TabMoney");
        Buy(pilot, 3021);
        Turn(pilot, "ShelfGems");
        Buy(pilot, 3024);
        Turn(pilot, "ShelfKeys");
        Buy(pilot, 3026);
        Turn(pilot, "TabStamps");
        Buy(pilot, 3201);
        Look(pilot, "Goods3206");
        Turn(pilot, "TabToday");
        Buy(pilot, 3031);
        Turn(pilot, "TabSupplies");
        Buy(pilot, 2001);
        Turn(pilot, "TabGear");
        Buy(pilot, 1002);
    }

    static void BuyPackages(GamePilot pilot)
    {
        Turn(pilot, "TabPacks");
        foreach (int plan in (int[])[3014, 3015]) Buy(pilot, plan);
        Turn(pilot, "ShelfBaskets");
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CASH, 30);
        Look(pilot, "Goods3012", "OnClickItem");
        Ledger.AskAnew(pilot);
        Buy(pilot, 3011);
    }

    /// <summary>Epic gear opens an offer for two days. The lobby leads to it, and the shop contains it, too.</summary>
    static void TakeEarnedOffer(GamePilot pilot)
    {
        CCashShopItemData offer = CCashShop.Instance.GetItem(EpicOffer)!;
        string before = Ledger.TellAll();
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetItem(EpicDriver)!, 1);
        pilot.Until("the driver is here", () => Ledger.TellAll() != before);
        pilot.Seconds(1f);
        Close(pilot, "driver");
        LetNoticesPass(pilot);
        pilot.Press(Key.Back);
        pilot.Until("the lobby shows the offer", () => Windows.GetMenu<UIMainMenu>() is not null
            && CCashShop.Instance.CheckDate(offer));
        pilot.Seconds(1f);
        LetNoticesPass(pilot);
        pilot.Picture("offer-tile");
        Windows.ChangeMenu(eMENU_MODE.GACHA, new Metadata { { "menuTab", "PACKAGE" }, { "TOGGLE", eITEM_TAB.PACKAGE_HOT } });
        pilot.Until("the shop opens", static () => Windows.GetMenu<UI_GachaMode>() is not null);
        pilot.Seconds(1.5f);
        Buy(pilot, EpicOffer);
        if (CCashShop.Instance.GetRemainingPurchases(offer) > 0) throw new PilotFault("The offer can be bought again.");
    }

    static void Turn(GamePilot pilot, string tab)
    {
        LetNoticesPass(pilot);
        pilot.Tap(tab);
        pilot.Seconds(0.6f);
        pilot.Picture(tab);
    }

    /// <summary>Packages show their contents first.</summary>
    static void Buy(GamePilot pilot, int offer) => Pay(pilot, $"{offer}",
        [$"Goods{offer}", .. Windows.GetMenu<UI_GachaMode>()!.m_Tabs.Current == (int)GACHA_MENU_PANEL.PACKAGE
            ? (string[])["OnClickItem"] : [], "OnClickBuy"]);

    /// <summary>
    /// Touches the buttons, of which the last one pays. If there is a ticket, it is used without a question. Then the server must have the
    /// same as the game, even if the player hasn't seen everything yet.
    /// </summary>
    static void Pay(GamePilot pilot, string picture, params string[] buttons)
    {
        LetNoticesPass(pilot);
        string before = Ledger.TellAll();
        foreach (string button in buttons)
        {
            pilot.Wait($"'{button}' is there, or the ticket is taken", () => SceneObject.Find(button) is not null
                || Windows.GetPopup<UI_PopupShopConfirm>() is not null || Ledger.TellAll() != before);
            if (Ledger.TellAll() != before) break;
            pilot.Tap(Windows.GetPopup<UI_PopupShopConfirm>() is not null ? "OnClickOK" : button);
            pilot.Seconds(0.7f);
            if (button != buttons[^1]) pilot.Picture($"{picture}-ask");
        }
        pilot.Until($"{picture} is bought", () => Ledger.TellAll() != before);
        pilot.Seconds(0.8f);
        pilot.Picture($"{picture}-bought");
        string bought = Ledger.TellAllHeard(pilot);
        Close(pilot, picture);
        Ledger.AskAnew(pilot);
        Ledger.Compare(bought, picture);
    }

    /// <summary>Opens a window and closes it again.</summary>
    static void Look(GamePilot pilot, params string[] buttons)
    {
        foreach (string button in buttons)
        {
            pilot.Tap(button);
            pilot.Seconds(1f);
            pilot.Picture(button);
        }
        Close(pilot, buttons[0]);
    }

    /// <summary>
    /// Closes notices of completed missions, which cover the tabs for a while, and offers, which may open at any quiet moment.
    /// </summary>
    static void LetNoticesPass(GamePilot pilot)
    {
        while ((Windows.GetPopup<UI_MissionNotification>()
            ?? (UIPopupBase?)Windows.GetPopup<UI_ConditionPackageNormalPopup>()) is { } notice)
        {
            notice.OnClose();
            pilot.Seconds(0.8f);
        }
    }

    static void Close(GamePilot pilot, string picture)
    {
        for (int touches = 0; Windows.MostSignificantPopup is { } popup && touches < 20; touches++)
        {
            if (popup is UI_GachaResult { m_OKBtn.Active: false } box)
            {
                box.OnClickNext();
                pilot.TurnGoldenCards();
                pilot.Seconds(1.2f);
                pilot.Picture($"{picture}-{touches}");
                continue;
            }
            if (popup is UIGachaDirection film) film.OnClickSkip();
            else popup.OnClose();
            pilot.Seconds(0.8f);
        }
    }
}

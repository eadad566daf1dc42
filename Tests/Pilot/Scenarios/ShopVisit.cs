/*
 * Buys boxes, goods and packages in the shop and checks that the game and its server count the
 * same possessions. Run fills the account, goes through the shop, restarts the game to compare
 * again, and at last moves the clock to days with other offers. Nearly all purchases go through
 * BuyAndCompare, which gets the names of the buttons to tap and compares the game's state with the
 * one reloaded from the server. The steps rely on the page that the step before them left open, so
 * their order matters.
 */
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Buys something of every kind. Afterwards, the game must have the same as its server.</summary>
sealed class ShopVisit : Scenario
{
    const int ResinItem = 420005;
    /// <summary>
    /// Numbers of shop items, as CCashShop.GetItem takes them. Buying EpicDriver opens EpicOffer;
    /// the other two are sold on certain days, which ReturnForOffer looks up.
    /// </summary>
    const int EpicDriver = 1036, EpicOffer = 3602, SunflareBox = 3151, MarketDriver = 3530;

    public override string Name => "shop";

    public override string Summary => "something of every kind is bought in the shop, boxes are opened, and the server counts the same";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        // The server keeps this clock, so a later change of its Offset moves the day on which the
        // shop sells.
        var clock = new AdjustableClock();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.GiveItems((eITEM_TYPE.GOLD, 60_000, 0), (eITEM_TYPE.CASH, 3000, 0), (eITEM_TYPE.MILEAGE, 60, 0),
            (eITEM_TYPE.GEAR_SCROLL, 33, ResinItem));
        CommonSteps.ReturnToLobby(pilot);
        EnterShop(pilot);
        pilot.TakePicture("boxes");
        // The purchases are compared with the server's counts, so the game must start from those
        // as well.
        Possessions.ReloadFromServer(pilot);
        OpenBoxes(pilot);
        BuyItems(pilot);
        BuyPackages(pilot);
        TakeEarnedOffer(pilot);
        // Must be taken before the game quits, because the state after the restart is compared
        // with it.
        string stateBefore = Possessions.Describe();

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        Possessions.ReloadFromServer(pilot);
        Possessions.CheckUnchanged(stateBefore, "overnight");
        BuyOnOtherDays(pilot, clock);
        return $"{InventoryManager.Instance.GetHaveItemDic().Count} things, "
            + $"{CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.CASH, -1)} gems left";
    }

    static void EnterShop(GamePilot pilot)
    {
        pilot.WaitSeconds(1f);
        ClosePopups(pilot, "lobby");
        pilot.Tap("OnClickShopBtn");
        pilot.WaitUntil("the shop opens", static () => Windows.GetMenu<UI_GachaMode>() is not null);
        pilot.WaitSeconds(1.5f);
    }

    /// <summary>On some days, other boxes are sold at the same price.</summary>
    static void BuyOnOtherDays(GamePilot pilot, AdjustableClock clock)
    {
        ReturnForOffer(pilot, clock, SunflareBox);
        pilot.TakePicture("sunflare-days");
        OpenAndClose(pilot, "BoxDays");
        OpenAndClose(pilot, "BoxFavourites");
        OpenAndClose(pilot, "BoxOdds");
        Possessions.ReloadFromServer(pilot);
        BuyAndCompare(pilot, "sunflare", "OpenOne", "OnClickBuy");
        ReturnForOffer(pilot, clock, MarketDriver);
        OpenTab(pilot, "TabGear");
        OpenTab(pilot, "ShelfMarket");
        BuyOffer(pilot, MarketDriver);
    }

    /// <summary>Enters the shop on the next day on which an offer is sold.</summary>
    static void ReturnForOffer(GamePilot pilot, AdjustableClock clock, int offer)
    {
        // The time left until the sale starts; it is zero or negative if the sale has already
        // begun, and then the clock stays as it is.
        TimeSpan timeToSale = CCashShop.Instance.GetSaleTime(CCashShop.Instance.GetItem(offer)!).Start
            - TimeManager.Instance.GetCurrentTime();
        // The extra hour leads past the start of the sale. If it is 10:00 and the sale starts in
        // 38 hours, at midnight, the clock moves by 39 hours, to 01:00. Offset is added to, so
        // that the days skipped by an earlier call remain skipped.
        if (timeToSale > TimeSpan.Zero) clock.Offset += timeToSale + TimeSpan.FromHours(1);
        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        EnterShop(pilot);
    }

    /// <summary>
    /// The first purchases need no OpenTab, because they are made on the page with which the shop
    /// opens.
    /// </summary>
    static void OpenBoxes(GamePilot pilot)
    {
        BuyAndCompare(pilot, "first-eleven", "OpenMany", "OnClickBuy");
        BuyAndCompare(pilot, "stamps", "AllStamps", "TakeStep");
        OpenAndClose(pilot, "BoxOdds");
        OpenAndClose(pilot, "BoxInside");
        foreach (string box in (string[])["BoxPicnic", "BoxCard", "BoxSeason"])
        {
            OpenTab(pilot, box);
            // Only BoxSeason gets a second button here; for the other two, the tap on OpenOne
            // already has to lead to the purchase or to the question.
            BuyAndCompare(pilot, $"{box}-open", box == "BoxSeason" ? ["OpenOne", "OnClickBuy"] : ["OpenOne"]);
        }
        OpenAndClose(pilot, "BoxOdds");
        OpenTab(pilot, "BoxLark");
        BuyAndCompare(pilot, "one", "OpenOne", "OnClickBuy");
    }

    /// <summary>
    /// BuyOffer taps a button named after the offer and reads the current tab, so the tab or shelf
    /// has to be opened before each purchase.
    /// </summary>
    static void BuyItems(GamePilot pilot)
    {
        OpenTab(pilot, "TabMoney");
        BuyOffer(pilot, 3021);
        OpenTab(pilot, "ShelfGems");
        BuyOffer(pilot, 3024);
        OpenTab(pilot, "ShelfKeys");
        BuyOffer(pilot, 3026);
        OpenTab(pilot, "TabStamps");
        BuyOffer(pilot, 3201);
        OpenAndClose(pilot, "Goods3206");
        OpenTab(pilot, "TabToday");
        BuyOffer(pilot, 3031);
        OpenTab(pilot, "TabSupplies");
        BuyOffer(pilot, 2001);
        OpenTab(pilot, "TabGear");
        BuyOffer(pilot, 1002);
    }

    static void BuyPackages(GamePilot pilot)
    {
        OpenTab(pilot, "TabPacks");
        foreach (int plan in (int[])[3014, 3015]) BuyOffer(pilot, plan);
        OpenTab(pilot, "ShelfBaskets");
        // Leaves the game with only 30 gems while the windows of offer 3012 are shown. The reload
        // below fetches the server's count again, without which the purchase of 3011 would start
        // from the wrong sum.
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.CASH, 30);
        OpenAndClose(pilot, "Goods3012", "OnClickItem");
        Possessions.ReloadFromServer(pilot);
        BuyOffer(pilot, 3011);
    }

    /// <summary>Epic gear opens an offer for two days. The lobby leads to it, and the shop contains it, too.</summary>
    static void TakeEarnedOffer(GamePilot pilot)
    {
        CCashShopItemData offer = CCashShop.Instance.GetItem(EpicOffer)!;
        string stateBefore = Possessions.Describe();
        // The driver is requested directly, without any buttons, so the changed possessions are
        // the sign that the answer has arrived.
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetItem(EpicDriver)!, 1);
        pilot.WaitUntil("the driver is here", () => Possessions.Describe() != stateBefore);
        pilot.WaitSeconds(1f);
        ClosePopups(pilot, "driver");
        CloseNotices(pilot);
        pilot.Press(Key.Back);
        pilot.WaitUntil("the lobby shows the offer", () => Windows.GetMenu<UIMainMenu>() is not null
            && CCashShop.Instance.CheckDate(offer));
        pilot.WaitSeconds(1f);
        CloseNotices(pilot);
        pilot.TakePicture("offer-tile");
        // The metadata opens the shop at the packages, so no OpenTab is needed, and BuyOffer finds
        // the PACKAGE tab current and adds the tap that opens the contents.
        Windows.ChangeMenu(eMENU_MODE.GACHA, new Metadata { { "menuTab", "PACKAGE" }, { "TOGGLE", eITEM_TAB.PACKAGE_HOT } });
        pilot.WaitUntil("the shop opens", static () => Windows.GetMenu<UI_GachaMode>() is not null);
        pilot.WaitSeconds(1.5f);
        BuyOffer(pilot, EpicOffer);
        if (CCashShop.Instance.GetRemainingPurchases(offer) > 0) throw new PilotException("The offer can be bought again.");
    }

    static void OpenTab(GamePilot pilot, string tab)
    {
        CloseNotices(pilot);
        pilot.Tap(tab);
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture(tab);
    }

    /// <summary>Packages show their contents first.</summary>
    static void BuyOffer(GamePilot pilot, int offer) => BuyAndCompare(pilot, $"{offer}",
        [$"Goods{offer}", .. Windows.GetMenu<UI_GachaMode>()!.m_Tabs.Current == (int)GACHA_MENU_PANEL.PACKAGE
            ? (string[])["OnClickItem"] : [], "OnClickBuy"]);

    /// <summary>
    /// Touches the buttons, of which the last one pays. If there is a ticket, it is used without a question. Then the server must have the
    /// same as the game, even if the player hasn't seen everything yet.
    /// </summary>
    static void BuyAndCompare(GamePilot pilot, string picture, params string[] buttons)
    {
        CloseNotices(pilot);
        // Any difference from this text counts as a completed purchase, so it must be taken before
        // the first tap.
        string stateBefore = Possessions.Describe();
        foreach (string button in buttons)
        {
            // Three things end the wait: the button appears, the shop asks for confirmation, or
            // the possessions have changed because a ticket was used.
            pilot.WaitSilently($"'{button}' is there, or the ticket is taken", () => SceneObject.Find(button) is not null
                || Windows.GetPopup<UI_PopupShopConfirm>() is not null || Possessions.Describe() != stateBefore);
            // The purchase is already made, so the remaining buttons must not be tapped; they may
            // never appear, or buy a second time.
            if (Possessions.Describe() != stateBefore) break;
            // An open question takes the turn of the listed button. With OpenOne and OnClickBuy,
            // the second turn taps OnClickOK if the shop asks after the first.
            pilot.Tap(Windows.GetPopup<UI_PopupShopConfirm>() is not null ? "OnClickOK" : button);
            pilot.WaitSeconds(0.7f);
            if (button != buttons[^1]) pilot.TakePicture($"{picture}-ask");
        }
        pilot.WaitUntil($"{picture} is bought", () => Possessions.Describe() != stateBefore);
        pilot.WaitSeconds(0.8f);
        pilot.TakePicture($"{picture}-bought");
        // Describes the game's own count. It has to come before the reload, which replaces that
        // count; otherwise the server would be compared with itself.
        string stateAfter = Possessions.DescribeAfterNotices(pilot);
        ClosePopups(pilot, picture);
        Possessions.ReloadFromServer(pilot);
        Possessions.CheckUnchanged(stateAfter, picture);
    }

    /// <summary>Opens a window and closes it again.</summary>
    static void OpenAndClose(GamePilot pilot, params string[] buttons)
    {
        foreach (string button in buttons)
        {
            pilot.Tap(button);
            pilot.WaitSeconds(1f);
            pilot.TakePicture(button);
        }
        // The first button names the pictures taken while closing, so at least one button is
        // required.
        ClosePopups(pilot, buttons[0]);
    }

    /// <summary>
    /// Closes notices of completed missions, which cover the tabs for a while, and offers, which may open at any quiet moment.
    /// </summary>
    static void CloseNotices(GamePilot pilot)
    {
        // Looks again after each closed notice, because another one may be behind it; a mission
        // notice goes before an offer.
        while ((Windows.GetPopup<UI_MissionNotification>()
            ?? (UIPopupBase?)Windows.GetPopup<UI_ConditionPackageNormalPopup>()) is { } notice)
        {
            notice.OnClose();
            pilot.WaitSeconds(0.8f);
        }
    }

    static void ClosePopups(GamePilot pilot, string picture)
    {
        // Closes the topmost popup in each round. After 20 rounds it gives up without an error, so
        // a popup that keeps coming back can't hold the pilot forever.
        for (int tapCount = 0; Windows.MostSignificantPopup is { } popup && tapCount < 20; tapCount++)
        {
            // While its OK button is inactive, the result still has something to show, so it is
            // moved on instead of closed. A later round closes it, once the button is active.
            if (popup is UI_GachaResult { m_OKBtn.Active: false } box)
            {
                box.OnClickNext();
                pilot.TurnGoldenCards();
                pilot.WaitSeconds(1.2f);
                pilot.TakePicture($"{picture}-{tapCount}");
                continue;
            }
            // The film of a box is skipped rather than closed, and what follows it is handled in
            // the next round.
            if (popup is UIGachaDirection film) film.OnClickSkip();
            else popup.OnClose();
            pilot.WaitSeconds(0.8f);
        }
    }
}

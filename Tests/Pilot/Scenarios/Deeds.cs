using Engine;
using NetMessage;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Visits what regular players get: the biscuit tin, the invitational's pot, trophies and coupons. Most must be the same after the next
/// login.
/// </summary>
sealed class Deeds : Scenario
{
    public override string Name => "deeds";

    public override string Summary =>
        "the biscuit tin, the gate of the tour, the trophies, and all of it again at the next login; then a coupon and the first match";

    const int Eagle = 2, Chip = 3, Tenth = 1010, Soda = 2001;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        uint biscuits = TakeTin(pilot);
        long pot = SeeGate(pilot, "gate");
        EarnTrophies(pilot);

        pilot.ChangeAccount(account => new Coupons(clock).Give(account, new Payment(eITEM_TYPE.COUPON, 2, Tenth)));
        clock.Leap += TimeSpan.FromHours(9);
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        pilot.Picture("tins-again");
        if (TimeEventManager.Instance.EventInfo?.rewardableCount != 2) throw new PilotFault("There are no new tins.");
        pilot.Until("the trophies stand where they stood", static () => CPrideManager.Instance.GetPrideModel(eCHAR_TYPE.D01)?.id == Eagle
            && CPrideManager.Instance.GetPrideModel(eCHAR_TYPE.D02)?.id == Chip);
        if (SeeGate(pilot, "gate-again") != pot) throw new PilotFault("The pot has changed overnight.");
        SpendCoupon(pilot);
        return $"{biscuits} gold in the first tin, {pot} in the pot, the first match {FirstMatch.Play(pilot)}";
    }

    /// <summary>Three trophies are earned at once and handed over. Then one goes to another golfer, and one is only tried out.</summary>
    static void EarnTrophies(GamePilot pilot)
    {
        pilot.ChangeAccount(static account =>
        {
            // beginners don't see trophies yet
            account.All<CHARACTER_INFO>().Change((long)eCHAR_TYPE.D01, static golfer => golfer.level = 5);
            account.All<GAME_RECORD>()
                .Put(0, new GAME_RECORD { birdieCnt = 38, eagleCnt = 1, chipInSuccessCnt = 12, bestDriveDist = 243.4f });
        });
        Newcomer.ReturnToLobby(pilot);
        for (int trophy = 1; trophy <= 3; trophy++)
        {
            pilot.Until("a trophy is handed over", static () => Windows.GetPopup<UI_PridePopup>() is not null);
            pilot.Seconds(1f);
            pilot.Picture($"trophy-{trophy}");
            pilot.Tap("OnClickNextProcess");
        }
        pilot.Seconds(1f);
        pilot.Picture("lobby-with-trophy");
        pilot.Tap("OnClickShowCharacter");
        pilot.Until("the golfers are there", static () => GamePilot.IsInLobby && Windows.CurrentMenu == eMENU_MODE.CHARACTER);
        pilot.Seconds(1f);
        pilot.Picture("golfer-with-trophy");
        pilot.Tap("OnClickPrides");
        pilot.Until("the trophies are there", static () => GamePilot.IsInLobby && Windows.CurrentMenu == eMENU_MODE.PRIDE);
        pilot.Seconds(1f);
        pilot.Tap($"Pride{Eagle}");
        pilot.Seconds(0.5f);
        pilot.Picture("trophies");
        pilot.Tap("NextGolfer");
        pilot.Seconds(0.5f);
        pilot.Tap($"Pride{Chip}");
        pilot.Seconds(0.5f);
        pilot.Picture("trophies-of-another");
        pilot.Tap("Pride7");
        pilot.Seconds(0.5f);
        pilot.Picture("on-trial");
    }

    /// <summary>Takes the tin that is ready, and looks at the contents of the next ones.</summary>
    static uint TakeTin(GamePilot pilot)
    {
        pilot.Picture("tin");
        uint before = Purse.Gold;
        pilot.Tap("TakeTin");
        pilot.Until("the tin is there", static () => Windows.GetPopup<UI_GachaResult>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("tin-comes");
        MenuTour.PutGreetingsAway(pilot);
        pilot.Picture("shelf");
        pilot.Tap("AwaitTin");
        pilot.Seconds(1f);
        pilot.Picture("tins");
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
        return Purse.Gold - before;
    }

    /// <summary>Goes through the gate into the invitational, and back the same way.</summary>
    static long SeeGate(GamePilot pilot, string picture)
    {
        pilot.Tap("OnClickCompetition");
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickTourMenu");
        pilot.Until("the gate is open", static () => GamePilot.IsInLobby && Windows.GetMenu<UI_TourEntrance>() is not null
            && SceneObject.Find("OnTouchJoin") is not null);
        pilot.Seconds(1f);
        pilot.Picture(picture);
        pilot.Tap("OnTouchJoin");
        pilot.Until("the invitational is open", static () => Windows.GetMenu<UI_OpenInvitational>() is { m_mainObj.Active: true }
            || Windows.GetPopup<UI_OpenInvitationalStartPopup>() is not null);
        MenuTour.PutGreetingsAway(pilot);
        foreach (eMENU_MODE above in (eMENU_MODE[])[eMENU_MODE.TOUR_ENTRANCE, eMENU_MODE.LOBBY])
        {
            pilot.Press(Key.Back);
            pilot.Until($"{above} is back", () => GamePilot.IsInLobby && Windows.CurrentMenu == above);
            pilot.Seconds(0.5f);
        }
        return OpenInvitationalManager.Instance.GetPrizePool(eITEM_TYPE.GOLD);
    }

    /// <summary>Looks at the coupons, and uses one for a purchase.</summary>
    static void SpendCoupon(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.GEAR);
        StageRound.WaitForMenu<UI_Gear>(pilot, "gear");
        pilot.Tap("OnClickAll");
        pilot.Until("all things are there", static () => Windows.GetPopup<UI_Bag>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("bag");
        pilot.Tap("OnClickCoupons");
        pilot.Seconds(1f);
        pilot.Picture("coupons");
        for (int steps = 0; steps < 3; steps++)
        {
            pilot.Press(Key.Back);
            pilot.Seconds(1f);
        }
        CCashShopItemData soda = CCashShop.Instance.GetItem(Soda)!;
        uint before = Purse.Gold;
        Windows.AskToBuy(soda);
        pilot.Seconds(1f);
        pilot.Picture("coupon-offered");
        pilot.Tap("PayWithBest");
        pilot.Seconds(0.5f);
        pilot.Picture("coupon-chosen");
        pilot.Tap("OnClickBuy");
        pilot.Until("the price is paid", () => Purse.Gold < before);
        if (before - Purse.Gold != soda.m_itemCost - soda.m_itemCost / 10) throw new PilotFault("The coupon has changed nothing.");
        pilot.Seconds(1f);
        MenuTour.PutGreetingsAway(pilot);
    }
}

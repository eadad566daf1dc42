/*
 * Checks what a player keeps over a longer time, in two sessions nine hours apart. In the first,
 * Run takes a tin, notes the invitational's pot and lets EarnTrophies hand out and place trophies.
 * After the second login it expects new tins, the same trophies on the same golfers and the same
 * pot, and then SpendCoupon pays with a coupon that was put into the account in between. The first
 * match comes last. Server data is changed directly through ChangeAccount, and the game is brought
 * back with ReturnToLobby afterwards.
 */
using Engine;
using NetMessage;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Visits what regular players get: the biscuit tin, the invitational's pot, trophies and coupons. Most must be the same after the next
/// login.
/// </summary>
sealed class LongTermRewards : Scenario
{
    public override string Name => "deeds";

    public override string Summary =>
        "the biscuit tin, the gate of the tour, the trophies, and all of it again at the next login; then a coupon and the first match";

    /// <summary>
    /// The trophy numbers serve twice, as the ending of the button names and as the ids that
    /// GetPrideModel must give after the login.
    /// </summary>
    const int EagleTrophy = 2, ChipInTrophy = 3, TenPercentCoupon = 1010, SodaOffer = 2001;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        var clock = new AdjustableClock();
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        uint goldInTin = TakeTin(pilot);
        long pot = VisitInvitational(pilot, "gate");
        EarnTrophies(pilot);

        // The coupon is added before the next login and gets the same clock as the server, so both
        // count its time alike.
        pilot.ChangeAccount(account => new Coupons(clock).AddCoupon(account, new Payment(eITEM_TYPE.COUPON, 2, TenPercentCoupon)));
        // Nine hours are meant to fill the tins again, and the check below wants exactly two that
        // can be taken.
        clock.Offset += TimeSpan.FromHours(9);
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("tins-again");
        if (TimeEventManager.Instance.EventInfo?.rewardableCount != 2) throw new PilotException("There are no new tins.");
        // This is a wait, not a single check, so the trophies may still arrive shortly after the
        // lobby has opened.
        pilot.WaitUntil("the trophies stand where they stood",
            static () => CPrideManager.Instance.GetPrideModel(eCHAR_TYPE.D01)?.id == EagleTrophy
            && CPrideManager.Instance.GetPrideModel(eCHAR_TYPE.D02)?.id == ChipInTrophy);
        // The value from the first session is the measure, so VisitInvitational must read the pot
        // at the same point both times.
        if (VisitInvitational(pilot, "gate-again") != pot) throw new PilotException("The pot has changed overnight.");
        SpendCoupon(pilot);
        // The match is played while this text is put together, so it starts only after the coupon
        // has been spent.
        return $"{goldInTin} gold in the first tin, {pot} in the pot, the first match {FirstMatch.Play(pilot)}";
    }

    /// <summary>Three trophies are earned at once and handed over. Then one goes to another golfer, and one is only tried out.</summary>
    static void EarnTrophies(GamePilot pilot)
    {
        pilot.ChangeAccount(static account =>
        {
            // beginners don't see trophies yet
            account.All<CHARACTER_INFO>().Change((long)eCHAR_TYPE.D01, static golfer => golfer.level = 5);
            // All the counts are set in one go, so the next return to the lobby has three trophies
            // to hand over. The loop below waits for exactly that many.
            account.All<GAME_RECORD>()
                .Put(0, new GAME_RECORD { birdieCnt = 38, eagleCnt = 1, chipInSuccessCnt = 12, bestDriveDist = 243.4f });
        });
        CommonSteps.ReturnToLobby(pilot);
        // Each tap on OnClickNextProcess moves on to the next trophy, and after the third the
        // lobby is free for the next tap.
        for (int trophy = 1; trophy <= 3; trophy++)
        {
            pilot.WaitUntil("a trophy is handed over", static () => Windows.GetPopup<UI_PridePopup>() is not null);
            pilot.WaitSeconds(1f);
            pilot.TakePicture($"trophy-{trophy}");
            pilot.Tap("OnClickNextProcess");
        }
        pilot.WaitSeconds(1f);
        pilot.TakePicture("lobby-with-trophy");
        pilot.Tap("OnClickShowCharacter");
        pilot.WaitUntil("the golfers are there", static () => GamePilot.IsInLobby && Windows.CurrentMenu == eMENU_MODE.CHARACTER);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("golfer-with-trophy");
        pilot.Tap("OnClickPrides");
        pilot.WaitUntil("the trophies are there", static () => GamePilot.IsInLobby && Windows.CurrentMenu == eMENU_MODE.PRIDE);
        pilot.WaitSeconds(1f);
        // The first golfer shown gets this trophy. The check after the login expects it with D01,
        // and the one chosen after NextGolfer with D02.
        pilot.Tap($"Pride{EagleTrophy}");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("trophies");
        pilot.Tap("NextGolfer");
        pilot.WaitSeconds(0.5f);
        pilot.Tap($"Pride{ChipInTrophy}");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("trophies-of-another");
        // This one is only tried on. D02 must still have ChipInTrophy after the login, so a trial
        // that was saved by mistake would be noticed there.
        pilot.Tap("Pride7");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("on-trial");
    }

    /// <summary>Takes the tin that is ready, and looks at the contents of the next ones.</summary>
    static uint TakeTin(GamePilot pilot)
    {
        pilot.TakePicture("tin");
        // The gold is read before the tap, so the result is what the tin brought and not what the
        // player owned before.
        uint goldBefore = PlayerMoney.Gold;
        pilot.Tap("TakeTin");
        pilot.WaitUntil("the tin is there", static () => Windows.GetPopup<UI_GachaResult>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("tin-comes");
        MenuTour.CloseGreetings(pilot);
        pilot.TakePicture("shelf");
        pilot.Tap("AwaitTin");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("tins");
        pilot.Press(Key.Back);
        pilot.WaitSeconds(0.5f);
        return PlayerMoney.Gold - goldBefore;
    }

    /// <summary>Goes through the gate into the invitational, and back the same way.</summary>
    static long VisitInvitational(GamePilot pilot, string picture)
    {
        pilot.Tap("OnClickCompetition");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickTourMenu");
        // The menu alone isn't enough: the join button must exist too, because it is tapped next.
        pilot.WaitUntil("the gate is open", static () => GamePilot.IsInLobby && Windows.GetMenu<UI_TourEntrance>() is not null
            && SceneObject.Find("OnTouchJoin") is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture(picture);
        pilot.Tap("OnTouchJoin");
        // Either the main view or the start popup counts as open, since a visit may begin with the
        // popup. CloseGreetings then clears what lies on top.
        pilot.WaitUntil("the invitational is open", static () => Windows.GetMenu<UI_OpenInvitational>() is { m_mainObj.Active: true }
            || Windows.GetPopup<UI_OpenInvitationalStartPopup>() is not null);
        MenuTour.CloseGreetings(pilot);
        // The order is that of the way back. Each press must bring up exactly the named menu
        // before the next one, so a skipped or extra screen is noticed.
        foreach (eMENU_MODE parentMenu in (eMENU_MODE[])[eMENU_MODE.TOUR_ENTRANCE, eMENU_MODE.LOBBY])
        {
            pilot.Press(Key.Back);
            pilot.WaitUntil($"{parentMenu} is back", () => GamePilot.IsInLobby && Windows.CurrentMenu == parentMenu);
            pilot.WaitSeconds(0.5f);
        }
        // The pot is read from the manager after the way back, so the visit itself has already
        // given it the data.
        return OpenInvitationalManager.Instance.GetPrizePool(eITEM_TYPE.GOLD);
    }

    /// <summary>Looks at the coupons, and uses one for a purchase.</summary>
    static void SpendCoupon(GamePilot pilot)
    {
        Windows.ChangeMenu(eMENU_MODE.GEAR);
        TaskRound.WaitForMenu<UI_Gear>(pilot, "gear");
        pilot.Tap("OnClickAll");
        pilot.WaitUntil("all things are there", static () => Windows.GetPopup<UI_Bag>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("bag");
        pilot.Tap("OnClickCoupons");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("coupons");
        // Coupons, bag and gear menu are left one by one. The number of presses must change if
        // another screen comes between them.
        for (int pressCount = 0; pressCount < 3; pressCount++)
        {
            pilot.Press(Key.Back);
            pilot.WaitSeconds(1f);
        }
        // The offer is fetched once and used for both the question and the expected price.
        CCashShopItemData sodaOffer = CCashShop.Instance.GetItem(SodaOffer)!;
        uint goldBefore = PlayerMoney.Gold;
        // The question is opened directly, without going through a shop.
        Windows.AskToBuy(sodaOffer);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("coupon-offered");
        pilot.Tap("PayWithBest");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("coupon-chosen");
        pilot.Tap("OnClickBuy");
        // This only waits until some gold is gone. Whether it was the right amount is checked
        // next.
        pilot.WaitUntil("the price is paid", () => PlayerMoney.Gold < goldBefore);
        // One tenth must be taken off: a price of 1000 has to cost 900, and paying the full 1000
        // counts as a failure.
        if (goldBefore - PlayerMoney.Gold != sodaOffer.m_itemCost - sodaOffer.m_itemCost / 10)
            throw new PilotException("The coupon has changed nothing.");
        pilot.WaitSeconds(1f);
        MenuTour.CloseGreetings(pilot);
    }
}

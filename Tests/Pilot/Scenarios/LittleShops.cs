/*
 * Buys the offers of two shops one after the other and checks each purchase on both sides. Fly
 * gives the player points and coins, opens the friends' shop and then the teams' shop, and BuyAll
 * passes each offer that doesn't cost gold to Buy. Buy waits for the payment, checks that
 * something came, and uses Ledger to compare the game's count with what it holds after asking
 * anew.
 */
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Spends friend points and team coins until everything is sold out. The server must have the same balance after each purchase.
/// </summary>
sealed class LittleShops : Scenario
{
    public override string Name => "counters";

    public override string Summary => "everything that friend points and team coins buy is bought once, and the server counts the same";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Give((eITEM_TYPE.FRIENDSHIP_POINT, 180, 0), (eITEM_TYPE.TEAMRANKING_COIN, 900, 0));
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        MenuTour.PutGreetingsAway(pilot);
        Ledger.AskAnew(pilot);
        Windows.ChangeMenu(eMENU_MODE.FRIEND, new Metadata { { "TAB", eFRIEND_TAB.SHOP } });
        pilot.Until("the friends' shop is open", static () => Windows.GetMenu<UI_Friend>() is not null);
        pilot.Seconds(1f);
        BuyAll(pilot, eITEM_TAB.FRIENDSHIP_SHOP);
        Windows.ShowPopupTeamMatchShop();
        pilot.Until("the teams' shop is open", static () => Windows.GetPopup<UITeamMatchShopPopup>() is not null);
        pilot.Seconds(1f);
        BuyAll(pilot, eITEM_TAB.TEAM_MATCH);
        return "all bought";
    }

    static void BuyAll(GamePilot pilot, eITEM_TAB shelf)
    {
        pilot.Picture($"{shelf}");
        // Offers for gold are passed over, since only points and coins are to be spent here.
        foreach (CCashShopItemData offer in CCashShop.Instance.GetShopItems(shelf)
            .Where(static offer => offer.m_needType != eITEM_TYPE.GOLD))
            Buy(pilot, offer);
        pilot.Picture($"{shelf}-after");
    }

    static void Buy(GamePilot pilot, CCashShopItemData offer)
    {
        string before = Ledger.TellAll();
        // Both values must be read before the tap, because the payment and the reward are measured
        // against them.
        long owned = offer.GetOwnedMoney();
        pilot.Tap($"Goods{offer.m_itemID}");
        pilot.Until("a question is shown", static () => Windows.GetPopup<UIPopupBuyItem>() is not null);
        pilot.Seconds(0.8f);
        pilot.Picture($"{offer.m_itemID}-ask");
        pilot.Buy();
        // The wait needs the exact price to be gone: with 180 owned and a price of 30, only 150
        // ends it.
        pilot.Until($"{offer.m_itemID} is paid", () => offer.GetOwnedMoney() == owned - (long)offer.m_itemCost);
        pilot.Seconds(1.5f);
        pilot.Picture($"{offer.m_itemID}-bought");
        // A SELECT_PACKAGE is exempt from this check, so it may leave the ledger unchanged at this
        // point.
        if (offer.m_rewardType != eITEM_TYPE.SELECT_PACKAGE && Ledger.TellAll() == before)
            throw new PilotFault($"{offer.m_itemID} has brought nothing.");
        // The teams' shop is itself a popup and must stay open for the next offer, so closing
        // stops there. The limit of 20 keeps popups that go on appearing from holding the loop
        // forever.
        for (int touches = 0; Windows.MostSignificantPopup is { } popup and not UITeamMatchShopPopup && touches < 20; touches++)
        {
            popup.OnClose();
            pilot.Seconds(0.8f);
        }
        // This text must be taken before AskAnew, so that Compare has the state from before the
        // question to set against the new one.
        string bought = Ledger.TellAllHeard(pilot);
        Ledger.AskAnew(pilot);
        Ledger.Compare(bought, $"{offer.m_itemID}");
    }
}

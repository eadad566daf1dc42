using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>
/// Spends friend points and team coins until everything is sold out. The server must have the same balance after each purchase.
/// </summary>
sealed class PointShops : Scenario
{
    public override string Name => "counters";

    public override string Summary => "everything that friend points and team coins buy is bought once, and the server counts the same";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.GiveItems((eITEM_TYPE.FRIENDSHIP_POINT, 180, 0), (eITEM_TYPE.TEAMRANKING_COIN, 900, 0));
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        MenuTour.CloseGreetings(pilot);
        Possessions.ReloadFromServer(pilot);
        Windows.ChangeMenu(eMENU_MODE.FRIEND, new Metadata { { "TAB", eFRIEND_TAB.SHOP } });
        pilot.WaitUntil("the friends' shop is open", static () => Windows.GetMenu<UI_Friend>() is not null);
        pilot.WaitSeconds(1f);
        BuyAll(pilot, eITEM_TAB.FRIENDSHIP_SHOP);
        Windows.ShowPopupTeamMatchShop();
        pilot.WaitUntil("the teams' shop is open", static () => Windows.GetPopup<UITeamMatchShopPopup>() is not null);
        pilot.WaitSeconds(1f);
        BuyAll(pilot, eITEM_TAB.TEAM_MATCH);
        return "all bought";
    }

    static void BuyAll(GamePilot pilot, eITEM_TAB shelf)
    {
        pilot.TakePicture($"{shelf}");
        foreach (CCashShopItemData offer in CCashShop.Instance.GetShopItems(shelf)
            .Where(static offer => offer.m_needType != eITEM_TYPE.GOLD))
            BuyOffer(pilot, offer);
        pilot.TakePicture($"{shelf}-after");
    }

    static void BuyOffer(GamePilot pilot, CCashShopItemData offer)
    {
        string stateBefore = Possessions.Describe();
        long moneyBefore = offer.GetOwnedMoney();
        pilot.Tap($"Goods{offer.m_itemID}");
        pilot.WaitUntil("a question is shown", static () => Windows.GetPopup<UIPopupBuyItem>() is not null);
        pilot.WaitSeconds(0.8f);
        pilot.TakePicture($"{offer.m_itemID}-ask");
        pilot.ConfirmPurchase();
        pilot.WaitUntil($"{offer.m_itemID} is paid", () => offer.GetOwnedMoney() == moneyBefore - (long)offer.m_itemCost);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture($"{offer.m_itemID}-bought");
        if (offer.m_rewardType != eITEM_TYPE.SELECT_PACKAGE && Possessions.Describe() == stateBefore)
            throw new PilotException($"{offer.m_itemID} has brought nothing.");
        for (int tapCount = 0; Windows.MostSignificantPopup is { } popup and not UITeamMatchShopPopup && tapCount < 20; tapCount++)
        {
            popup.OnClose();
            pilot.WaitSeconds(0.8f);
        }
        string stateAfter = Possessions.DescribeAfterNotices(pilot);
        Possessions.ReloadFromServer(pilot);
        Possessions.CheckUnchanged(stateAfter, $"{offer.m_itemID}");
    }
}

using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Goes to a fair, plays its first game twice, exchanges the tokens, and finds everything again at the next login.
/// </summary>
sealed class FairVisit : Scenario
{
    public override string Name => "fair";

    public override string Summary => "the first game of a fair, its second mission, its tokens and its stall, found again after a login";

    static EventModeManager Fairs => EventModeManager.Instance;

    static int TokenCount => EventModeManager.GetEventModeCash(Fairs.GetTokens()[0]);

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.ShowPopupLobbyStartModeSelect(eMENU_MODE.CAT_GRACE_MAIN);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("where-to");
        pilot.Tap("Fair100");
        pilot.WaitUntil("the fair's gate is shown", static () => UIWindowManager.Instance?.GetMenu<UI_EventModeMain>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("gate");
        pilot.Tap("OnClickButton");
        TaskRound.WaitForMenu<UI_EventModeStage>(pilot, "games");
        int ticketsBefore = EventModeTicketMgr.Instance.GetCurTicketCount();
        TaskRound.OpenTask(pilot, "Game1");
        TaskRound.PlayTask(pilot);
        TaskRound.WaitForMenu<UI_EventModeStage>(pilot, "games-after");
        if (Fairs.GetLastClearStageIndex() != 1 || TokenCount != 8)
            throw new PilotException($"{Fairs.GetLastClearStageIndex()} games and {TokenCount} tokens.");
        if (EventModeTicketMgr.Instance.GetCurTicketCount() != ticketsBefore - 1) throw new PilotException("The round cost no ticket.");
        TaskRound.OpenTask(pilot, "Game1");
        TaskRound.PlayTask(pilot);
        TaskRound.WaitForMenu<UI_EventModeStage>(pilot, "games-after-replay");
        if (TokenCount != 12) throw new PilotException($"The replay brought {TokenCount - 8} tokens.");

        QuestManager.ShouldSkipGuides = false;
        pilot.Tap("OnClickShopButton");
        pilot.WaitUntil("the stall is open", static () => UIWindowManager.Instance?.GetPopup<UI_EventModeShop>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("guide");
        pilot.ContinueTalk();
        pilot.ContinueTalk();
        QuestManager.ShouldSkipGuides = true;
        pilot.WaitSeconds(1f);
        pilot.TakePicture("stall");
        pilot.Tap("Goods3310/Buy");
        pilot.WaitUntil("the price is shown", static () => UIWindowManager.Instance?.GetPopup<UIPopupBuyItem>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("how-many");
        pilot.Tap("OnClickBuy");
        pilot.WaitUntil("the tokens are swapped", static () => TokenCount == 7);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("swapped");

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.CAT_GRACE_STAGE);
        TaskRound.WaitForMenu<UI_EventModeStage>(pilot, "games-again");
        if ((Fairs.GetLastClearStageIndex(), TokenCount) != (1, 7)) throw new PilotException("The progress at the fair is lost.");
        int tokensLeft = TokenCount;
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MIDDLE_AGES_MAIN);
        TaskRound.WaitForMenu<UI_EventModeType01>(pilot, "kites");
        return $"1 game, {tokensLeft} tokens left";
    }
}

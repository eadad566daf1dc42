using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Goes to a fair, plays its first game with three perfect holes, exchanges the tokens, and finds everything again at the next login.
/// </summary>
sealed class Fair : Scenario
{
    public override string Name => "fair";

    public override string Summary => "the first game of a fair, its tokens and its stall, found again at the next login";

    static EventModeManager Fairs => EventModeManager.Instance;

    static int Tokens => EventModeManager.GetEventModeCash(Fairs.GetTokens()[0]);

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        UIWindowManager.Instance!.ShowPopupLobbyStartModeSelect(eMENU_MODE.CAT_GRACE_MAIN);
        pilot.Seconds(1f);
        pilot.Picture("where-to");
        pilot.Tap("Fair100");
        pilot.Until("the fair's gate is shown", static () => UIWindowManager.Instance?.GetMenu<UI_EventModeMain>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("gate");
        pilot.Tap("OnClickButton");
        StageRound.WaitForMenu<UI_EventModeStage>(pilot, "games");
        int tickets = EventModeTicketMgr.Instance.GetCurTicketCount();
        StageRound.OpenTask(pilot, "Game1");
        StageRound.PlayTask(pilot);
        StageRound.WaitForMenu<UI_EventModeStage>(pilot, "games-after");
        if (Fairs.GetLastClearStageIndex() != 1 || Tokens != 8)
            throw new PilotFault($"{Fairs.GetLastClearStageIndex()} games and {Tokens} tokens.");
        if (EventModeTicketMgr.Instance.GetCurTicketCount() != tickets - 1) throw new PilotFault("The round cost no ticket.");

        QuestManager.SkipsGuides = false;
        pilot.Tap("OnClickShopButton");
        pilot.Until("the stall is open", static () => UIWindowManager.Instance?.GetPopup<UI_EventModeShop>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("guide");
        pilot.ReadOn();
        pilot.ReadOn();
        QuestManager.SkipsGuides = true;
        pilot.Seconds(1f);
        pilot.Picture("stall");
        pilot.Tap("Goods3310/Buy");
        pilot.Until("the price is shown", static () => UIWindowManager.Instance?.GetPopup<UIPopupBuyItem>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("how-many");
        pilot.Tap("OnClickBuy");
        pilot.Until("the tokens are swapped", static () => Tokens == 3);
        pilot.Seconds(1f);
        pilot.Picture("swapped");

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.CAT_GRACE_STAGE);
        StageRound.WaitForMenu<UI_EventModeStage>(pilot, "games-again");
        if ((Fairs.GetLastClearStageIndex(), Tokens) != (1, 3)) throw new PilotFault("The progress at the fair is lost.");
        int left = Tokens;
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MIDDLE_AGES_MAIN);
        StageRound.WaitForMenu<UI_EventModeType01>(pilot, "kites");
        return $"1 game, {left} tokens left";
    }
}

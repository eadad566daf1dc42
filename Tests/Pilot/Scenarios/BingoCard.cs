using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Pilot;

/// <summary>Spins the wheel, is paid for a square, a line and a whole card, and starts the next card.</summary>
sealed class BingoCard : Scenario
{
    public override string Name => "bingo";

    public override string Summary => "the wheel, a square, a line and a whole bingo card";

    static StartQuestManager Bingo => StartQuestManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.ChangeAccount(
            static account => account.Change<JourneySheet>(static journey => journey.State = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO));
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        pilot.Tap("OnClickStartQuest");
        Spin(pilot);
        pilot.Tap("Square7");
        pilot.Seconds(0.5f);
        pilot.Picture("square");

        pilot.ChangeAccount(static account => account.Change<BingoSheet>(static card =>
        {
            foreach (BINGO_MISSION_INFO square in card.Squares) square.missionCount = 100;
            foreach (BINGO_MISSION_INFO square in card.Squares[1..]) square.isRewarded = true;
            card.Spins = 4;
            card.Lines = [2, 3, 4, 5, 6, 7, 8, 9, 10];
        }));
        Newcomer.ReturnToLobby(pilot);
        Enter(pilot);
        int last = Bingo.GetBingoMissions(1, 4)[0].Number;
        pilot.Tap($"Square{last}");
        pilot.Seconds(0.5f);
        pilot.Picture("reached");
        pilot.Tap("TakeSquare");
        CloseRewards(pilot);
        pilot.Picture("line");
        pilot.Tap("Line1");
        CloseRewards(pilot);
        pilot.Picture("card");
        pilot.Tap("Card1");
        pilot.Until("the next bingo card is shown", static () => Bingo.Stage == 2);
        pilot.Seconds(1f);
        pilot.Picture("next");
        return $"card {Bingo.Stage}";
    }

    /// <summary>Waits for a requested card, and opens four of its squares.</summary>
    public static void Spin(GamePilot pilot)
    {
        pilot.Until("the bingo card is shown", static () => Windows.GetMenu<UI_StartQuestBingo>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("new");
        pilot.Tap("OnClickBingoRoulette");
        pilot.Until("the wheel turns", static () => Windows.GetPopup<UI_StartQuestBingoRouletteResult>() is not null);
        pilot.Seconds(2.5f);
        pilot.Picture("wheel");
        pilot.Until("the wheel has stopped", static () => Windows.GetPopup<UI_StartQuestBingoRouletteResult>() is null);
        pilot.Seconds(0.5f);
    }

    static void Enter(GamePilot pilot)
    {
        pilot.Seconds(1f);
        Windows.ChangeMenu(eMENU_MODE.START_QUEST_2);
        pilot.Until("the bingo card is shown", static () => Windows.GetMenu<UI_StartQuestBingo>() is not null);
        pilot.Seconds(1f);
    }

    static void CloseRewards(GamePilot pilot)
    {
        pilot.Until("the prize is shown", static () => Windows.GetPopup<UI_RewardPopup>() is not null);
        pilot.Seconds(1.5f);
        Windows.GetPopup<UI_RewardPopup>()!.OnClose();
        pilot.Seconds(1f);
    }
}

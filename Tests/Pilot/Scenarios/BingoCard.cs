/*
 * Plays the bingo menu with the taps a player would make; Run is the script, and the helpers open
 * the menu, turn the wheel and close prizes. Two account edits skip long play: the first puts the
 * journey into its bingo state, the second leaves almost nothing on the card to earn. The lobby is
 * entered again after each edit, before later steps rely on it. Progress is checked by waiting for
 * a window or for the card's stage.
 */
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

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.ChangeAccount(
            static account => account.Change<JourneySheet>(static journey => journey.State = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO));
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickStartQuest");
        SpinWheel(pilot);
        pilot.Tap("Square7");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("square");

        pilot.ChangeAccount(static account => account.Change<BingoSheet>(static card =>
        {
            foreach (BINGO_MISSION_INFO square in card.Squares) square.missionCount = 100;
            foreach (BINGO_MISSION_INFO square in card.Squares[1..]) square.isRewarded = true;
            card.Spins = 4;
            card.Lines = [2, 3, 4, 5, 6, 7, 8, 9, 10];
        }));
        CommonSteps.ReturnToLobby(pilot);
        OpenCard(pilot);
        // The tap target is named after the square's number, so a number of 7 gives "Square7".
        int lastSquare = Bingo.GetBingoMissions(1, 4)[0].Number;
        pilot.Tap($"Square{lastSquare}");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("reached");
        pilot.Tap("TakeSquare");
        CloseRewards(pilot);
        pilot.TakePicture("line");
        pilot.Tap("Line1");
        CloseRewards(pilot);
        pilot.TakePicture("card");
        pilot.Tap("Card1");
        // Taking the card must move the stage to 2, which also makes the returned text "card 2".
        pilot.WaitUntil("the next bingo card is shown", static () => Bingo.Stage == 2);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("next");
        return $"card {Bingo.Stage}";
    }

    /// <summary>Waits for a requested card, and opens four of its squares.</summary>
    public static void SpinWheel(GamePilot pilot)
    {
        // Nothing here opens the menu, so the caller must have asked for it already.
        pilot.WaitUntil("the bingo card is shown", static () => Windows.GetMenu<UI_StartQuestBingo>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("new");
        pilot.Tap("OnClickBingoRoulette");
        pilot.WaitUntil("the wheel turns", static () => Windows.GetPopup<UI_StartQuestBingoRouletteResult>() is not null);
        pilot.WaitSeconds(2.5f);
        pilot.TakePicture("wheel");
        // The popup must have been seen first: waiting for its absence straight after the tap
        // could succeed before the wheel appears.
        pilot.WaitUntil("the wheel has stopped", static () => Windows.GetPopup<UI_StartQuestBingoRouletteResult>() is null);
        pilot.WaitSeconds(0.5f);
    }

    static void OpenCard(GamePilot pilot)
    {
        pilot.WaitSeconds(1f);
        // Switches menus directly, where the first visit in Run taps the lobby's button.
        Windows.ChangeMenu(eMENU_MODE.START_QUEST_2);
        pilot.WaitUntil("the bingo card is shown", static () => Windows.GetMenu<UI_StartQuestBingo>() is not null);
        pilot.WaitSeconds(1f);
    }

    static void CloseRewards(GamePilot pilot)
    {
        pilot.WaitUntil("the prize is shown", static () => Windows.GetPopup<UI_RewardPopup>() is not null);
        pilot.WaitSeconds(1.5f);
        Windows.GetPopup<UI_RewardPopup>()!.OnClose();
        // Run closes two prizes in succession, and without this pause the next call could take the
        // old popup for the new one.
        pilot.WaitSeconds(1f);
    }
}

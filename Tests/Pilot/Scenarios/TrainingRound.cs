/*
 * Opens a training course with gold, plays its first stage and checks both the price and the pay.
 * Run does it all in one line, with TaskRound waiting for the menus and playing the stage. The
 * gold is noted twice, once before the purchase and once before the round, so that neither amount
 * hides the other.
 */
using NetMessage;
using Q4;
using static Plumefrolic.Pilot.PlayerMoney;

namespace Plumefrolic.Pilot;

/// <summary>Trains on the first course, and opens another one with gold.</summary>
sealed class TrainingRound : Scenario
{
    public override string Name => "training";

    public override string Summary => "a round of training for its tasks and its pay, and a course that is opened with gold";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.TRAINING);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("where-to");
        pilot.Tap("OnClickPracticeMenu");
        TaskRound.WaitForMenu<UIMenuPractice>(pilot, "practice");
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TRAINING_MODE);
        TaskRound.WaitForMenu<UI_Training>(pilot, "courses");
        uint goldBefore = Gold;
        pilot.Tap("Course6");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("buy");
        pilot.Tap("OnClickBuyCourse");
        pilot.WaitUntil("the course is open", static () => TrainingManager.Instance.CheckCourseOpen(206));
        pilot.WaitSeconds(1f);
        // The price must be exactly 1000: a balance of 5000 has to become 4000. Gold gained in the
        // meantime would fail the check as well.
        if (goldBefore - Gold != 1000) throw new PilotException($"The course cost {goldBefore - Gold} gold.");
        pilot.Tap("Course6");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("opened");
        // Noted again after the purchase; with the old amount, a round paid less than 1000 would
        // look unpaid.
        goldBefore = Gold;
        pilot.Tap("Stage1/OnClick");
        pilot.WaitUntil("the round's tasks are shown", static () => UIWindowManager.Instance?.GetPopup<UI_TrainingDialog>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("round");
        TaskRound.PlayTask(pilot);
        TaskRound.WaitForMenu<UI_Training>(pilot, "stars");
        // Equal gold fails too, and beyond this line the difference in the result is at least 1.
        if (Gold <= goldBefore) throw new PilotException("The round wasn't paid.");
        return $"{Gold - goldBefore} gold, {TrainingManager.CheckStarInCourse(6)} stars";
    }
}

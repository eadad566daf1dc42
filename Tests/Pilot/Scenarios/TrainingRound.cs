using NetMessage;
using Q4;
using static Plumefrolic.Pilot.Purse;

namespace Plumefrolic.Pilot;

/// <summary>Trains on the first course, and opens another one with gold.</summary>
sealed class TrainingRound : Scenario
{
    public override string Name => "training";

    public override string Summary => "a round of training for its tasks and its pay, and a course that is opened with gold";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.TRAINING);
        pilot.Seconds(1f);
        pilot.Picture("where-to");
        pilot.Tap("OnClickPracticeMenu");
        StageRound.WaitForMenu<UIMenuPractice>(pilot, "practice");
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TRAINING_MODE);
        StageRound.WaitForMenu<UI_Training>(pilot, "courses");
        uint before = Gold;
        pilot.Tap("Course6");
        pilot.Seconds(1f);
        pilot.Picture("buy");
        pilot.Tap("OnClickBuyCourse");
        pilot.Until("the course is open", static () => TrainingManager.Instance.CheckCourseOpen(206));
        pilot.Seconds(1f);
        if (before - Gold != 1000) throw new PilotFault($"The course cost {before - Gold} gold.");
        pilot.Tap("Course6");
        pilot.Seconds(0.5f);
        pilot.Picture("opened");
        before = Gold;
        pilot.Tap("Stage1/OnClick");
        pilot.Until("the round's tasks are shown", static () => UIWindowManager.Instance?.GetPopup<UI_TrainingDialog>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("round");
        StageRound.PlayTask(pilot);
        StageRound.WaitForMenu<UI_Training>(pilot, "stars");
        if (Gold <= before) throw new PilotFault("The round wasn't paid.");
        return $"{Gold - before} gold, {TrainingManager.CheckStarInCourse(6)} stars";
    }
}

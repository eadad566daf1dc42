/*
 * Plays two trick lessons from the lobby to their results and returns the stars of both. The first
 * has three balls to strike, while the second goes on hole by hole until IsOver finds a result or
 * the question about giving up. FinishLesson closes either one and returns to the yard, where the
 * next can be chosen.
 */
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Learns a trick as a player would, from the lobby to its pay.</summary>
sealed class TrickLessons : Scenario
{
    public override string Name => "tricks";

    public override string Summary => "a trick near the pin, and one that lasts until the first bad hole, from the lobby to their pay";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        var clock = new AdjustableClock();
        clock.AdvanceTo(DayOfWeek.Wednesday); // the second trick isn't open every day
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Tricksters");
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickTraining");
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("practice");
        pilot.Tap("OnClickTricksMenu");
        pilot.WaitUntil("the yard is open", static () => Windows.CurrentMenuBase is UILearningModeMain);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("yard");
        pilot.Tap("OnGameStart");
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("popup");
        pilot.Tap("UI_playQuest/OnGameStart");
        for (int ball = 1; ball <= 3; ball++)
        {
            // The shot count tells the new ball from the one just struck: it is 1 while the first
            // ball is aimed at and 2 for the second. Without it the loop could swing twice at one
            // ball.
            pilot.WaitUntil($"ball {ball} lies there", () => CEngine.Instance!.IsHoleStart()
                && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer
                && golfer.GetHoleShotCount() == ball, 90f);
            pilot.WaitSeconds(1f);
            pilot.TakePicture($"ball-{ball}");
            ScriptedGolfer.Swing(pilot);
        }
        int nearPinStars = FinishLesson(pilot, "pins");
        pilot.Tap("Trick2");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnGameStart");
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("holes");
        pilot.Tap("UI_playQuest/OnGameStart");
        // Has no last hole of its own; only a result or the question ends it.
        for (int hole = 1; !IsOver; hole++)
        {
            ScriptedGolfer.PlayHole(pilot, hole);
            // After hole 1 the index must become 2 before the next hole is played, unless the
            // lesson is over first.
            pilot.WaitSilently("it goes on or ends", () => IsOver || CEngine.Instance!.m_nRoundingIndex == hole + 1, 60f);
        }
        // Over without a result means that the question is open. It has to be answered, or the
        // result that FinishLesson waits for may not come.
        if (!IsResultShown)
        {
            pilot.WaitSeconds(0.7f);
            pilot.TakePicture("question");
            pilot.Tap("UIPopUpPauseWindow/OnClickStay");
        }
        int holeStars = FinishLesson(pilot, "kept");
        return $"{nearPinStars} and {holeStars} stars";
    }

    /// <summary>A bad hole ends the round, or opens the question whether to give up.</summary>
    static bool IsOver => IsResultShown || Windows.GetPopup<UIPauseWindow>() is not null;

    static bool IsResultShown => Windows.InGame?.UiRoundResultGroup is UIRoundResultLearning { m_Result.Active: true };

    /// <returns>The grade given by the server.</returns>
    static int FinishLesson(GamePilot pilot, string picture)
    {
        pilot.WaitUntil("the result is seen", static () => IsResultShown, 60f);
        pilot.WaitSeconds(4f);
        pilot.TakePicture(picture);
        pilot.WaitSeconds(2f);
        // Called only after the pictures, since it leaves the round and takes the result off the
        // screen.
        CEngine.Instance!.EndGame();
        pilot.WaitUntil("the yard is back", static () => Windows.CurrentMenuBase is UILearningModeMain, 60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture($"{picture}-after");
        // Read while the lesson just played is still the current one, so before another trick is
        // tapped.
        return LearningModeManager.Instance.GetLearningModeClearGrade(LearningModeManager.Instance.CurrentModeTable!, 1);
    }
}

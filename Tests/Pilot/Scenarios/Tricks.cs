/*
 * Goes through two trick lessons, one of three balls and one of an open number of holes, and
 * reports the grade of each. Fly starts both from the yard's menu and hands over to Finish, which
 * waits for the result, ends the game and comes back to the yard. IsOver and IsResultSeen read the
 * windows anew at every call, so they can steer the loop and the waits.
 */
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Learns a trick as a player would, from the lobby to its pay.</summary>
sealed class Tricks : Scenario
{
    public override string Name => "tricks";

    public override string Summary => "a trick near the pin, and one that lasts until the first bad hole, from the lobby to their pay";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Fly(GamePilot pilot)
    {
        var clock = new LeapingClock();
        clock.LeapTo(DayOfWeek.Wednesday); // the second trick isn't open every day
        pilot.StartServer(clock);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Tricksters");
        pilot.Seconds(1f);
        pilot.Tap("OnClickTraining");
        pilot.Seconds(0.7f);
        pilot.Picture("practice");
        pilot.Tap("OnClickTricksMenu");
        pilot.Until("the yard is open", static () => Windows.CurrentMenuBase is UILearningModeMain);
        pilot.Seconds(1f);
        pilot.Picture("yard");
        pilot.Tap("OnGameStart");
        pilot.Seconds(0.7f);
        pilot.Picture("popup");
        pilot.Tap("UI_playQuest/OnGameStart");
        for (int ball = 1; ball <= 3; ball++)
        {
            // Three things must hold at once: the hole has started, the own golfer is aiming, and
            // the count has reached this ball. The last one keeps the aim of an earlier ball from
            // passing for the next.
            pilot.Until($"ball {ball} lies there", () => CEngine.Instance!.IsHoleStart()
                && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer
                && golfer.GetHoleShotCount() == ball, 90f);
            pilot.Seconds(1f);
            pilot.Picture($"ball-{ball}");
            ScriptedGolfer.Swing(pilot);
        }
        // Must come before the tap on the second trick, because Finish is what brings the yard
        // back.
        int pins = Finish(pilot, "pins");
        pilot.Tap("Trick2");
        pilot.Seconds(0.5f);
        pilot.Tap("OnGameStart");
        pilot.Seconds(0.7f);
        pilot.Picture("holes");
        pilot.Tap("UI_playQuest/OnGameStart");
        for (int hole = 1; !IsOver; hole++)
        {
            ScriptedGolfer.PlayHole(pilot, hole);
            // Waits for whichever comes first, the end or the next hole. After hole 3, for
            // example, the index has to be 4 for the loop to go on.
            pilot.Wait("it goes on or ends", () => IsOver || CEngine.Instance!.m_nRoundingIndex == hole + 1, 60f);
        }
        // The loop has ended without a result, so it was the pause window that ended it, and the
        // question needs an answer.
        if (!IsResultSeen)
        {
            pilot.Seconds(0.7f);
            pilot.Picture("question");
            pilot.Tap("UIPopUpPauseWindow/OnClickStay");
        }
        int holes = Finish(pilot, "kept");
        return $"{pins} and {holes} stars";
    }

    /// <summary>A bad hole ends the round, or opens the question whether to give up.</summary>
    static bool IsOver => IsResultSeen || Windows.GetPopup<UIPauseWindow>() is not null;

    /// <summary>
    /// False while there is no round, and also while the result group is of another kind or not yet
    /// active.
    /// </summary>
    static bool IsResultSeen => Windows.InGame?.UiRoundResultGroup is UIRoundResultLearning { m_Result.Active: true };

    /// <returns>The grade given by the server.</returns>
    static int Finish(GamePilot pilot, string picture)
    {
        pilot.Until("the result is seen", static () => IsResultSeen, 60f);
        pilot.Seconds(4f);
        pilot.Picture(picture);
        pilot.Seconds(2f);
        CEngine.Instance!.EndGame();
        pilot.Until("the yard is back", static () => Windows.CurrentMenuBase is UILearningModeMain, 60f);
        pilot.Seconds(1f);
        pilot.Picture($"{picture}-after");
        // The grade belongs to the current mode's table, so it is asked for before the caller
        // moves on to another trick.
        return LearningModeManager.Instance.GetLearningModeClearGrade(LearningModeManager.Instance.CurrentModeTable!, 1);
    }
}

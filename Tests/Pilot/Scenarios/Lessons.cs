/*
 * Starts a server, enters the lobby with a new player, opens the menu of lessons and starts lesson
 * 101 from its page. The loop then follows mNextStage from lesson to lesson, and Pupil.Learn plays
 * each one and returns swings that add up in the result text.
 */
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Plays all lessons from the first to the last.</summary>
sealed class Lessons : Scenario
{
    public override string Name => "lessons";

    public override string Summary => "all lessons by real swings, one of them failed first";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.TUTORIAL_TIP_MODE);
        pilot.Until("the lessons are listed", static () => UIWindowManager.Instance.CurrentMenuBase is UIMenuGameTip);
        pilot.Seconds(1f);
        pilot.Picture("menu");
        pilot.Tap("101");
        pilot.Seconds(0.7f);
        pilot.Picture("pages");
        pilot.Tap("OnClickStart");
        int swings = 0;
        // The step expression reads the successor of the lesson just played, so a lesson whose
        // mNextStage is 0 ends the loop.
        for (uint lesson = 101; lesson != 0; lesson = StoryManager.Instance.GetTutorialAct(lesson)!.mNextStage)
        {
            swings += Pupil.Learn(pilot, lesson, failFirst: lesson == 101);
            // The last lesson has no successor, so the tap is left out there and OnClickExit
            // follows directly.
            if (StoryManager.Instance.GetTutorialAct(lesson)!.mNextStage != 0) pilot.Tap("OnClickNext");
        }
        pilot.Tap("OnClickExit");
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        return $"8 lessons, {swings} swings";
    }
}

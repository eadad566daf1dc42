using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Plays all lessons from the first to the last.</summary>
sealed class AllLessons : Scenario
{
    public override string Name => "lessons";

    public override string Summary => "all lessons by real swings, one of them failed first";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.TUTORIAL_TIP_MODE);
        pilot.WaitUntil("the lessons are listed", static () => UIWindowManager.Instance.CurrentMenuBase is UIMenuGameTip);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("menu");
        pilot.Tap("101");
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("pages");
        pilot.Tap("OnClickStart");
        int swingCount = 0;
        for (uint lesson = 101; lesson != 0; lesson = StoryManager.Instance.GetTutorialAct(lesson)!.mNextStage)
        {
            swingCount += LessonPlayer.PlayLesson(pilot, lesson, failFirst: lesson == 101);
            if (StoryManager.Instance.GetTutorialAct(lesson)!.mNextStage != 0) pilot.Tap("OnClickNext");
        }
        pilot.Tap("OnClickExit");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        return $"8 lessons, {swingCount} swings";
    }
}

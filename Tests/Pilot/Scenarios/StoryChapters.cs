using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Watches the beginning of the story, and plays its first two chapters.</summary>
sealed class StoryChapters : Scenario
{
    public override string Name => "story";

    public override string Summary => "the first two chapters with their scenes and rounds, one of them broken off and taken up again";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("lobby");
        pilot.Tap("OnClickStory");
        TaskRound.WaitForMenu<UI_GameMode>(pilot, "chapters");
        int lineCount = StartChapter(pilot, "before-1");
        lineCount += PlayHoles(pilot, 1);
        CommonSteps.CloseRoundResult(pilot);
        pilot.WaitSilently("the chapter ends", static () => CInGameDramaStarter.Instance is { IsPlaying: true });
        ReadBackLog(pilot);
        lineCount += StoryReader.ReadScene(pilot, "after-1", linesPerPicture: 6);
        TaskRound.WaitForMenu<UI_GameMode>(pilot, "second");

        lineCount += StartChapter(pilot, "before-2");
        lineCount += PlayHoles(pilot, 1, last: 1);
        pilot.WaitUntil("the second hole begins", static () => CEngine.Instance!.IsHoleStart() && CEngine.Instance.m_nRoundingIndex == 2,
            60f);
        pilot.WaitSeconds(2f);
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        lineCount += PlayHoles(pilot, 2);
        CommonSteps.CloseRoundResult(pilot);
        StoryReader.SkipScene(pilot);
        TaskRound.WaitForMenu<UI_GameMode>(pilot, "third");
        SkipStagedScenes(pilot);
        int completedChapters = StoryManager.Instance.GetChapterList().Count(static chapter => chapter.IsCompleted);
        if (completedChapters != 2) throw new PilotException($"{completedChapters} chapters are complete.");
        return $"{completedChapters} chapters, {lineCount} lines";
    }

    /// <summary>Reads the last lines again, and looks at the picture behind them.</summary>
    static void ReadBackLog(GamePilot pilot)
    {
        ScenarioEngine scene = CInGameDramaStarter.Instance!.advEngine;
        for (int line = 0; line < 4; line++)
        {
            pilot.WaitSilently("the whole line is shown", () => scene.Page is { IsWaitingForTap: true });
            if (line < 3) pilot.Tap("OnClickScreen");
        }
        pilot.Tap("OnTapBackLog");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("said-before");
        pilot.Press(Key.Back);
        pilot.Tap("OnTapCloseWindow");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("picture-only");
        ScenarioPage? pageBefore = scene.Page;
        pilot.Tap("OnClickScreen");
        if (pageBefore is null || pageBefore != scene.Page)
            throw new PilotException("The click that brings the talk back has turned the page.");
    }

    /// <summary>Plays the first chapter again. Its pictures are shown once more, because the program has been restarted.</summary>
    static void SkipStagedScenes(GamePilot pilot)
    {
        pilot.Tap("Chapter1");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("again");
        pilot.Tap("OnClickPlay");
        pilot.WaitUntil("the first staged scene begins", static () => DramaTriggerManager.Instance is { IsCinematicWaiting: true }
            && CinematicCameraManager.Instance is { IsPlaying: true }, 60f);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("first-tee");
        pilot.Tap("OnClickSkip");
        pilot.WaitSilently("the first picture has ended and the others are skipped",
            static () => CInGameDramaStarter.Instance is { IsPlaying: false }, 5f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("at-the-ball");
        ScriptedGolfer.Swing(pilot);
    }

    static int StartChapter(GamePilot pilot, string scene)
    {
        pilot.Tap("OnClickPlay");
        pilot.WaitSilently("somebody talks", static () => CInGameDramaStarter.Instance is { IsPlaying: true });
        pilot.WaitSeconds(1.6f);
        pilot.TakePicture($"{scene}-name");
        int lineCount = StoryReader.ReadScene(pilot, scene, linesPerPicture: 2);
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        return lineCount;
    }

    static int PlayHoles(GamePilot pilot, int first, int last = 0)
    {
        pilot.WaitUntil("the round is there", static () => CEngine.Instance!.IsHoleStart(), 60f);
        int lineCount = 0;
        for (int hole = first; hole <= (last > 0 ? last : CTerrain.Instance.mCurStage.HoleCount); hole++)
        {
            int holeNumber = hole;
            ScriptedGolfer.PlayHole(pilot, hole, onBeforeStroke: shot =>
            {
                pilot.WaitSeconds(0.3f);
                lineCount += StoryReader.ReadScene(pilot, $"round-{holeNumber}-{shot}", linesPerPicture: 1);
                pilot.WaitSeconds(1f);
            });
        }
        return lineCount;
    }
}

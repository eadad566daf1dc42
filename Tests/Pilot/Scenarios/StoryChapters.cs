using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Watches the beginning of the story, and plays its first two chapters.</summary>
sealed class StoryChapters : Scenario
{
    public override string Name => "story";

    public override string Summary => "the first two chapters with their scenes and rounds, one of them broken off and taken up again";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        pilot.Tap("OnClickStory");
        StageRound.WaitForMenu<UI_GameMode>(pilot, "chapters");
        int lines = Begin(pilot, "before-1");
        lines += PlayHoles(pilot, 1);
        Newcomer.TakePay(pilot);
        pilot.Wait("the chapter ends", static () => CInGameDramaStarter.Instance is { IsPlaying: true });
        LookBack(pilot);
        lines += Audience.Listen(pilot, "after-1", pictures: 6);
        StageRound.WaitForMenu<UI_GameMode>(pilot, "second");

        lines += Begin(pilot, "before-2");
        lines += PlayHoles(pilot, 1, last: 1);
        pilot.Until("the second hole begins", static () => CEngine.Instance!.IsHoleStart() && CEngine.Instance.m_nRoundingIndex == 2, 60f);
        pilot.Seconds(2f);
        pilot.Quit();
        Newcomer.ReturnToRound(pilot);
        lines += PlayHoles(pilot, 2);
        Newcomer.TakePay(pilot);
        Audience.Skip(pilot);
        StageRound.WaitForMenu<UI_GameMode>(pilot, "third");
        SkipPictures(pilot);
        int told = StoryManager.Instance.GetChapterList().Count(static chapter => chapter.IsCompleted);
        if (told != 2) throw new PilotFault($"{told} chapters are complete.");
        return $"{told} chapters, {lines} lines";
    }

    /// <summary>Reads the last lines again, and looks at the picture behind them.</summary>
    static void LookBack(GamePilot pilot)
    {
        ScenarioEngine scene = CInGameDramaStarter.Instance!.advEngine;
        for (int line = 0; line < 4; line++)
        {
            pilot.Wait("the whole line is shown", () => scene.Page is { IsWaitingForTap: true });
            if (line < 3) pilot.Tap("OnClickScreen");
        }
        pilot.Tap("OnTapBackLog");
        pilot.Seconds(0.3f);
        pilot.Picture("said-before");
        pilot.Press(Key.Back);
        pilot.Tap("OnTapCloseWindow");
        pilot.Seconds(0.3f);
        pilot.Picture("picture-only");
        ScenarioPage? said = scene.Page;
        pilot.Tap("OnClickScreen");
        if (said is null || said != scene.Page) throw new PilotFault("The click that brings the talk back has turned the page.");
    }

    /// <summary>Plays the first chapter again. Its pictures are shown once more, because the program has been restarted.</summary>
    static void SkipPictures(GamePilot pilot)
    {
        pilot.Tap("Chapter1");
        pilot.Seconds(0.5f);
        pilot.Picture("again");
        pilot.Tap("OnClickPlay");
        pilot.Until("the first staged scene begins", static () => DramaTriggerManager.Instance is { IsCinematicWaiting: true }
            && CinematicCameraManager.Instance is { IsPlaying: true }, 60f);
        pilot.Seconds(1.5f);
        pilot.Picture("first-tee");
        pilot.Tap("OnClickSkip");
        pilot.Wait("the first picture has ended and the others are skipped",
            static () => CInGameDramaStarter.Instance is { IsPlaying: false }, 5f);
        pilot.Seconds(1f);
        pilot.Picture("at-the-ball");
        ScriptedGolfer.Swing(pilot);
    }

    static int Begin(GamePilot pilot, string scene)
    {
        pilot.Tap("OnClickPlay");
        pilot.Wait("somebody talks", static () => CInGameDramaStarter.Instance is { IsPlaying: true });
        pilot.Seconds(1.6f);
        pilot.Picture($"{scene}-name");
        int lines = Audience.Listen(pilot, scene, pictures: 2);
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGamePacketState());
        return lines;
    }

    static int PlayHoles(GamePilot pilot, int first, int last = 0)
    {
        pilot.Until("the round is there", static () => CEngine.Instance!.IsHoleStart(), 60f);
        int lines = 0;
        for (int hole = first; hole <= (last > 0 ? last : CTerrain.Instance.mCurStage.HoleCount); hole++)
        {
            int now = hole;
            ScriptedGolfer.PlayHole(pilot, hole, beforeShot: shot =>
            {
                pilot.Seconds(0.3f);
                lines += Audience.Listen(pilot, $"round-{now}-{shot}", pictures: 1);
                pilot.Seconds(1f);
            });
        }
        return lines;
    }
}

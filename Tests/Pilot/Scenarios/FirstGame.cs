using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Plays for the first time, with all guides for newcomers.</summary>
sealed class FirstGame : Scenario
{
    const float ReadingSeconds = 2.5f;

    public override string Name => "newcomer";

    public override string Summary => "a first game with its guides, from the first start to the second hole, and what comes next";

    public override string Run(GamePilot pilot)
    {
        QuestManager.ShouldSkipGuides = false;
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Starters");
        pilot.WaitSeconds(ReadingSeconds);
        pilot.TakePicture("welcome");
        pilot.TeeOff();
        int strokes = ScriptedGolfer.PlayHole(pilot, 1, onBeforeStroke: shot =>
        {
            if (shot == 2) pilot.Tap("QuestInfo");
            pilot.WaitSeconds(ReadingSeconds);
            pilot.TakePicture($"shot-{shot}");
        });
        pilot.WaitUntil("the second hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        CEngine.Instance!.EndGame();
        pilot.WaitUntil("the courses are back", static () => GamePilot.IsInLobby, 60f);
        pilot.WaitSeconds(ReadingSeconds);
        pilot.TakePicture("courses");
        pilot.Press(Key.Back);
        pilot.WaitUntil("the story is explained", static () => QuestManager.Instance.IsSpeaking);
        pilot.WaitSeconds(ReadingSeconds);
        pilot.TakePicture("book");
        pilot.Tap("OnClickStory");
        pilot.WaitUntil("the story begins", static () => StoryReader.EpisodePopup is not null);
        StoryReader.ReadEpisode(pilot, "opening", textsPerPicture: 2);
        pilot.WaitSeconds(ReadingSeconds);
        pilot.Press(Key.Back);
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby);
        pilot.WaitSeconds(ReadingSeconds);
        pilot.TakePicture("present");
        return $"{strokes} strokes on the first hole";
    }
}

using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Plays for the first time, with all guides for newcomers.</summary>
sealed class FirstGame : Scenario
{
    const float Reading = 2.5f;

    public override string Name => "newcomer";

    public override string Summary => "a first game with its guides, from the first start to the second hole, and what comes next";

    public override string Fly(GamePilot pilot)
    {
        QuestManager.SkipsGuides = false;
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Starters");
        pilot.Seconds(Reading);
        pilot.Picture("welcome");
        pilot.TeeOff();
        int strokes = ScriptedGolfer.PlayHole(pilot, 1, beforeShot: shot =>
        {
            if (shot == 2) pilot.Tap("QuestInfo");
            pilot.Seconds(Reading);
            pilot.Picture($"shot-{shot}");
        });
        pilot.Until("the second hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        CEngine.Instance!.EndGame();
        pilot.Until("the courses are back", static () => GamePilot.IsInLobby, 60f);
        pilot.Seconds(Reading);
        pilot.Picture("courses");
        pilot.Press(Key.Back);
        pilot.Until("the story is explained", static () => QuestManager.Instance.IsSpeaking);
        pilot.Seconds(Reading);
        pilot.Picture("book");
        pilot.Tap("OnClickStory");
        pilot.Until("the story begins", static () => Audience.Episode is not null);
        Audience.Watch(pilot, "opening", pictures: 2);
        pilot.Seconds(Reading);
        pilot.Press(Key.Back);
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby);
        pilot.Seconds(Reading);
        pilot.Picture("present");
        return $"{strokes} strokes on the first hole";
    }
}

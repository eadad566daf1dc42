using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Plays the film before the first login to its end, and the one before a new team moves in.</summary>
sealed class OpeningFilms : Scenario
{
    public override string Name => "film";

    public override string Summary => "the film with which the game opens, and that of a new team";

    public override string Run(GamePilot pilot)
    {
        QuestManager.ShouldSkipGuides = false;
        pilot.StartServer();
        CommonSteps.StartProgram(pilot);
        CommonSteps.LeaveFirstHole(pilot);
        pilot.WaitUntil("the film begins", static () => SceneObject.Find("UI_Opening") is not null);
        int seconds = 0;
        for (; SceneObject.Find("UI_Opening") is not null; seconds++)
        {
            pilot.WaitSeconds(1f);
            pilot.TakePicture($"{seconds + 1}");
        }
        pilot.WaitUntil("the login is there", static () => UI_Login.Instance is { m_btnLogin.Active: true });
        pilot.WaitSeconds(1f);
        pilot.TakePicture("login");
        pilot.Tap("TeeOff");
        CommonSteps.CreateTeam(pilot, eCHAR_TYPE.D02, "Larks");
        return $"{seconds} seconds";
    }
}

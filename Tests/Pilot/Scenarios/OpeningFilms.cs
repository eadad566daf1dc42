using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Plays the film before the first login to its end, and the one before a new team moves in.</summary>
sealed class OpeningFilms : Scenario
{
    public override string Name => "film";

    public override string Summary => "the film with which the game opens, and that of a new team";

    public override string Fly(GamePilot pilot)
    {
        QuestManager.SkipsGuides = false;
        pilot.StartServer();
        Newcomer.Open(pilot);
        Newcomer.LeaveFirstHole(pilot);
        pilot.Until("the film begins", static () => SceneObject.Find("UI_Opening") is not null);
        int second = 0;
        for (; SceneObject.Find("UI_Opening") is not null; second++)
        {
            pilot.Seconds(1f);
            pilot.Picture($"{second + 1}");
        }
        pilot.Until("the login is there", static () => UI_Login.Instance is { m_btnLogin.Active: true });
        pilot.Seconds(1f);
        pilot.Picture("login");
        pilot.Tap("TeeOff");
        Newcomer.Begin(pilot, eCHAR_TYPE.D02, "Larks");
        return $"{second} seconds";
    }
}

using Engine;

namespace Plumefrolic.Pilot;

/// <summary>The lobby, and what opens there.</summary>
sealed class LobbyScreens : Scenario
{
    public override string Name => "lobby";

    public override string Summary => "the lobby and the options";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        pilot.Tap("OnClickNextLeader");
        pilot.Seconds(1f);
        pilot.Picture("leader");
        pilot.Tap("OnClickOption");
        pilot.Seconds(1f);
        pilot.Picture("options");
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
        return "all seen";
    }
}

using Engine;

namespace Plumefrolic.Pilot;

/// <summary>The way from the title into the lobby, and what opens there.</summary>
sealed class LobbyScreens : Scenario
{
    public override string Name => "lobby";

    public override string Summary => "the title, the lobby and the options";

    public override string Fly(GamePilot pilot)
    {
        pilot.Start("Title");
        pilot.Until("the title shows", static () => UI_Login.Instance is not null);
        pilot.Seconds(1f);
        pilot.Picture("title");
        pilot.Tap("LoginButton");
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        pilot.Tap("OnClickOption");
        pilot.Seconds(1f);
        pilot.Picture("options");
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
        return "all seen";
    }
}

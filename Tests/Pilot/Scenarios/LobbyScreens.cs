using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>The lobby, and what opens there.</summary>
sealed class LobbyScreens : Scenario
{
    static readonly string[] Golfers = ["PickD02", "PickD03", "PickD04"];
    static readonly string[] OptionTabs = ["TabSound", "TabPicture", "TabLanguage", "TabAccount"];

    public override string Name => "lobby";

    public override string Summary => "the lobby, all menus, the golfers, the options and the way out";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Mirabel");
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        pilot.Tap("OnClickTraining");
        pilot.Seconds(1f);
        pilot.Picture("practice");
        Back(pilot);
        pilot.Tap("GlobalMenuButton");
        pilot.Seconds(0.5f);
        pilot.Picture("menus");
        Back(pilot);
        pilot.Tap("OnClickShowCharacter");
        pilot.Seconds(2f);
        foreach (string golfer in Golfers)
        {
            pilot.Tap(golfer);
            pilot.Seconds(1f);
            pilot.Picture(golfer);
        }
        pilot.Tap("OnClickLeaderButton");
        pilot.Seconds(0.3f);
        pilot.Picture("leads");
        pilot.Press(Key.Back);
        pilot.Seconds(2f);
        pilot.Picture("back");
        pilot.Tap("OnClickOption");
        pilot.Seconds(1f);
        foreach (string tab in OptionTabs)
        {
            pilot.Tap(tab);
            pilot.Seconds(0.3f);
            pilot.Picture(tab);
        }
        pilot.Tap("OnClickCredit");
        pilot.Seconds(0.5f);
        pilot.Picture("credits");
        for (int i = 0; i < 3; i++) Back(pilot);
        pilot.Picture("quit");
        return "all seen";
    }

    static void Back(GamePilot pilot)
    {
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
    }
}

using Engine;

namespace Plumefrolic.Pilot;

/// <summary>The lobby, and what opens there.</summary>
sealed class LobbyScreens : Scenario
{
    static readonly string[] Golfers = ["PickD02", "PickD03", "PickD04"];
    static readonly string[] OptionTabs = ["TabSound", "TabPicture", "TabLanguage", "TabAccount"];

    public override string Name => "lobby";

    public override string Summary => "the lobby, the golfers, the options and the way out";

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        pilot.Tap("OnClickNextLeader");
        pilot.Seconds(1f);
        pilot.Picture("leader");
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
        for (int i = 0; i < 3; i++)
        {
            pilot.Press(Key.Back);
            pilot.Seconds(0.5f);
        }
        pilot.Picture("quit");
        return "all seen";
    }
}

using System.Numerics;
using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>The lobby, and the screens that open there.</summary>
sealed class LobbyScreens : Scenario
{
    static readonly string[] Golfers = ["PickD02", "PickD03", "PickD04"];
    static readonly string[] OptionTabs = ["TabSound", "TabPicture", "TabLanguage", "TabNotices", "TabHelp", "TabAccount"];

    const int Breakfast = 480001;

    public override string Name => "lobby";

    public override string Summary => "the lobby, all menus, the golfers, the options and the way out";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer(new Evening());
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Mirabel");
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        pilot.Tap(new Vector2(508f, 460f));
        pilot.Tap(new Vector2(655f, 400f));
        pilot.Seconds(0.7f);
        pilot.Drag(new Vector2(640f, 300f), new Vector2(760f, 300f));
        pilot.Picture("greeting");
        pilot.Tap("OnClickTraining");
        pilot.Seconds(1f);
        pilot.Picture("practice");
        Back(pilot);
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetShopItemFromRewardTableId(Breakfast)!, 1);
        pilot.Until("breakfast is served", static () => SceneObject.Find("BuffButton") is not null);
        pilot.Tap("BuffButton");
        pilot.Seconds(0.5f);
        pilot.Picture("breakfast");
        pilot.Tap(new Vector2(10f, 300f));
        pilot.Tap("HotTimeButton");
        pilot.Seconds(1f);
        pilot.Picture("pay");
        pilot.Tap("OnClickPushOption");
        pilot.Seconds(1f);
        pilot.Picture("pay-notices");
        Back(pilot);
        pilot.Tap("UI_HotTimeInfoPopup/OnClickClose");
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
        int menus = MenuTour.VisitAll(pilot);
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
        return $"all seen, with {menus} menus";
    }

    static void Back(GamePilot pilot)
    {
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
    }

    /// <summary>A time at which the modes pay more.</summary>
    sealed class Evening : TimeProvider
    {
        static readonly DateTimeOffset Start = new(2026, 5, 1, 19, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Start + TimeSpan.FromSeconds(Clock.RealTime);
    }
}

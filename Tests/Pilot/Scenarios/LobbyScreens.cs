/*
 * Tours the lobby in one long pass and takes a picture at each stop. Run goes through the practice
 * screen, a breakfast purchase, the paying hours, the golfers, the menus that MenuTour visits, and
 * the options with their tabs. Each part starts where the one before ended, so a step that is
 * added or removed must leave the same screen open for the next tap. EveningClock gives the server
 * its time, and GoBack does most of the returning.
 */
using System.Numerics;
using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>The lobby, and the screens that open there.</summary>
sealed class LobbyScreens : Scenario
{
    /// <summary>
    /// Each entry is both the button that is tapped and the name of its picture, so renaming one
    /// changes both.
    /// </summary>
    static readonly string[] GolferButtons = ["PickD02", "PickD03", "PickD04"];
    static readonly string[] OptionTabs = ["TabSound", "TabPicture", "TabLanguage", "TabNotices", "TabHelp", "TabAccount"];

    /// <summary>
    /// This is an id in the reward table, not an offer's id, so the offer has to be looked up from
    /// it.
    /// </summary>
    const int BreakfastItem = 480001;

    public override string Name => "lobby";

    public override string Summary => "the lobby, all menus, the golfers, the options and the way out";

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer(new EveningClock());
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Mirabel");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("lobby");
        pilot.Tap(new Vector2(508f, 460f));
        pilot.Tap(new Vector2(655f, 400f));
        pilot.WaitSeconds(0.7f);
        pilot.Drag(new Vector2(640f, 300f), new Vector2(760f, 300f));
        pilot.TakePicture("greeting");
        pilot.Tap("OnClickTraining");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("practice");
        GoBack(pilot);
        // The purchase goes straight to the network without a shop screen. BuffButton appearing is
        // the sign that it has worked, and the button is needed for the next tap.
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetShopItemFromRewardTableId(BreakfastItem)!, 1);
        pilot.WaitUntil("breakfast is served", static () => SceneObject.Find("BuffButton") is not null);
        pilot.Tap("BuffButton");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("breakfast");
        pilot.Tap(new Vector2(10f, 300f));
        pilot.Tap("HotTimeButton");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("pay");
        pilot.Tap("OnClickPushOption");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("pay-notices");
        GoBack(pilot);
        pilot.Tap("UI_HotTimeInfoPopup/OnClickClose");
        pilot.Tap("GlobalMenuButton");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("menus");
        GoBack(pilot);
        pilot.Tap("OnClickShowCharacter");
        pilot.WaitSeconds(2f);
        foreach (string golfer in GolferButtons)
        {
            pilot.Tap(golfer);
            pilot.WaitSeconds(1f);
            pilot.TakePicture(golfer);
        }
        pilot.Tap("OnClickLeaderButton");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("leads");
        pilot.Press(Key.Back);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("back");
        int menuCount = MenuTour.VisitAll(pilot);
        pilot.Tap("OnClickOption");
        pilot.WaitSeconds(1f);
        foreach (string tab in OptionTabs)
        {
            pilot.Tap(tab);
            pilot.WaitSeconds(0.3f);
            pilot.TakePicture(tab);
        }
        pilot.Tap("OnClickCredit");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("credits");
        // Three steps back lead from the credits to the last picture, so this count depends on how
        // many screens are open here.
        for (int i = 0; i < 3; i++) GoBack(pilot);
        pilot.TakePicture("quit");
        return $"all seen, with {menuCount} menus";
    }

    static void GoBack(GamePilot pilot)
    {
        pilot.Press(Key.Back);
        pilot.WaitSeconds(0.5f);
    }

    /// <summary>A time at which the modes pay more.</summary>
    sealed class EveningClock : TimeProvider
    {
        /// <summary>
        /// The start is seven in the evening in UTC and is fixed, so the result doesn't depend on
        /// the hour at which the scenario runs.
        /// </summary>
        static readonly DateTimeOffset Start = new(2026, 5, 1, 19, 0, 0, TimeSpan.Zero);

        /// <summary>
        /// Time still moves on from the fixed start: when Clock.RealTime is 90, the server reads
        /// 19:01:30.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => Start + TimeSpan.FromSeconds(Clock.RealTime);
    }
}

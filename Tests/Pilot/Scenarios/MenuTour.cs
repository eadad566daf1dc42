using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Opens every menu with the buttons that lead there, and returns with the back key.</summary>
sealed class MenuTour : Scenario
{
    public override string Name => "menus";

    public override string Summary => "every menu by its buttons, and back by the back key; with --window it tells how long each takes";

    static eMENU_MODE Current => UIWindowManager.Instance!.CurrentMenu;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer(LeapingClock.WithOpenDome());
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Mirabel");
        pilot.Seconds(1f);
        CloseAtOnce(pilot);
        return $"{VisitAll(pilot)} menus seen";
    }

    /// <summary>
    /// If a popup is closed before it has fully opened, the menu must be visible again, without the blurred picture behind the popup.
    /// </summary>
    static void CloseAtOnce(GamePilot pilot)
    {
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.TRAINING);
        UIWindowManager.Instance!.MostSignificantPopup!.OnClose();
        pilot.Seconds(0.5f);
        pilot.Picture("closed-at-once");
        if (UIManager.Instance!.MenuBlur!.IsBlurEnable()) throw new PilotFault("The menu is still blurred.");
    }

    /// <summary>Enters all menus from the lobby, and returns each time.</summary>
    /// <returns>The number of menus.</returns>
    public static int VisitAll(GamePilot pilot)
    {
        var seen = new HashSet<eMENU_MODE>();
        foreach (eMENU_MODE menu in MenusHere())
            Visit(pilot, menu, seen, () =>
            {
                pilot.Tap(ButtonTo(menu).Object.Name);
                pilot.Seconds(0.5f); // a chosen tile bounces before anything opens
                if (UIWindowManager.Instance!.GetPopup<UILobbyModeSelect>() is null) return;
                pilot.Tap(ButtonTo(menu).Object.Name);
            });
        foreach (eLOBBY_GAMEMODE group in new[] { eLOBBY_GAMEMODE.TRAINING, eLOBBY_GAMEMODE.COMPETITION, eLOBBY_GAMEMODE.MATCH })
        {
            OpenGroup(pilot, group);
            List<eMENU_MODE> menus = [.. MenusHere().Where(menu => !seen.Contains(menu))];
            pilot.Press(Key.Back);
            pilot.Seconds(0.5f);
            foreach (eMENU_MODE menu in menus)
                Visit(pilot, menu, seen, () =>
                {
                    OpenGroup(pilot, group);
                    pilot.Tap(ButtonTo(menu).Object.Name);
                });
        }
        OpenList(pilot);
        List<string> listed =
        [
            .. UIWindowManager.Instance!.Topbar!.m_GlobalMenu.Object.GetAllInChildren<UIGlobalMenuItem>()
                .Where(static item => !item.iconLock.Active).Select(static item => item.Object.Name),
        ];
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
        foreach (string item in listed)
        {
            if (!Enum.TryParse(item["To".Length..], out eMENU_MODE menu) || menu == eMENU_MODE.LOBBY) continue;
            Visit(pilot, menu, seen, () =>
            {
                OpenList(pilot);
                pilot.Tap(item);
            });
        }
        return seen.Count;
    }

    static void OpenList(GamePilot pilot)
    {
        pilot.Tap("GlobalMenuButton");
        pilot.Seconds(0.5f);
    }

    static void OpenGroup(GamePilot pilot, eLOBBY_GAMEMODE group)
    {
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(group);
        pilot.Seconds(0.5f);
    }

    /// <summary>The menus to which the visible buttons lead.</summary>
    static List<eMENU_MODE> MenusHere() => [.. Buttons().Select(static button => button.m_Menu).Distinct()];

    static UIMenuButton ButtonTo(eMENU_MODE menu) => Buttons().First(button => button.m_Menu == menu);

    static IEnumerable<UIMenuButton> Buttons()
    {
        SceneObject window =
            (UIWindowManager.Instance!.MostSignificantPopup ?? (UIWindowBase)UIWindowManager.Instance.CurrentMenuBase!).Object;
        return window.GetAllInChildren<UIMenuButton>().Where(static button => button.m_Lock is not { Active: true });
    }

    static void Visit(GamePilot pilot, eMENU_MODE menu, HashSet<eMENU_MODE> seen, Action go)
    {
        go();
        // some menus lead on to another one
        double there = pilot.RunLive($"To {menu}", static () => GamePilot.IsInLobby && Current != eMENU_MODE.LOBBY);
        double back = 0;
        if (seen.Add(menu)) pilot.Picture($"{menu}");
        CheckRest(pilot);
        for (int presses = 0; Current != eMENU_MODE.LOBBY; presses++)
        {
            if (presses == 4) throw new PilotFault($"The back key doesn't lead out of {menu}.");
            eMENU_MODE left = Current;
            PutGreetingsAway(pilot);
            pilot.Press(Key.Back);
            back = pilot.RunLive($"Back from {left}", () => GamePilot.IsInLobby && Current != left);
        }
        pilot.Say($"{menu}: {there * 1000:0} ms there, {back * 1000:0} ms back");
        pilot.Seconds(0.5f);
    }

    /// <summary>Drawing a window must not change it, because it would then be drawn again in every frame.</summary>
    static void CheckRest(GamePilot pilot)
    {
        for (int frame = 0; frame < 10; frame++)
        {
            pilot.Step();
            if (!Changes.ArePending) return;
        }
        throw new PilotFault($"{Current} is drawn again and again.");
    }

    /// <summary>Closes the greetings that some menus show on the first visit.</summary>
    internal static void PutGreetingsAway(GamePilot pilot)
    {
        Rest(pilot);
        for (int presses = 0; presses < 4 && UIWindowManager.Instance!.MostSignificantPopup is not null; presses++)
        {
            pilot.Press(Key.Back);
            pilot.TurnGoldenCards();
            Rest(pilot);
        }
    }

    /// <summary>Long enough for the server to answer with the next greeting.</summary>
    static void Rest(GamePilot pilot)
    {
        float end = Clock.Time + 0.7f;
        pilot.Wait("popups that open by themselves are there", () => Clock.Time > end);
    }
}

using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Opens every menu with the buttons that lead there, and returns with the back key.</summary>
sealed class MenuTour : Scenario
{
    public override string Name => "menus";

    public override string Summary => "every menu by its buttons, and back by the back key; with --window it tells how long each takes";

    static eMENU_MODE CurrentMenu => UIWindowManager.Instance!.CurrentMenu;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer(AdjustableClock.WithOpenDome());
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Mirabel");
        pilot.WaitSeconds(1f);
        ClosePopupAtOnce(pilot);
        return $"{VisitAll(pilot)} menus seen";
    }

    /// <summary>
    /// If a popup is closed before it has fully opened, the menu must be visible again, without the blurred picture behind the popup.
    /// </summary>
    static void ClosePopupAtOnce(GamePilot pilot)
    {
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.TRAINING);
        UIWindowManager.Instance!.MostSignificantPopup!.OnClose();
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("closed-at-once");
        if (UIManager.Instance!.MenuBlur!.IsBlurEnable()) throw new PilotException("The menu is still blurred.");
    }

    /// <summary>Enters all menus from the lobby, and returns each time.</summary>
    /// <returns>The number of menus.</returns>
    public static int VisitAll(GamePilot pilot)
    {
        var visitedMenus = new HashSet<eMENU_MODE>();
        foreach (eMENU_MODE menu in GetVisibleMenus())
            Visit(pilot, menu, visitedMenus, () =>
            {
                pilot.Tap(FindButton(menu).Object.Name);
                pilot.WaitSeconds(0.5f); // a chosen tile bounces before anything opens
                if (UIWindowManager.Instance!.GetPopup<UILobbyModeSelect>() is null) return;
                pilot.Tap(FindButton(menu).Object.Name);
            });
        foreach (eLOBBY_GAMEMODE group in new[] { eLOBBY_GAMEMODE.TRAINING, eLOBBY_GAMEMODE.COMPETITION, eLOBBY_GAMEMODE.MATCH })
        {
            OpenGroup(pilot, group);
            List<eMENU_MODE> menus = [.. GetVisibleMenus().Where(menu => !visitedMenus.Contains(menu))];
            pilot.Press(Key.Back);
            pilot.WaitSeconds(0.5f);
            foreach (eMENU_MODE menu in menus)
                Visit(pilot, menu, visitedMenus, () =>
                {
                    OpenGroup(pilot, group);
                    pilot.Tap(FindButton(menu).Object.Name);
                });
        }
        OpenList(pilot);
        List<string> itemNames =
        [
            .. UIWindowManager.Instance!.Topbar!.m_GlobalMenu.Object.GetAllInChildren<UIGlobalMenuItem>()
                .Where(static item => !item.iconLock.Active).Select(static item => item.Object.Name),
        ];
        pilot.Press(Key.Back);
        pilot.WaitSeconds(0.5f);
        foreach (string item in itemNames)
        {
            if (!Enum.TryParse(item["To".Length..], out eMENU_MODE menu) || menu == eMENU_MODE.LOBBY) continue;
            Visit(pilot, menu, visitedMenus, () =>
            {
                OpenList(pilot);
                pilot.Tap(item);
            });
        }
        return visitedMenus.Count;
    }

    static void OpenList(GamePilot pilot)
    {
        pilot.Tap("GlobalMenuButton");
        pilot.WaitSeconds(0.5f);
    }

    static void OpenGroup(GamePilot pilot, eLOBBY_GAMEMODE group)
    {
        UIWindowManager.Instance!.ShowPopupLobbyModeSelect(group);
        pilot.WaitSeconds(0.5f);
    }

    /// <summary>The menus to which the visible buttons lead.</summary>
    static List<eMENU_MODE> GetVisibleMenus() => [.. GetButtons().Select(static button => button.m_Menu).Distinct()];

    static UIMenuButton FindButton(eMENU_MODE menu) => GetButtons().First(button => button.m_Menu == menu);

    static IEnumerable<UIMenuButton> GetButtons()
    {
        SceneObject window =
            (UIWindowManager.Instance!.MostSignificantPopup ?? (UIWindowBase)UIWindowManager.Instance.CurrentMenuBase!).Object;
        return window.GetAllInChildren<UIMenuButton>().Where(static button => button.m_Lock is not { Active: true });
    }

    static void Visit(GamePilot pilot, eMENU_MODE menu, HashSet<eMENU_MODE> visitedMenus, Action openMenu)
    {
        openMenu();
        // some menus lead on to another one
        double secondsThere = pilot.RunInRealTime($"To {menu}", static () => GamePilot.IsInLobby && CurrentMenu != eMENU_MODE.LOBBY);
        double secondsBack = 0;
        if (visitedMenus.Add(menu)) pilot.TakePicture($"{menu}");
        CheckNoRedraw(pilot);
        for (int pressCount = 0; CurrentMenu != eMENU_MODE.LOBBY; pressCount++)
        {
            if (pressCount == 4) throw new PilotException($"The back key doesn't lead out of {menu}.");
            eMENU_MODE previousMenu = CurrentMenu;
            CloseGreetings(pilot);
            pilot.Press(Key.Back);
            secondsBack = pilot.RunInRealTime($"Back from {previousMenu}", () => GamePilot.IsInLobby && CurrentMenu != previousMenu);
        }
        pilot.Print($"{menu}: {secondsThere * 1000:0} ms there, {secondsBack * 1000:0} ms back");
        pilot.WaitSeconds(0.5f);
    }

    /// <summary>Drawing a window must not change it, because it would then be drawn again in every frame.</summary>
    static void CheckNoRedraw(GamePilot pilot)
    {
        for (int frame = 0; frame < 10; frame++)
        {
            pilot.Step();
            if (!Changes.ArePending) return;
        }
        throw new PilotException($"{CurrentMenu} is drawn again and again.");
    }

    /// <summary>Closes the greetings that some menus show on the first visit.</summary>
    internal static void CloseGreetings(GamePilot pilot)
    {
        WaitForGreetings(pilot);
        for (int pressCount = 0; pressCount < 4 && UIWindowManager.Instance!.MostSignificantPopup is not null; pressCount++)
        {
            pilot.Press(Key.Back);
            pilot.TurnGoldenCards();
            WaitForGreetings(pilot);
        }
    }

    /// <summary>Long enough for the server to answer with the next greeting.</summary>
    static void WaitForGreetings(GamePilot pilot)
    {
        float end = Clock.Time + 0.7f;
        pilot.WaitSilently("popups that open by themselves are there", () => Clock.Time > end);
    }
}

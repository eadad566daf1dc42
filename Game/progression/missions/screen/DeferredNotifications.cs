using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Delays news until no window is open and no scene is playing, so that the player can read it. Nothing is shown to players without a team,
/// on the way to or from the lobby or another server, during a team match, or when a round is about to begin, because news might lead the
/// player away from these.
/// </summary>
static class DeferredNotifications
{
    public static bool MustWait => Login.teamName == "" || CSceneMgr.Instance.CurrentScene is not SceneDemo || Network.IsBetweenServers
        || CInGameDramaStarter.Instance is { IsPlaying: true } || UIWindowManager.Instance is { } windows
        && (windows.Topbar?.m_GlobalMenu.IsActive == true
            || windows.UppermostPopup is not null || windows.IsTeamMatchRunning() || windows.Topbar is { Object.Active: false });

    /// <summary>
    /// Whether a short message would be read. It would close unread in a menu that the player is leaving, or while the player is looking at
    /// another program.
    /// </summary>
    public static bool IsIdle => !Quests.IsPlayingTutorial && CanInterruptGuide;

    static bool CanInterruptGuide => DesktopNotifications.IsGameFocused && !MustWait
        && UIManager.Instance?.FadeInOut?.IsPlaying != true
        && UIWindowManager.Instance?.CurrentMenuBase is not (null or UIMultiplayerMenu { IsSwitchingMenu: true });

    /// <summary>
    /// Whether there is room for a note at the edge: in a menu, even with open windows, and in a round, but not on the way between them or
    /// during a scene.
    /// </summary>
    public static bool CanShowNote =>
        Login.teamName != "" && CSceneMgr.Instance.CurrentScene is SceneDemo or SceneMainGame && !Network.IsBetweenServers
        && CInGameDramaStarter.Instance is not { IsPlaying: true } && UIManager.Instance?.FadeInOut?.IsPlaying != true
        && UIWindowManager.Instance is { CurrentMenuBase: not (null or UIMultiplayerMenu { IsSwitchingMenu: true }) } windows
        && !windows.IsTeamMatchRunning()
        && windows.GetMenuPopup<UIGachaDirection>() is null;

    /// <summary>
    /// Shows news when it doesn't interrupt a round or anything else. Several messages appear one after the other, because each toast
    /// replaces the previous one.
    /// </summary>
    /// <param name="isUrgent">Whether the news doesn't wait until the player has read a guide.</param>
    public static void ShowWhenIdle(Action<UIWindowManager> showNews, bool isUrgent = false)
    {
        long player = Login.playerID;
        CEngine.Instance?.StartRoutine(WaitAndShow());

        IEnumerator WaitAndShow()
        {
            while (!(isUrgent ? CanInterruptGuide : IsIdle) || Windows.GetInstancePopup<UI_InstanceMsg>() is not null) yield return null;
            if (player == Login.playerID) showNews(Windows); // another player may have logged in since
        }
    }

    public static void ShowWhenIdle([TextKey] string text) => ShowWhenIdle(windows => windows.ShowInstancePopup(text));
}

using System.Collections;

namespace Plumefrolic;

/// <summary>
/// What has been achieved in a window is told when no window is open any more, and no scene is played: it would lie above or below it.
/// Newcomers hear of nothing before their team moves in, and nobody on the way to the lobby or out of it, nor to where others are and back.
/// A team match is watched to its end, and nobody turns away from a round that begins: news would lead away from both.
/// </summary>
static class LateNews
{
    public static bool Waits => Login.teamName == "" || CSceneMgr.Instance.CurrentScene is not SceneDemo || Network.IsBetweenServers
        || CInGameDramaStarter.Instance is { IsPlaying: true } || UIWindowManager.Instance is { } windows
        && (windows.Topbar?.m_GlobalMenu.IsActive == true
            || windows.UppermostPopup is not null || windows.IsTeamMatchOn() || windows.Topbar is { Object.Active: false });

    /// <summary>
    /// Short news would be read. In a menu that the player leaves they would close unread, and so they would while he looks at another
    /// window.
    /// </summary>
    public static bool IsFree => DeviceNotices.IsSeen && !Quests.IsPlayingTutorial && !Waits
        && UIManager.Instance?.FadeInOut?.IsPlaying != true
        && UIWindowManager.Instance?.CurrentMenuBase is not (null or UIMeetingMenu { IsGoing: true });

    /// <summary>
    /// A note at the edge can be read whatever the player does here: in a menu, before any of its windows, and in a round. Not on the way,
    /// nor before a scene.
    /// </summary>
    public static bool HasRoomForNote =>
        Login.teamName != "" && CSceneMgr.Instance.CurrentScene is SceneDemo or SceneMainGame && !Network.IsBetweenServers
        && CInGameDramaStarter.Instance is not { IsPlaying: true } && UIManager.Instance?.FadeInOut?.IsPlaying != true
        && UIWindowManager.Instance is { CurrentMenuBase: not (null or UIMeetingMenu { IsGoing: true }) } windows
        && !windows.IsTeamMatchOn()
        && windows.GetMenuPopup<UIGachaDirection>() is null;

    /// <summary>
    /// Nobody hears in the middle of a round, or of something else, what can wait until it is over.
    /// What has waited together is told one after the other: each toast takes the place of the last.
    /// </summary>
    public static void WhenFree(Action<UIWindowManager> tell)
    {
        long player = Login.playerID;
        CEngine.Instance?.StartRoutine(WaitAndTell());

        IEnumerator WaitAndTell()
        {
            while (!IsFree || Windows.GetInstancePopup<UI_InstanceMsg>() is not null) yield return null;
            if (player == Login.playerID) tell(Windows); // or he has left meanwhile, and it is nothing to the next
        }
    }

    public static void WhenFree([TextKey] string text) => WhenFree(windows => windows.ShowInstancePopup(text));
}

namespace Plumefrolic;

public static class MissionWindows
{
    public static UIPopupBase? ShowMissionCompletePopup(this UIWindowManager windows, CChallengeMissionInfo mission) =>
        windows.ShowInstancePopup(PathData.UI_PREFAB_PATH, "UI_MissionAlarm", new Metadata { { "MISSION_INFO", mission } });

    /// <summary>Opens the menu in which a task is done, or the lobby if it has none.</summary>
    public static void GoToTask(this UIWindowManager windows, eMENU_MODE menu, string tab)
    {
        if (UIWindowManager.HasMenu(menu)) windows.ChangeMenu(menu, isShortCut: true, shortcutTab: tab);
        else windows.ChangeMenu(eMENU_MODE.LOBBY);
    }
}

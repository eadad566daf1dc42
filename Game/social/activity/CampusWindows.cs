namespace Plumefrolic;

static class CampusWindows
{
    public static UIPopupBase? ShowPopupTeamActivityPlace(this UIWindowManager windows, eCAMPUS_PLACE place) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UITeamActivity_popup_N", new Metadata { { "placeType", place } });

    /// <summary>Briefly shows golfers who begin their work.</summary>
    public static UIPopupBase? ShowPopupTeamActivity2DRender(this UIWindowManager windows, int activity) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_TeamActivity_place_N", new Metadata { { "activityId", activity } });

    /// <summary>Shows who is already working with the gear and caddies of these golfers.</summary>
    /// <param name="onStarted">Starts their work; null if they are only looked at.</param>
    public static UIPopupBase? ShowPopupTeamActivityUseOfDuplicateItem(this UIWindowManager windows, eCHAR_TYPE[] golfers,
        eCAMPUS_PLACE place, Action? onStarted = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_TeamActivityNotice",
            new Metadata { { "charTypes", golfers }, { "placeType", place }, { "activityStartCallback", onStarted } });

    public static UIPopupBase? ShowPopupTeamActivityCancel(this UIWindowManager windows, TeamActivityReward reward) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_TeamActivityCancel",
            new Metadata { { nameof(TeamActivityReward), reward } });

    /// <summary>Explains how to open a place, or opens it.</summary>
    public static UIPopupBase? ShowPopupTeamActivityPlaceUnlockInfo(this UIWindowManager windows, eCAMPUS_PLACE place) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_TeamActivityOpen_N", new Metadata { { "placeType", place } });

    /// <summary>Shows a place opening.</summary>
    public static UIPopupBase? ShowPopupCampusUnlock(this UIWindowManager windows, eCAMPUS_PLACE place) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "EFF_CampusUnlock", new Metadata { { "placeType", place } });

    /// <summary>Explains how to open a job, or opens it.</summary>
    /// <param name="onOpened">Called when the player has opened it.</param>
    public static UIPopupBase? ShowPopupTeamActivityUnlockInfo(this UIWindowManager windows, int activity, Action onOpened) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_TeamActivityOpen_N",
            new Metadata { { "activityId", activity }, { "onExitCallback", onOpened } });

    public static UIPopupBase? ShowPopupTeamActivityPerfectReward(this UIWindowManager windows, TeamActivityReward reward,
        IReadOnlyList<ITEM_INFO> items) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_TeamActivityRewardAction",
            new Metadata { { nameof(TeamActivityReward), reward }, { "REWARD_LIST", items } });

    /// <summary>Shows the possible contents of the boxes that points fill.</summary>
    public static UIPopupBase? ShowPopupCampusReward(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_Campus_Reword");
}

namespace Plumefrolic;

static class EventManageWindows
{
    /// <summary>Opens the events board. If it is already open, it stays as it is, unless a certain tab is requested.</summary>
    /// <param name="index">The tab; 0 for the best one of that kind.</param>
    public static void ShowPopupEventManager(this UIWindowManager windows, EVENTMANEGE_TABTYPE tabtype, int index = 0)
    {
        if (index > 0 || windows.GetPopup<UI_EventManagePopup>() is null)
            windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_TodayEvent_popup",
                new Metadata { { "TapStart", tabtype }, { "TapIndex", index } });
    }

    /// <summary>Opens only the boards with daily prizes.</summary>
    /// <param name="loginCount">The number of this month's prizes that the player has collected.</param>
    /// <param name="eventLoginCount">The number of the current event's prizes that the player has collected.</param>
    public static UIPopupBase? ShowPopupAttendance(this UIWindowManager windows, byte loginCount, byte eventLoginCount) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_Attendance),
            new Metadata { { "loginCount", loginCount }, { "eventLoginCount", eventLoginCount } });

    /// <summary>
    /// Called when the lobby appears. Opens the board on a new day, and now and then for an offer. A player who has hidden the offers for
    /// today only sees the daily prizes, because the server's day may begin in the middle of the player's own.
    /// </summary>
    /// <returns>Whether the board opens.</returns>
    public static bool CheckOpenEventManagePopup(this UIWindowManager windows)
    {
        if (!Network.IsConnectToGameServer() || Login.teamName == "") return false;
        DailyLoginRewardManager dailyRewards = DailyLoginRewardManager.Instance;
        ShopEventManager eventBoard = ShopEventManager.Instance;
        int offerTab = eventBoard.GetOpenTabFirst(EVENTMANEGE_TABTYPE.PACKAGE);
        // the first tab of new players has the daily prizes, which they would see again after each login
        bool hasOffers = !eventBoard.isOpened && eventBoard.IsShowToday() && eventBoard.GetEventDataByTapIndex(offerTab)
            .Exists(static row => row.Tabtype is EVENTMANEGE_TABTYPE.PACKAGE or EVENTMANEGE_TABTYPE.PACKAGE_COSTUME);
        if (dailyRewards is { IsDue: true, IsCareDue: false } && !eventBoard.IsShowToday())
            windows.ShowPopupAttendance((byte)dailyRewards.LoginCount, (byte)dailyRewards.EventLoginCount);
        else if (dailyRewards.IsDue || dailyRewards.IsCareDue) windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.ATTENDANCE);
        else if (hasOffers) windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE, offerTab);
        dailyRewards.isOpened = true;
        return windows.GetPopup<UI_EventManagePopup>() is not null || windows.GetPopup<UI_Attendance>() is not null;
    }
}

namespace Plumefrolic;

static class ContinueLoginWindows
{
    /// <summary>Shows the prizes for consecutive days with a golfer.</summary>
    public static void ShowContinueLoginEventPopup(this UIWindowManager windows, eCHAR_TYPE charType) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_EVENT_Attendance", new Metadata { { "CHAR_TYPE", charType } });

    /// <summary>Shows the prizes after a missed day, with the progress until then.</summary>
    public static UIPopupBase? ShowContinueLoginEventCutOffPopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_EVENT_Attendance", []);

    /// <summary>Asks whether the player wants to pay to continue after a missed day.</summary>
    public static void OfferStreakRepair(this UIWindowManager windows) => windows.ShowMessagePopupConfirmReject(
        new Metadata { { "PaymentType", LoginStreakRepair.Currency }, { "PaymentAmount", LoginStreakRepair.Price } }, "GENERAL_GUIDE",
        CTextData.GetTextFormat("CONTINUE_LOGIN_POPUP_DESC_2", LoginStreak.CurrentReceivedDay),
        "LOGIN_TRACK_GO_ON", () => PayForMissedDay(windows), "LOGIN_TRACK_NOT_NOW", static () => { });

    static void PayForMissedDay(UIWindowManager windows)
    {
        if (Account.GetMoneyByType(LoginStreakRepair.Currency, -1) < LoginStreakRepair.Price)
            windows.ShowInstancePopup("CONTINUE_LOGIN_MESSAGE_3");
        else Network.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_CONTINUE_LOGIN_SPLICE],
            () => windows.ShowContinueLoginEventPopup(LoginStreak.CurrentReceivedCharacter));
    }
}

namespace Plumefrolic;

static class ClanWarWindows
{
    static UIPopupBase? Show(UIWindowManager windows, string name, Metadata? metadata = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, name, metadata);

    public static UIPopupBase? ShowClanWarGameResult(this UIWindowManager windows, CLUB_WAR_CLIENT_RESULT_UI_GAME result) =>
        Show(windows, "UI_ClanWarResult", new Metadata { { "result", result } });

    public static UIPopupBase? ShowClanWarSeasonResultPopup(this UIWindowManager windows, CLUB_WAR_CLIENT_RESULT_UI_SEASON result) =>
        Show(windows, "UI_ClanWarSeasonResult", new Metadata { { "result", result } });

    /// <summary>Shows the current state of the season.</summary>
    public static UIPopupBase? ShowClanWarSeasonRecordPopup(this UIWindowManager windows) => Show(windows, "UI_ClanWarSeasonRecord");

    /// <summary>Shows which members can still play for the clan.</summary>
    public static UIPopupBase? ShowClanWarRecordInfoPopup(this UIWindowManager windows, List<CLUB_WAR_MEMBER> members) =>
        Show(windows, "UI_ClanWarRecordInfo", new Metadata { { "members", members } });

    /// <summary>Shows how the members play for the clan.</summary>
    public static UIPopupBase? ShowClanWarRecord(this UIWindowManager windows) => Show(windows, "UI_POPUP_ClanWar_Record");

    public static UIPopupBase? ShopClanWarFilterPopup(this UIWindowManager windows) => Show(windows, "UI_POPUP_ClanWar_RecordSort");

    /// <summary>Lets the player sign the registration of the golfers' gear.</summary>
    public static UIPopupBase? ShowClanWarGearSignPopup(this UIWindowManager windows, Action onSigned) =>
        Show(windows, "UI_POPUP_ClanWar_Form", new Metadata { { "signed", onSigned } });

    /// <summary>Lets the player choose a golfer's gear for the clan war.</summary>
    public static UIPopupBase? ShowClanWarGearChangePopup(this UIWindowManager windows, eCHAR_TYPE golfer, ITEM_TYPE slot) =>
        Show(windows, "UI_POPUP_ClanWar_Gear", new Metadata { { "CHAR_TYPE", golfer }, { "ITEM_SELECT", slot } });

    /// <summary>Shows the holes of a stage.</summary>
    public static UIPopupBase? ShowCourseInfoPopup(this UIWindowManager windows, int stage) =>
        Show(windows, "UI_POPUP_CourseInfo", new Metadata { { "stage", stage } });

    /// <summary>Returns to the map of the clan war from anywhere.</summary>
    public static void ChangeToClanWar(this UIWindowManager windows)
    {
        if (windows.CurrentMenuBase is UI_Clan { IsActive: true } clan) clan.SetTab(TAB_DEFINE.ClanWar);
        else windows.ChangeMenu(new MenuChange(eMENU_MODE.CLAN) { Metadata = ClanWarTabMetadata, IsReturn = true });
    }

    /// <summary>Makes the back button return to the clan war.</summary>
    public static void SetClanWarAsBackMenu(this UIWindowManager windows) =>
        windows.Topbar?.SetCustomBackButtonMenu(eMENU_MODE.CLAN, ClanWarTabMetadata);

    /// <summary>Opens the clan menu at the clan war.</summary>
    public static Metadata ClanWarTabMetadata => new() { { "TAB", TAB_DEFINE.ClanWar } };
}

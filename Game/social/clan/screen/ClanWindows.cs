namespace Plumefrolic;

static class ClanWindows
{
    static UIPopupBase? Show(UIWindowManager windows, string name, Metadata? metadata = null) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, name, metadata);

    /// <summary>Shows a clan, and lets the player join it. In a round, the window lies above the score cards.</summary>
    public static UIPopupBase? ShowClanJoinPopup(this UIWindowManager windows, long uniqueId) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_ClanJoinPopup",
            new Metadata { { "uniqueId", uniqueId } }, windows.InGame is null
                ? windows.GetLayerAboveOpener(UIWindowBase.EnumUIWindowType.menuPopup) : UIWindowBase.EnumUIWindowType.overlayPopup_15);

    /// <param name="onRequest">Receives the player's message to the clan.</param>
    public static UIPopupBase? ShowClanRequestPopup(this UIWindowManager windows, string clan, Action<string> onRequest) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_ClanRequestPopup", new Metadata { { "clan", clan }, { "OK", onRequest } },
            windows.GetLayerAboveOpener(UIWindowBase.EnumUIWindowType.menuPopup));

    /// <param name="onSelect">Receives the inner and the outer mark.</param>
    public static UIPopupBase? ShowClanMarkPopup(this UIWindowManager windows, int insideMarkId, int outsideMarkId,
        Action<int, int> onSelect) =>
        Show(windows, "UI_ClanMarkPopup",
            new Metadata { { "insideMarkId", insideMarkId }, { "outsideMarkId", outsideMarkId }, { "OK", onSelect } });

    public static UIPopupBase? ShowClanProgressPopup(this UIWindowManager windows) => Show(windows, "UI_ClanProgressPopup");

    /// <summary>Shows the options of the clan's board.</summary>
    public static UIPopupBase? ShowClanNoticeOption(this UIWindowManager windows) => ShowOverBoard(windows, "UI_ClanOption");

    /// <summary>Shows the menu of a note. The caller sets the note and the position.</summary>
    public static UI_ClanNoticeBubble? ShowClanNoticeBubble(this UIWindowManager windows) =>
        ShowOverBoard(windows, "UI_ClanNoticeBubbleMenu") as UI_ClanNoticeBubble;

    /// <summary>Opens a window over the board, whose notes stay visible.</summary>
    static UIPopupBase? ShowOverBoard(UIWindowManager windows, string name) =>
        windows.ShowMenuExtraPopup(PathData.UI_PREFAB_PATH, name, null, UIWindowBase.EnumUIWindowType.menuPopup);

    public static UIPopupBase? ShowClanAppointPopup(this UIWindowManager windows) => Show(windows, "UI_ClanAppointPopup");

    public static UIPopupBase? ShowClanExpulsionPopup(this UIWindowManager windows) => Show(windows, "UI_ClanExpulsionPopup");
}

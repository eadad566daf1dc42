namespace Plumefrolic;

static class CinemaWindows
{
    /// <param name="text">A text key; if empty, only the bands are shown.</param>
    /// <param name="showBands">Whether to show the bands; the text can appear without them.</param>
    public static UIPopupBase? ShowCinema(this UIWindowManager windows, [TextKey] string text, float seconds, bool showBands = true) =>
        windows.ShowInstancePopup(PathData.UI_PREFAB_PATH, "UI_POPUP_Cinema",
            new Metadata { { "text", HasText(text) ? CTextData.GetText(text) : "" }, { "closetime", seconds }, { "bands", showBands } });

    public static bool HasText(string text) => text is not ("" or "NULL");
}

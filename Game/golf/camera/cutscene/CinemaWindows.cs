namespace Plumefrolic;

static class CinemaWindows
{
    /// <param name="text">A key; without one there are only the bands.</param>
    public static UIPopupBase? ShowCinema(this UIWindowManager windows, [TextKey] string text, float seconds) =>
        windows.ShowInstancePopup(PathData.UI_PREFAB_PATH, "UI_POPUP_Cinema",
            new Metadata { { "text", text is "" or "NULL" ? "" : CTextData.GetText(text) }, { "closetime", seconds } });
}

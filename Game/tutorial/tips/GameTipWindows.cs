namespace Plumefrolic;

static class GameTipWindows
{
    /// <summary>Explains something in a few pictures.</summary>
    public static UIPopupBase? ShowGameTipPopup(this UIWindowManager windows, uint id) =>
        windows.ShowOverlay15Popup(PathData.UI_PREFAB_PATH, "UIPopupGameTip", new Metadata { { "id", id } });
}

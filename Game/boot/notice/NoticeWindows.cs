namespace Plumefrolic;

public static class NoticeWindows
{
    public static UIPopupBase? ShowPopupCheckNotice(this UIWindowManager windows, AuthV4.AuthV4MaintenanceInfo notice) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UIPopupCheckNotice),
            new Metadata { { UIPopupCheckNotice.NoticeKey, notice } });

    /// <summary>Everything that the game was waiting for has come. Its template says so by itself.</summary>
    public static UIPopupBase? ShowPlayableDownloadCompletePopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupDownload");
}

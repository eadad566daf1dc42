namespace Plumefrolic;

public static class NoticeWindows
{
    public static UIPopupBase? ShowPopupCheckNotice(this UIWindowManager windows, AuthV4.AuthV4MaintenanceInfo notice) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UIPopupCheckNotice),
            new Metadata { { UIPopupCheckNotice.NoticeKey, notice } });

    /// <summary>Tells the player that the download is complete. The text is part of the template.</summary>
    public static UIPopupBase? ShowPlayableDownloadCompletePopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupDownload");
}

namespace Plumefrolic;

/// <summary>The windows of lessons.</summary>
public static class LessonWindows
{
    /// <param name="isOpenGameTipMenu">Opened from the lessons' menu: the player may begin.</param>
    public static UIGameTipPopup? ShowGameTipPopup(this UIWindowManager windows, uint id, bool isOpenGameTipMenu = false)
    {
        var told = new Metadata { { "id", id }, { "isOpenGameTipMenu", isOpenGameTipMenu } };
        return (isOpenGameTipMenu ? windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupGameTip", told)
            : windows.ShowOverlay15Popup(PathData.UI_PREFAB_PATH, "UIPopupGameTip", told)) as UIGameTipPopup;
    }
}

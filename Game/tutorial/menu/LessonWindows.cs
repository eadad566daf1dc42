namespace Plumefrolic;

/// <summary>The windows of lessons.</summary>
public static class LessonWindows
{
    /// <param name="isOpenGameTipMenu">Whether it is opened from the menu of lessons, where the player can start the lesson.</param>
    public static UIGameTipPopup? ShowGameTipPopup(this UIWindowManager windows, uint id, bool isOpenGameTipMenu = false)
    {
        var metadata = new Metadata { { "id", id }, { "isOpenGameTipMenu", isOpenGameTipMenu } };
        return (isOpenGameTipMenu ? windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupGameTip", metadata)
            : windows.ShowOverlay15Popup(PathData.UI_PREFAB_PATH, "UIPopupGameTip", metadata)) as UIGameTipPopup;
    }
}

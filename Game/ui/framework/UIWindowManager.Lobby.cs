namespace Plumefrolic;

/// <content>
/// The popups in the list of all menus, and the question before quitting. Features have their own methods for opening their windows.
/// </content>
public sealed partial class UIWindowManager
{
    public void ShowGlobalMenuPopup(ePOPUP_TYPE popup)
    {
        if (PopupRoutes.All.TryGetValue(popup, out PopupRoute? route)) route.Open(this);
    }

    public UIPopupBase? ShowQuitPopup() => ShowSystemPopup(PathData.UI_PREFAB_PATH, "UIPopupQuit");
}

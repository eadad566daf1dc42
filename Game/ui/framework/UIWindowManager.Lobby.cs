namespace Plumefrolic;

/// <content>
/// What the list of all menus opens that isn't one, and the way out. Features open their windows by methods of their own.
/// </content>
public sealed partial class UIWindowManager
{
    public void ShowGlobalMenuPopup(ePOPUP_TYPE popup)
    {
        if (PopupDoors.All.TryGetValue(popup, out PopupDoor? door)) door.Open(this);
    }

    public UIPopupBase? ShowQuitPopup() => ShowSystemPopup(PathData.UI_PREFAB_PATH, "UIPopupQuit");
}

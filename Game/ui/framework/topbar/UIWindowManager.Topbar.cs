namespace Plumefrolic;

/// <content>The one top bar, which every menu shows anew.</content>
public sealed partial class UIWindowManager
{
    UI_TopBar? topbar;

    public UI_TopBar? Topbar => topbar == null ? null : topbar;

    public void ShowTopBar(UIMenuBase menu)
    {
        UIRect root = GetRoot(UIWindowBase.EnumUIWindowType.menu);
        if (topbar == null) topbar = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Topbar")?.Make(root).Get<UI_TopBar>();
        topbar?.Show(menu.MenuMode, menu.Object.Rect);
    }
}

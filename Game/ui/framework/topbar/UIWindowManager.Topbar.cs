namespace Plumefrolic;

/// <content>The top bar, which all menus share.</content>
public sealed partial class UIWindowManager
{
    UI_TopBar? topbar;

    public UI_TopBar? Topbar => topbar == null ? null : topbar;

    public void ShowTopBar(UIMenuBase menu)
    {
        UIRect root = GetRoot(UIWindowBase.EnumUIWindowType.menu);
        if (topbar == null) topbar = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Topbar")?.Create(root).Get<UI_TopBar>();
        topbar?.Show(menu.MenuMode, menu.Object.Rect);
    }

    /// <summary>Saves the bar from being destroyed with the menu that contains it.</summary>
    void DetachTopbar(UIWindowBase menu)
    {
        if (Topbar is not { } attachedBar || !ReferenceEquals(attachedBar.Transform.Parent, menu.Transform)) return;
        attachedBar.Object.Active = false;
        attachedBar.Transform.SetParent(GetRoot(UIWindowBase.EnumUIWindowType.menu), keepWorld: false);
    }

    void DestroyTopbar()
    {
        Topbar?.Object.Destroy();
        topbar = null;
    }
}

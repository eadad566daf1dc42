namespace Plumefrolic;

/// <summary>Finds windows. Classes are compared exactly, so a derived class is another window.</summary>
public sealed partial class UIWindowManager
{
    public MenuInfo? CurrentMenuInfo => menuInfoList.Count > 0 ? menuInfoList[^1] : null;

    public UIMenuBase? CurrentMenuBase => CurrentMenuInfo?.menu;

    public eMENU_MODE CurrentMenu => CurrentMenuBase?.MenuMode ?? eMENU_MODE.DEFAULT;

    public bool ExistPopup
    {
        get
        {
            foreach (PopupInfo layer in popupInfoContainer.Values)
                if (!layer.IsExceptionPopup && layer.PopupList.Count > 0) return true;
            return false;
        }
    }

    /// <summary>
    /// The newest popup of the highest layer that has one. Despite the number of their layer, episodes only lie above the popups of menus.
    /// </summary>
    public UIPopupBase? MostSignificantPopup
    {
        get
        {
            UIPopupBase? topmost = null, episode = popupInfoContainer[UIWindowBase.EnumUIWindowType.episodePopup].LastPopup;
            foreach (PopupInfo layer in popupInfoContainer.Values)
                if (!layer.IsExceptionPopup && layer.LastPopup is { } newest && newest != episode) topmost = newest;
            return topmost is null or { WindowType: UIWindowBase.EnumUIWindowType.menuPopup } ? episode ?? topmost : topmost;
        }
    }

    /// <summary>The popup that receives keys, and clicks beside it. A film covers the popups of menus.</summary>
    public UIPopupBase? UppermostPopup => MostSignificantPopup switch
    {
        { WindowType: not UIWindowBase.EnumUIWindowType.menuPopup } popup => popup,
        var menuPopup => popupInfoContainer[UIWindowBase.EnumUIWindowType.video].LastPopup ?? menuPopup,
    };

    /// <summary>The HUD of the round, while it is the current menu.</summary>
    public UIInGame? InGame => CurrentMenuBase as UIInGame;

    public T? GetMenu<T>() where T : UIMenuBase
    {
        foreach (MenuInfo info in menuInfoList)
            if (info.window.GetType() == typeof(T)) return (T)info.window;
        return null;
    }

    public T? GetPopup<T>() where T : UIPopupBase
    {
        foreach (UIWindowBase.EnumUIWindowType type in popupInfoContainer.Keys)
            if (GetPopup<T>(type) is { } found) return found;
        return null;
    }

    public T? GetPopup<T>(UIWindowBase.EnumUIWindowType type) where T : UIPopupBase
    {
        foreach (UIPopupBase popup in popupInfoContainer[type].PopupList)
            if (popup.GetType() == typeof(T)) return (T)popup;
        return null;
    }

    /// <summary>Whether a popup uses the lobby's stage. Menus that are redrawn in the meantime must not change the golfers on it.</summary>
    public bool IsStageInUse =>
        popupInfoContainer.Values.Any(static layer => layer.PopupList.Any(static popup => popup is UIStagePopup { HasStage: true }));

    public T? GetMenuPopup<T>() where T : UIPopupBase => GetPopup<T>(UIWindowBase.EnumUIWindowType.menuPopup);

    public T? GetInstancePopup<T>() where T : UIPopupBase => GetPopup<T>(UIWindowBase.EnumUIWindowType.instantPopup);

    public PopupInfo GetPopupInfo(UIWindowBase.EnumUIWindowType type) => popupInfoContainer[type];

    public int GetPopupCount(params ReadOnlySpan<UIWindowBase.EnumUIWindowType> ignorePopupTypes)
    {
        int count = 0;
        foreach ((UIWindowBase.EnumUIWindowType type, PopupInfo layer) in popupInfoContainer)
            if (!ignorePopupTypes.Contains(type)) count += layer.PopupList.Count;
        return count;
    }

    public UIPopupBase? FindPopup(string name)
    {
        foreach (PopupInfo layer in popupInfoContainer.Values)
            foreach (UIPopupBase popup in layer.PopupList)
                if (popup.Object.Name == name) return popup;
        return null;
    }
}

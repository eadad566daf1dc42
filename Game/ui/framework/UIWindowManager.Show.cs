using System.Collections;

namespace Plumefrolic;

/// <summary>Opening and closing windows.</summary>
public sealed partial class UIWindowManager
{
    const string OpeningBlockReason = "SHOW_POPUP";

    /// <summary>The maximum time for which a popup waits for the menu behind it, in seconds.</summary>
    const float MaxFadeWait = 0.5f;

    /// <summary>Opens a template on a layer. If it is already open there, it comes to the front with the new parameters.</summary>
    /// <returns>Null if there is no such window.</returns>
    public UIWindowBase? Show(string path, string name, Metadata? metadata, UIWindowBase.EnumUIWindowType windowType, bool blur = true)
    {
        UIRect layerRoot = GetLayerRoot(windowType);
        if (layerRoot.Object.FindChild(name)?.Get<UIWindowBase>() is { IsClosing: true } closingWindow)
            (closingWindow.IsHideWhenClosing, closingWindow.Object.Name) = (false, "");
        if (CEngine.ShowPrefabUI(layerRoot, name, path, setactive: true) is not { } windowObject)
        {
            Log.Error($"There is no template {path}{name} for a window.");
            return null;
        }
        if (windowObject.Get<UIWindowBase>() is not { } window)
        {
            Log.Error($"The template {path}{name} has no {nameof(UIWindowBase)}.");
            windowObject.Destroy();
            return null;
        }
        window.WindowType = windowType;
        window.Blur = blur;
        AddWindow(window, windowType);
        if (windowType == UIWindowBase.EnumUIWindowType.menu)
        {
            window.Alpha = 1f;
            window.OnEnter(metadata);
            window.OnEnterAnimation(metadata);
        }
        else
        {
            StartRoutine(OpenPopup((UIPopupBase)window, metadata));
        }
        return window;
    }

    /// <summary>
    /// The layer on which a window appears above the one from which it was opened, which may lie above everything else in a round, or be
    /// the chat.
    /// </summary>
    /// <param name="defaultLayer">The default layer.</param>
    public UIWindowBase.EnumUIWindowType GetLayerAboveOpener(UIWindowBase.EnumUIWindowType defaultLayer) =>
        popupInfoContainer[UIWindowBase.EnumUIWindowType.overlayPopup_15].PopupList.Count > 0
            ? UIWindowBase.EnumUIWindowType.overlayPopup_15
            : defaultLayer == UIWindowBase.EnumUIWindowType.menuPopup
                && popupInfoContainer[UIWindowBase.EnumUIWindowType.chatPopup].PopupList.Count > 0
                ? UIWindowBase.EnumUIWindowType.chatPopup : defaultLayer;

    /// <summary>Toasts appear above the window that has caused them, but remain toasts.</summary>
    UIRect GetLayerRoot(UIWindowBase.EnumUIWindowType windowType) =>
        GetRoot(windowType == UIWindowBase.EnumUIWindowType.instantPopup ? GetLayerAboveOpener(windowType) : windowType);

    void AddWindow(UIWindowBase window, UIWindowBase.EnumUIWindowType windowType)
    {
        if (windowType == UIWindowBase.EnumUIWindowType.menu)
        {
            menuInfoList.RemoveAll(info => ReferenceEquals(info.window, window));
            menuInfoList.Add(new MenuInfo(window));
            return;
        }
        WindowChangeStateCallback?.Invoke(eWindowChangeState.openPopup);
        popupInfoContainer[windowType].AddPopup((UIPopupBase)window);
    }

    /// <summary>Opens a popup. It stays invisible until the picture behind it is taken, and its own first frame is laid out.</summary>
    IEnumerator OpenPopup(UIPopupBase popup, Metadata? metadata)
    {
        UIManager.Instance?.AddUITouchBlock(OpeningBlockReason);
        PopupInfo layer = popupInfoContainer[popup.WindowType];
        popup.Alpha = 0f;
        popup.IsEntered = false;
        if (popup.Blur && IsMenuBlurStartPossibleState) yield return WaitForFadeIn();
        if (popup.Blur && !layer.IsExceptionPopup && IsMenuBlurStartPossibleState) OnStartMenuBlur();
        while (isOnMenuBlur && !isOnMenuBlurRenderComplete) yield return Wait.FrameEnd;
        popup.IsEntered = true;
        if (IsOpen(popup))
        {
            layer.ArrangeBackground();
            bool hasEntered = false;
            try
            {
                popup.OnEnter(metadata);
                hasEntered = true;
            }
            finally
            {
                if (!hasEntered) CloseFailedPopup(popup);
            }
            yield return Wait.FrameEnd;
        }
        UIManager.Instance?.RemoveUITouchBlock(OpeningBlockReason);
        if (!IsOpen(popup)) yield break;
        popup.Alpha = 1f;
        popup.OnEnterAnimation(metadata);
    }

    /// <summary>
    /// Waits until the menu is completely visible. Otherwise the picture behind the popup would be black, mixed with the loading picture,
    /// or contain the wait box.
    /// </summary>
    static IEnumerator WaitForFadeIn()
    {
        while (UIBackground.Instance is { IsDissolving: true }) yield return null;
        for (float waitedSeconds = 0f; waitedSeconds < MaxFadeWait && (IsFadingIn || UIWaitBox.IsVisible); waitedSeconds += Clock.RealDelta)
            yield return null;
    }

    static bool IsFadingIn => UIManager.Instance?.FadeInOut?.GetFadingControl(eFadingEffectType.color)?.FadingType == eFadingType.fadeIn;

    /// <summary>Closes a popup that has failed while opening. Whatever was waiting for its end continues.</summary>
    void CloseFailedPopup(UIPopupBase popup)
    {
        UIManager.Instance?.RemoveUITouchBlock(OpeningBlockReason);
        popup.Close(isForceClose: true);
        if (popup.WindowType != UIWindowBase.EnumUIWindowType.instantPopup) ShowInstancePopup("WERR_CATCHED_EXCEPTION");
    }

    /// <summary>Whether a popup is still open, because it may be closed while it is opening.</summary>
    bool IsOpen(UIPopupBase popup) => popup != null && popupInfoContainer[popup.WindowType].PopupList.Contains(popup);

    public UIMenuBase? ShowMenu(string path, string name, Metadata? metadata = null) =>
        Show(path, name, metadata, UIWindowBase.EnumUIWindowType.menu) as UIMenuBase;

    public UIPopupBase? ShowPopup(string path, string name, Metadata? metadata,
        UIWindowBase.EnumUIWindowType windowType, bool blur = true) =>
        Show(path, name, metadata, windowType, blur) as UIPopupBase;

    public UIPopupBase? ShowMenuPopup(string path, string name, Metadata? metadata = null) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.menuPopup);

    public UIPopupBase? ShowInMenuPopup(string path, string name, Metadata? metadata = null) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.inMenuPopup);

    public UIPopupBase? ShowChattingPopup(string path, string name, Metadata? metadata = null) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.chatPopup);

    public UIPopupBase? ShowInGamePopup(string path, string name, Metadata? metadata = null) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.inGamePopup);

    public UIPopupBase? ShowBackgroundEFfectPopup(string path, string name, Metadata? metadata = null, bool blur = true) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.backgroundEffectPopup, blur);

    public UIPopupBase? ShowMiniPopup(string path, string name, Metadata? metadata = null) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.miniPopup);

    public UIPopupBase? ShowInstancePopup(string path, string name, Metadata? metadata) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.instantPopup);

    public UIPopupBase? ShowCapturePopup(string path, string name, Metadata? metadata = null) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.captureLayer);

    public UIPopupBase? ShowOverlay15Popup(string path, string name, Metadata? metadata = null) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.overlayPopup_15);

    public UIPopupBase? ShowSystemPopup(string path, string name, Metadata? metadata = null) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.systemPopup);

    public UIPopupBase? ShowVideoPopup(string path, string name, Metadata? metadata = null) =>
        ShowPopup(path, name, metadata, UIWindowBase.EnumUIWindowType.video);

    public UIPopupBase? ShowMenuExtraPopup(string path, string name, Metadata? metadata, UIWindowBase.EnumUIWindowType windowType) =>
        ShowPopup(path, name, metadata, windowType, blur: false);

    /// <summary>Called by windows that close themselves. Does nothing for a window that isn't open.</summary>
    public void CloseWindow(UIWindowBase? windowBase, bool isForceDestroy)
    {
        if (windowBase == null) return;
        if (windowBase!.WindowType == UIWindowBase.EnumUIWindowType.menu) CloseMenu(windowBase, isForceDestroy);
        else ClosePopup((UIPopupBase)windowBase, popupInfoContainer[windowBase.WindowType], isForceDestroy);
    }

    void CloseMenu(UIWindowBase menu, bool isForceDestroy)
    {
        CloseMenuDependentPopups(isForceDestroy);
        if (menuInfoList.Find(info => ReferenceEquals(info.window, menu)) is not { } info) return;
        menu.OnExit();
        DetachTopbar(menu);
        if (menu.IsHideWhenClosing && !isForceDestroy)
        {
            menu.IsActive = false;
            return;
        }
        menuInfoList.Remove(info);
        menu.Object.Destroy();
    }

    void ClosePopup(UIPopupBase popup, PopupInfo layer, bool isForceDestroy)
    {
        if (!layer.PopupList.Contains(popup)) return;
        WindowChangeStateCallback?.Invoke(eWindowChangeState.closePopup);
        popup.OnExit();
        layer.PopupList.Remove(popup);
        if (popup.IsHideWhenClosing && !isForceDestroy) popup.IsActive = false;
        else popup.Object.Destroy();
        layer.ArrangeBackground();
        if (isOnMenuBlur && !ExistPopup) OnExitMenuBlur();
    }

    /// <summary>Closes all menus and everything above them, for example when another scene takes over.</summary>
    public void ForceCloseAllMenu()
    {
        Quests.StopTutorial(); // a guide that waits for a window would continue
        menuStack.Clear();
        bookmarks.Clear();
        CloseMenuDependentPopups(isForceDestroy: true); // there may be no menu that closes them
        foreach (MenuInfo info in menuInfoList.ToArray().Reverse()) info.window.OnClose(isForceClose: true, isAnimationSkip: false);
        DestroyTopbar();
    }

    public void CloseMenuDependentPopups(bool isForceDestroy)
    {
        foreach (PopupInfo layer in popupInfoContainer.Values)
            if (layer.IsMenuDependency) layer.CloseAll(isForceDestroy, isAnimationSkip: true);
    }
}

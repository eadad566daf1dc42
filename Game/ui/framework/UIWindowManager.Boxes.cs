namespace Plumefrolic;

/// <summary>The message boxes.</summary>
public sealed partial class UIWindowManager
{
    /// <summary>
    /// Shows a message. Only one such box is open at a time. If a new one replaces another, the actions of the old one that run after any
    /// answer are passed on, because the game may be waiting for them.
    /// </summary>
    public UIMessageBoxOK? ShowMessagePopup(string message, string buttonText = "", Action? onConfirmCallback = null,
        bool isCloseButton = false, bool bigSize = false)
    {
        Action? pendingActions = null;
        foreach (UIPopupBase popup in GetPopupInfo(UIWindowBase.EnumUIWindowType.systemPopup).PopupList.ToArray().Reverse())
        {
            if (popup is not UIMessageBoxOK previousBox) continue;
            pendingActions += previousBox.AnyAnswerAction;
            previousBox.OnClose();
        }
        var box = ShowSystemPopup(PathData.UI_PREFAB_PATH, bigSize ? "UI_MessageBoxOK_Big" : "UI_MessageBoxOK",
            CreateMetadata(("message", message), ("buttonText", buttonText))) as UIMessageBoxOK;
        box?.SetActions(pendingActions, onConfirmCallback, isCloseButton);
        return box;
    }

    /// <summary>Closes all message boxes without an answer, because they don't matter any more.</summary>
    public void CloseMessageBoxes() =>
        GetPopupInfo(UIWindowBase.EnumUIWindowType.systemPopup).CloseAll(isForceDestroy: true, isAnimationSkip: true);

    /// <summary>Blocks the player's input until something has arrived. A long wait becomes visible.</summary>
    public void ShowWaitPopup(WaitReason reason)
    {
        UIRect root = GetRoot(UIWindowBase.EnumUIWindowType.waitPopup);
        UIWaitBox? box = UIWaitBox.Instance
            ?? CEngine.ShowPrefabUI(root, nameof(UIWaitBox), PathData.UI_PREFAB_PATH, setactive: true)?.Get<UIWaitBox>();
        box?.StartWaiting(reason);
    }

    /// <summary>
    /// Ends a wait, whether or not the answer has arrived. The box stays for anything else that the player is waiting for.
    /// </summary>
    public void RemoveWaitPopup(WaitReason reason) => UIWaitBox.Instance?.EndWaiting(reason);

    public UIPopupBase? ShowLogReportPopup() => ShowSystemPopup(PathData.UI_PREFAB_PATH, "UI_MessageBoxLogReport");

    /// <summary>Offers to connect again, unless the player is returning to the login anyway.</summary>
    public void ShowReconnectPopup(Interface.SESSION_TYPE type)
    {
        if (!Network.DuplicateLogin) ShowSystemPopup(PathData.UI_PREFAB_PATH, "UI_Reconnect", CreateMetadata(("SESSION_TYPE", type)));
    }

    public UIPopupBase? ShowNetworkCheckPopup() => ShowSystemPopup(PathData.UI_PREFAB_PATH, "UI_NetworkCheck");

    public UIMessageBoxOK? ShowMessagePopupWithClose(string message, string buttonText = "", Action? onConfirmCallback = null) =>
        ShowMessagePopup(message, buttonText, onConfirmCallback, isCloseButton: true);

    public UIPopupBase? ShowMessagePopupConfirmReject(Metadata? metadata, [TextKey] string titleTextKey, string messageTextKey,
        string OKButtonMsgTextKey = "", Action? confirm = null, string CancelButtonMsgTextKey = "", Action? reject = null)
    {
        Metadata parameters = CreateMetadata(("titleTextKey", titleTextKey), ("messageTextKey", messageTextKey),
            ("OKButtonMsgTextKey", OKButtonMsgTextKey),
            ("CancelButtonMsgTextKey", CancelButtonMsgTextKey), ("confirmAction", confirm), ("rejectAction", reject));
        if (metadata is not null)
            foreach ((string key, object? value) in metadata) parameters.Add(key, value);
        return ShowPopup(PathData.UI_PREFAB_PATH, "UIPopup_Check", parameters,
            GetLayerAboveOpener(UIWindowBase.EnumUIWindowType.menuPopup));
    }

    public UIPopupBase? ShowPopupConfirm(UIWindowBase.EnumUIWindowType windowType,
        string title = "", string message = "", string buttonText = "",
        Action<UIPopupBase>? confirmCallback = null) =>
        ShowPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_MESSAGEBOX",
            CreateMetadata(("title", title), ("message", message), ("buttonText", buttonText), ("confirmCallback", confirmCallback)),
            windowType);

    /// <param name="isLeftMain">Whether the left button stands out instead of the right one.</param>
    public UIPopupBase? ShowPopupBaisc2Buttons(UIWindowBase.EnumUIWindowType windowType, Action<UIPopupBase>? leftButtonCallback,
        Action<UIPopupBase>? rightButtonCallback, string title = "", string message = "",
        string leftButtonText = "", string rightButtonText = "", bool isLeftMain = false) =>
        ShowPopup(PathData.UI_PREFAB_PATH, isLeftMain ? "UIPopupLeftMain" : "UIPopupDownload",
            CreateMetadata(("title", title), ("message", message), ("leftButtonText", leftButtonText), ("rightButtonText", rightButtonText),
                ("leftButtonCallback", leftButtonCallback), ("rightButtonCallback", rightButtonCallback)), windowType);

    /// <summary>Creates parameters, without the empty ones.</summary>
    static Metadata CreateMetadata(params ReadOnlySpan<(string Key, object? Value)> pairs)
    {
        var metadata = new Metadata();
        foreach ((string key, object? value) in pairs)
            if (value is not (null or "")) metadata.Add(key, value);
        return metadata;
    }
}

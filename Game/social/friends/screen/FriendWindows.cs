namespace Plumefrolic;

public static class FriendWindows
{
    public static UIPopupBase? ShowFriendBluetooth(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_FriendBluetooth));

    /// <summary>Offers room for more friends, if there is any.</summary>
    /// <param name="step">The step that the player has reached.</param>
    public static UIPopupBase? ShowFriendAddMax(this UIWindowManager windows, FriendMaxData step, Action? OkDelegate = null) =>
        step == FriendMaxData.NULL || step.IsLastMax() ? null
            : windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_FriendExpend", new Metadata { { "confirmCallback", OkDelegate } });
}

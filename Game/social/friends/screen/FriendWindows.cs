namespace Plumefrolic;

public static class FriendWindows
{
    public static UIPopupBase? ShowFriendBluetooth(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_FriendBluetooth));

    /// <summary>Offers a higher maximum number of friends, if there is one.</summary>
    /// <param name="step">The player's current step.</param>
    public static UIPopupBase? ShowFriendAddMax(this UIWindowManager windows, FriendMaxData step, Action? OkDelegate = null) =>
        step == FriendMaxData.NULL || step.IsLastMax() ? null
            : windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_FriendExpend", new Metadata { { "confirmCallback", OkDelegate } });
}

namespace Plumefrolic;

public static class RefundWindows
{
    /// <summary>Shows the costumes received twice since the last time, if there are any.</summary>
    public static UIPopupBase? ShowCostumeRefund(this UIWindowManager windows) =>
        Items.RefundCostumes.Count == 0 ? null : windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_REFUND_COSTUME");
}

namespace Plumefrolic;

public static class RefundWindows
{
    /// <summary>Shows what came twice since the last time, if anything did.</summary>
    public static UIPopupBase? ShowCostumeRefund(this UIWindowManager windows) =>
        Items.RefundCostumes.Count == 0 ? null : windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_REFUND_COSTUME");
}

namespace Plumefrolic;

/// <summary>What there is to read about the days on which boxes hold more of something.</summary>
static class GachaEventWindows
{
    public static UIPopupBase? ShowPopupGachaEventSchedule(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PREMIUMBOX_EVENT_POPUP");

    /// <summary>What the boxes of the open shop hold more of now.</summary>
    public static UIPopupBase? ShowPopupGachaEventItem(this UIWindowManager windows) => CGacha.Instance.GetGachaEvent() is { } shown
        ? windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, shown.m_gachaType == eITEM_TYPE.COSTUME
            ? "UI_PopupCostume_Item" : "UI_PopupGear_Item", new Metadata { { "gachaEvent", shown } }) : null;
}

namespace Plumefrolic;

/// <summary>What there is to read about the days on which boxes hold more of something.</summary>
static class GachaEventWindows
{
    public static UIPopupBase? ShowPopupGachaEventSchedule(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PREMIUMBOX_EVENT_POPUP");

    /// <summary>The gear that boxes hold more of.</summary>
    /// <param name="groupId">Which days are meant: those of an event, or all others.</param>
    public static UIPopupBase? ShowPopupGearGachaEventItem(this UIWindowManager windows, eITEM_TYPE itemType, int groupId) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Popup_Chances_Item", Days(itemType, groupId));

    /// <summary>The same of the tailor's boxes.</summary>
    public static UIPopupBase? ShowPopupCostumeGachaEventItem(this UIWindowManager windows, eITEM_TYPE itemType, int groupId) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupCostume_Item", Days(itemType, groupId));

    static Metadata Days(eITEM_TYPE itemType, int groupId) => new() { { "ITEM_TYPE", itemType }, { "GROUP_ID", groupId } };
}

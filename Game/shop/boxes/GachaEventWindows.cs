namespace Plumefrolic;

/// <summary>The windows about the days on which boxes contain more of something.</summary>
static class GachaEventWindows
{
    public static UIPopupBase? ShowPopupGachaEventSchedule(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PREMIUMBOX_EVENT_POPUP");

    /// <summary>Shows the gear that boxes contain more of.</summary>
    /// <param name="groupId">The item group of an event, or of the days without one.</param>
    public static UIPopupBase? ShowPopupGearGachaEventItem(this UIWindowManager windows, eITEM_TYPE itemType, int groupId) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Popup_Chances_Item", CreateMetadata(itemType, groupId));

    /// <summary>The same for the tailor's boxes.</summary>
    public static UIPopupBase? ShowPopupCostumeGachaEventItem(this UIWindowManager windows, eITEM_TYPE itemType, int groupId) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupCostume_Item", CreateMetadata(itemType, groupId));

    static Metadata CreateMetadata(eITEM_TYPE itemType, int groupId) => new() { { "ITEM_TYPE", itemType }, { "GROUP_ID", groupId } };
}

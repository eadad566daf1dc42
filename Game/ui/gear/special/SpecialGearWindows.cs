namespace Plumefrolic;

/// <summary>Windows around the gear that counts as a piece of any line.</summary>
static class SpecialGearWindows
{
    /// <summary>How much of it the player has.</summary>
    public static UIPopupBase? ShowPopupGoldenBirdieCount(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupGoldenBirdieCount");

    /// <summary>What a piece of it is good for, and how to get one.</summary>
    public static UIPopupBase? ShowPopupGoldenBirdieGetInfo(this UIWindowManager windows, int id) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupGoldenBirdieGetInfo", new Metadata { { "id", id } });

    /// <summary>The player has just got one.</summary>
    public static UIPopupBase? ShowPopupGoldenBirdieResult(this UIWindowManager windows, GEARITEM item, Action<ITEM_TYPE> gotoInventory) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupGoldenBirdieResult",
            new Metadata { { nameof(GEARITEM), item }, { "gotoInventoryCallback", gotoInventory } });
}

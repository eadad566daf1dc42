namespace Plumefrolic;

/// <summary>Opens the windows about special gear, which counts as a piece of any set.</summary>
static class SpecialGearWindows
{
    /// <summary>Shows how much special gear the player has.</summary>
    public static UIPopupBase? ShowPopupGoldenBirdieCount(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupGoldenBirdieCount");

    /// <summary>Shows what a piece is good for, and how to get one.</summary>
    public static UIPopupBase? ShowPopupGoldenBirdieGetInfo(this UIWindowManager windows, int id) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupGoldenBirdieGetInfo", new Metadata { { "id", id } });

    /// <summary>Shows a piece that the player has just got.</summary>
    public static UIPopupBase? ShowPopupGoldenBirdieResult(this UIWindowManager windows, GEARITEM item, Action<ITEM_TYPE> gotoInventory) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupGoldenBirdieResult",
            new Metadata { { nameof(GEARITEM), item }, { "gotoInventoryCallback", gotoInventory } });
}

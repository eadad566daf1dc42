namespace Plumefrolic;

static class WorkShopWindows
{
    public static UIPopupBase? ShowPopupWorkShopConditionMaterialSelect(this UIWindowManager windows, CraftChoice choice) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Sellect_Material_Popup", new Metadata { { nameof(CraftChoice), choice } });

    public static UIPopupBase? ShowPopupWorkShopResult(this UIWindowManager windows, ITEM_INFO result) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_WORKSHOP_RESULT", new Metadata { { nameof(ITEM_INFO), result } });
}

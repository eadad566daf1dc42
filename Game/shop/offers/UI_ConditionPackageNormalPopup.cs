namespace Plumefrolic;

/// <summary>An offer that the player has earned. It closes when its time is over.</summary>
public sealed class UI_ConditionPackageNormalPopup : UI_PackagePopup
{
    protected override CCashShopItemData GoodsIn(Metadata metadata) =>
        metadata.Get<ConditionPackageData>(nameof(ConditionPackageData))!.Goods!;
}

static class ConditionPackageWindows
{
    public static UIPopupBase? ShowPopupConditionPackage(this UIWindowManager windows, ConditionPackageData data) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupPackage_Condition",
            new Metadata { { nameof(ConditionPackageData), data } });
}

namespace Plumefrolic;

/// <summary>What the packages of the shop hold. There are none yet.</summary>
public sealed class CPackageShop : Singleton<CPackageShop>
{
    /// <summary>The daily rewards of a package, or null if it has none.</summary>
    public List<CPeriodPackageShopData>? GetPeriodPackageReward(int shopId) => null;

    /// <summary>What a package holds, or null if there is no such package.</summary>
    public List<CPackageShopData>? GetItemsById(int shopId) => null;

    /// <summary>What a package lets the player choose from, or null if there is no such package.</summary>
    public List<SelectPackageData>? GetSelectPackageItemsById(int shopId) => null;
}

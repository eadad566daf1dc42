namespace Plumefrolic;

/// <summary>What the packages of the shop hold. There are none yet.</summary>
public sealed class CPackageShop : Singleton<CPackageShop>
{
    /// <summary>The daily rewards of a package, or null if it has none.</summary>
    public List<CPeriodPackageShopData>? GetPeriodPackageReward(int shopId) => null;
}

namespace Plumefrolic;

/// <summary>An offer that the player has earned.</summary>
/// <param name="FirstOpenDate">Null until the player has been told of it.</param>
public sealed record ConditionPackageData(ConditionPackageInfoData InfoData, DateTime? FirstOpenDate)
{
    public CCashShopItemData? Goods => CCashShop.Instance.GetItem(InfoData.productID);

    /// <summary>It can be bought now.</summary>
    public bool IsOpened => Goods is { } goods && CCashShop.Instance.CheckDate(goods) && CCashShop.Instance.GetLeft(goods) > 0;

    /// <summary>
    /// Nobody can buy it before the player has been told of it; then he can at once, even if the server's clock is a second ahead.
    /// </summary>
    public (DateTime Start, DateTime End) SaleTime =>
        FirstOpenDate is { } opened ? (DateTime.MinValue, opened.AddHours(InfoData.limitedOpenTimeHours)) : Never;

    public static (DateTime Start, DateTime End) Never => (DateTime.MaxValue, DateTime.MaxValue);
}

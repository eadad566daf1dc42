namespace Plumefrolic;

/// <summary>An offer that the player has earned.</summary>
/// <param name="FirstOpenDate">Null until the player has been told of it.</param>
public sealed record ConditionPackageData(ConditionPackageInfoData InfoData, DateTime? FirstOpenDate)
{
    public CCashShopItemData? Goods => CCashShop.Instance.GetItem(InfoData.productID);

    /// <summary>It can be bought now.</summary>
    public bool IsOpened => FirstOpenDate is not null && GetRemainTime() > TimeSpan.Zero && Goods is { } goods && CCashShop.Instance.GetLeft(goods) > 0;

    public TimeSpan GetRemainTime() => FirstOpenDate is { } opened
        ? opened.AddHours(InfoData.limitedOpenTimeHours) - TimeManager.Instance.GetCurrentTime() : TimeSpan.Zero;
}

using NetMessage;

namespace Plumefrolic.Tests;

public sealed class PackageWindowTests : WidgetTest
{
    const int FourWeekPackage = 3015, OneWeekPackage = 3020;

    [Fact]
    public void A_package_with_daily_payments_blocks_others_of_its_kind()
    {
        DataLoadManager.Instance.LoadData();
        CCashShopItemData activePackage = CCashShop.Instance.GetItem(OneWeekPackage)!;
        PaidPackages.Instance.SetPeriodPackageInfo([new PERIOD_PACKAGE_INFO { packageId = activePackage.m_rewardTypeID, rewardCount = 7 }]);
        UIPopupBase window = Windows.ShowPackage(CCashShop.Instance.GetItem(FourWeekPackage)!)!;
        Run(0.5f);
        UI_PeriodPackageItem[] packages = [.. window.Object.GetAllInChildren<UI_PeriodPackageItem>()];
        Assert.Equal([$"Period{FourWeekPackage}", $"Period{OneWeekPackage}"], packages.Select(static package => package.Object.Name));
        Assert.DoesNotContain(packages, static package => package.m_BuyButton.Object.Active);
        Assert.Equal([true, false], packages.Select(static package => package.m_CanNotBuy.Active));
    }
}

namespace Plumefrolic;

/// <summary>All valid coupons, with their remaining time.</summary>
public sealed class UI_CouponPopup : UIPopupBase
{
    public UIRect m_myCouponRoot;

    SecondTicker clock;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Look();
    }

    protected override void OnFrame()
    {
        if (clock.Ticks()) Look();
    }

    void Look()
    {
        List<COUPON_INFO> coupons = CAccountLevelData.Instance.AccountInfo.ValidCoupons;
        List<UI_CouponItem> lines = UIUtil.ResizeChildren<UI_CouponItem>(m_myCouponRoot, coupons.Count);
        for (int i = 0; i < coupons.Count; i++) lines[i].InitUI(coupons[i]);
    }
}

public static class CouponWindows
{
    public static UIPopupBase? ShowMyCouponPopup(this UIWindowManager windows) =>
        windows.ShowBackgroundEFfectPopup(PathData.UI_PREFAB_PATH, "UI_PREMIUMSHOP_COUPON_POPUP", []);
}

namespace Plumefrolic;

/// <summary>All valid coupons, with their remaining time.</summary>
public sealed class UI_CouponPopup : UIPopupBase
{
    public UIRect m_myCouponRoot;

    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Refresh();
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) Refresh();
    }

    void Refresh()
    {
        List<COUPON_INFO> coupons = Account.ValidCoupons;
        List<UI_CouponItem> rows = UIUtil.ResizeChildren<UI_CouponItem>(m_myCouponRoot, coupons.Count);
        for (int i = 0; i < coupons.Count; i++) rows[i].InitUI(coupons[i]);
    }
}

public static class CouponWindows
{
    public static UIPopupBase? ShowMyCouponPopup(this UIWindowManager windows) =>
        windows.ShowBackgroundEFfectPopup(PathData.UI_PREFAB_PATH, "UI_PREMIUMSHOP_COUPON_POPUP", []);
}

namespace Plumefrolic;

/// <summary>A coupon in a list: what it is worth, how long it is good, and how many there are.</summary>
public class UI_CouponItem : Component
{
    public Q4Text m_titleTxt;
    public Q4Text m_expireTxt;
    [Optional] public Q4Text? m_countTxt;
    public Image m_imgItem;

    protected COUPON_INFO? curData;

    SecondHand clock;

    public virtual void InitUI(COUPON_INFO data)
    {
        curData = data;
        ShowTime(data);
        m_countTxt?.text = $"x{data.couponCount}";
        UIUtil.ShowItemIcon(eITEM_TYPE.COUPON, data.couponId, m_imgItem);
    }

    protected override void OnFrame()
    {
        if (curData is { } coupon && clock.Ticks()) ShowTime(coupon);
    }

    void ShowTime(COUPON_INFO coupon)
    {
        CStoreCouponData? kind = Items.GetCouponInfoById(coupon.couponId);
        TimeSpan left = ServerClock.GetRemainTime(coupon.endDate.ToDateTime());
        m_titleTxt.text = CTextData.GetTextFormat(kind?.m_itemName ?? "", kind?.m_discountRate ?? 0, kind?.m_cashDiscountAmount ?? 0, left.Days);
        m_expireTxt.text = CUtil.GetRemainTimeText(left);
    }
}

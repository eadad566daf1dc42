namespace Plumefrolic;

/// <summary>A coupon in a list, with its value, its expiry and the number of them.</summary>
public class UI_CouponItem : Component
{
    public Q4Text m_titleTxt;
    public Q4Text m_expireTxt;
    [Optional] public Q4Text? m_countTxt;
    public Image m_imgItem;

    protected COUPON_INFO? curData;

    public virtual void InitUI(COUPON_INFO data)
    {
        curData = data;
        CStoreCouponData? kind = Items.GetCouponInfoById(data.couponId);
        TimeSpan remainingTime = ServerClock.GetRemainTime(data.endDate.ToDateTime());
        m_titleTxt.text = CTextData.GetTextFormat("COUPON_WORTH", kind?.m_discountRate ?? 0, kind?.m_cashDiscountAmount ?? 0);
        m_expireTxt.text = CUtil.GetRemainTimeText(remainingTime);
        m_countTxt?.text = $"x{data.couponCount}";
        UIUtil.ShowItemIcon(eITEM_TYPE.COUPON, data.couponId, m_imgItem);
    }
}

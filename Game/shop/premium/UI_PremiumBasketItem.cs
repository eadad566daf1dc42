namespace Plumefrolic;

/// <summary>A row of the basket.</summary>
public sealed class UI_PremiumBasketItem : Component
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Text m_Count;
    public Q4Text m_Price;
    public Q4Button m_More;

    BasketLine line;

    public void Show(BasketLine shown)
    {
        line = shown;
        UIUtil.ShowPicture(shown.Offer.m_itemImgDesc, m_Icon);
        (m_Name.text, m_Count.text, m_Price.text) = (shown.Offer.GetTitle(), $"{shown.Amount}", CUtil.GetMoneyCommaString(shown.Cost));
        m_More.Interactable = CCashShop.Instance.GetRemainingPurchases(shown.Offer) > shown.Amount;
    }

    public void OnClickMinusOne() => PremiumBasket.Instance.ModifyPremiumBasketQuantity(line.Offer, line.Amount - 1);

    public void OnClickPlusOne() => PremiumBasket.Instance.ModifyPremiumBasketQuantity(line.Offer, line.Amount + 1);
}

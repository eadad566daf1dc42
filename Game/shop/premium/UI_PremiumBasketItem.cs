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

    public void Show(BasketLine newLine)
    {
        line = newLine;
        UIUtil.ShowPicture(newLine.Offer.m_itemImgDesc, m_Icon);
        (m_Name.text, m_Count.text, m_Price.text) = (newLine.Offer.GetTitle(), $"{newLine.Amount}",
            CUtil.GetMoneyCommaString(newLine.Cost));
        m_More.Interactable = Shop.GetRemainingPurchases(newLine.Offer) > newLine.Amount;
    }

    public void OnClickMinusOne() => PremiumBasket.Instance.ModifyPremiumBasketQuantity(line.Offer, line.Amount - 1);

    public void OnClickPlusOne() => PremiumBasket.Instance.ModifyPremiumBasketQuantity(line.Offer, line.Amount + 1);
}

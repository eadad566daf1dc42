namespace Plumefrolic;

/// <summary>The price on a button, with the icon of the money. It is red if the player can't pay it.</summary>
public sealed class UIMoneyButton : Component
{
    public Image m_MoneyTypeImage;
    public Q4Text m_PriceText;
    public Color m_TooDear;

    Color normalColor;

    protected override void OnCreated() => normalColor = m_PriceText.Color;

    public void SetMoney(long price, eITEM_TYPE moneytype)
    {
        UIUtil.ShowItemIcon(moneytype, 0, m_MoneyTypeImage);
        m_PriceText.text = CUtil.GetMoneyCommaString(price);
        m_PriceText.Color = Account.GetMoneyByType(moneytype, -1) < price ? m_TooDear : normalColor;
    }
}

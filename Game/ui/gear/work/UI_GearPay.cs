namespace Plumefrolic;

/// <summary>The yellow button for work on gear. It shows the price, and the items that are used up.</summary>
public sealed class UI_GearPay : Component
{
    public Q4Button m_Button;
    public SceneObject m_Cost;
    public Image m_Icon;
    public Q4Text m_Price;

    /// <summary>Shown here because the popup covers the top bar.</summary>
    public Q4Text m_TextHaveMoney;
    public UIRect m_Things;
    public Color m_Enough;
    public Color m_Short;

    /// <param name="isReady">Whether all other conditions are met.</param>
    public void Show(IReadOnlyList<Price> prices, bool isReady = true)
    {
        List<Price> itemPrices = [.. prices.Where(static price => !price.IsMoney)],
            moneyPrices = [.. prices.Where(static price => price.IsMoney)];
        List<UI_GearMaterialCostSlot> slots = UIUtil.ResizeChildren<UI_GearMaterialCostSlot>(m_Things, itemPrices.Count);
        for (int i = 0; i < itemPrices.Count; i++) slots[i].Init(itemPrices[i]);
        m_Cost.Active = m_TextHaveMoney.Object.Active = moneyPrices.Count > 0;
        if (moneyPrices is [var price, ..])
        {
            price.Show(m_Icon, m_Price, m_TextHaveMoney);
            (m_Price.Color, m_Price.KeepsColorWhenDisabled) = (price.IsAffordable ? m_Enough : m_Short, !price.IsAffordable);
        }
        m_Button.Interactable = isReady && prices.All(static price => price.IsAffordable);
    }
}

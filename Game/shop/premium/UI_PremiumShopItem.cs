/*
 * Fills a cell from an offer and the amount of it in the shared PremiumBasket. A click changes
 * only the basket; the cell gets the new amount when Show runs again.
 */
namespace Plumefrolic;

/// <summary>An offer that can be put into the basket, with its amount there.</summary>
public sealed class UI_PremiumShopItem : InfinityCell<CCashShopItemData>
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Text m_Price;
    public SceneObject m_InBasket;
    public Q4Text m_Count;

    CCashShopItemData offer;

    protected override void Show(CCashShopItemData entry)
    {
        offer = entry;
        // Set with each entry, so that the name follows the offer in the cell, e.g. Basket501 for
        // item 501.
        Object.Name = $"Basket{entry.m_itemID}";
        UIUtil.ShowPicture(entry.m_itemImgDesc, m_Icon);
        (m_Name.text, m_Price.text) = (entry.GetTitle(), CUtil.GetMoneyCommaString((long)entry.m_itemCost));
        int count = PremiumBasket.Instance.GetAmount(entry);
        m_InBasket.Active = count > 0;
        m_Count.text = $"{count}";
    }

    public void OnClickItem() => PremiumBasket.Instance.AddPremiumItem(offer);
}

namespace Plumefrolic;

/// <summary>One of the stall's best goods, as the gate advertises it.</summary>
public sealed class UI_EventModeMainShopCell : Component
{
    public Image m_iconImage;
    public Image m_priceImage;
    public Q4Text m_priceText;

    public void SetUI(CCashShopItemData offer)
    {
        UIUtil.ShowPicture(offer.m_itemImgDesc, m_iconImage);
        UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, offer.m_needId, m_priceImage);
        m_priceText.text = $"{offer.m_itemCost}";
    }
}

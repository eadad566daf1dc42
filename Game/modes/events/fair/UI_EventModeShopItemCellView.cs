namespace Plumefrolic;

/// <summary>Something on the fair's stall. What is too dear is grey, and what the player has had enough of has a tick.</summary>
public sealed class UI_EventModeShopItemCellView : InfinityCell<CCashShopItemData>
{
    public Image itemIcon;
    public Q4Text itemTitle;
    public Q4Text itemDesc;
    public UIMiniTooltipLauncher m_ToolTip;
    public Q4Button m_buyBtn;
    public Image cashTypeImage;
    public Q4Text itemPrice;
    public SceneObject m_AllTaken;

    CCashShopItemData offer;

    static CCashShop Shop => CCashShop.Instance;

    protected override void Show(CCashShopItemData entry)
    {
        offer = entry;
        Object.Name = $"Goods{entry.m_itemID}";
        UIUtil.ShowPicture(entry.m_itemImgDesc, itemIcon);
        UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, entry.m_needId, cashTypeImage);
        itemTitle.text = entry.m_rewardCount > 1
            ? $"{CTextData.GetText(entry.m_itemTitle)} x{CUtil.GetMoneyCommaString((long)entry.m_rewardCount)}"
            : CTextData.GetText(entry.m_itemTitle);
        itemPrice.text = $"{entry.m_itemCost}";
        CUtil.SetMiniTooltipLauncher(m_ToolTip, entry.m_rewardType, entry.m_rewardTypeID);
        itemDesc.text = Shop.GetLimitText(entry);
        m_AllTaken.Active = Shop.GetLeft(entry) == 0;
        m_buyBtn.Object.Active = !m_AllTaken.Active;
        m_buyBtn.Interactable = EventModeManager.GetEventModeCash(entry.m_needId) >= entry.m_itemCost;
    }

    /// <summary>Asks how many, as far as the tokens and the limit reach.</summary>
    public void onClick() =>
        UIWindowManager.Instance?.ShowBuyItemPopup(
            new BuyOffer(offer.m_rewardType, offer.m_rewardTypeID, eITEM_TYPE.TICKET, (int)offer.m_itemCost)
    {
        Name = CTextData.GetText(offer.m_itemTitle), MoneyId = offer.m_needId, Most = Math.Min(Shop.GetLeft(offer), 99),
        IsCountable = Shop.GetLeft(offer) > 1,
        Buy = amount => CNetwork.Instance.GAME_REQ_SHOP_BUY(offer, (ushort)amount),
    });
}

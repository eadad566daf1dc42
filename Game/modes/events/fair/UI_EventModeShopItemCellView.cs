/*
 * Draws one offer of the stall's scroll list and passes it to the purchase dialog on a click. Show
 * keeps the entry in a field because onClick receives no argument, so Show has to run before the
 * button can be used.
 */
namespace Plumefrolic;

/// <summary>A product on the fair's stall. It is grey if the player can't afford it, and has a tick if it is sold out.</summary>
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

    protected override void Show(CCashShopItemData entry)
    {
        offer = entry;
        Object.Name = $"Goods{entry.m_itemID}";
        UIUtil.ShowPicture(entry.m_itemImgDesc, itemIcon);
        UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, entry.m_needId, cashTypeImage);
        itemTitle.text = entry.GetTitle();
        itemPrice.text = $"{entry.m_itemCost}";
        CUtil.SetMiniTooltipLauncher(m_ToolTip, entry.m_rewardType, entry.m_rewardTypeID);
        itemDesc.text = Shop.GetLimitText(entry);
        // Only exactly 0 remaining purchases count as sold out, and then the tick replaces the
        // button. Otherwise the button stays visible and reacts only if the tokens cover the
        // price.
        m_AllTaken.Active = Shop.GetRemainingPurchases(entry) == 0;
        m_buyBtn.Object.Active = !m_AllTaken.Active;
        m_buyBtn.Interactable = EventModeManager.GetEventModeCash(entry.m_needId) >= entry.m_itemCost;
    }

    public void onClick() => UIWindowManager.Instance?.AskToBuy(offer);
}

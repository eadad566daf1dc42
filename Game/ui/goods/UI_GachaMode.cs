namespace Plumefrolic;

/// <summary>The shop: gear, clothes and help for rounds, all for gold.</summary>
public sealed class UI_GachaMode : UIMenuBase
{
    public UIGoodsShelf m_Shelf;
    public Q4Text m_Price;
    public Q4Button m_Buy;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Shelf.Open(ForSale, ShowButtons);
    }

    static IEnumerable<ShelfItem> ForSale(eCHAR_TYPE golfer, ITEM_TYPE kind) => kind == ITEM_TYPE.CLOTHES
        ? ItemManager.Instance.GetCostumeItemByType(golfer).Values.SelectMany(part => part).Where(item => item.buyCan)
            .OrderBy(item => item.table_idx)
            .Select(item => Offer(item, item.buyCostumeCost))
        : CCashShop.Instance.GetShopItems(kind == ITEM_TYPE.USE ? eITEM_TAB.ETC_SPEND : eITEM_TAB.SPECIAL_SHOP_1)
            .Select(offer => (Item: ItemManager.Instance.GetItem(offer.m_rewardTypeID), offer.m_itemCost))
            .Where(offer => kind == ITEM_TYPE.USE || offer.Item.type == kind).Select(offer => Offer(offer.Item, (int)offer.m_itemCost));

    static ShelfItem Offer(ItemData item, int price) =>
        new(item, item.gearInfo.GetStats(), InventoryManager.Instance.GetHaveItemToScriptIdx(item.table_idx).FirstOrDefault(), price);

    /// <summary>Only clothes are bought once.</summary>
    void ShowButtons()
    {
        m_Price.text = CUtil.GetMoneyCommaString(m_Shelf.Chosen?.Price ?? 0);
        m_Buy.Interactable = m_Shelf.Chosen is { } chosen && (!chosen.Item.IsCostume() || chosen.Owned is null);
    }

    public void OnClickBuy()
    {
        if (m_Shelf.Chosen is not { } chosen) return;
        if (!CAccountLevelData.Instance.IsBuyCost(eITEM_TYPE.GOLD, (uint)chosen.Price, out _))
        {
            UIWindowManager.Instance?.ShowInstancePopup("NERR_NOT_ENOUGH_GOLD");
            return;
        }
        if (chosen.Item.IsCostume())
        {
            UIUtil.AskOnce(m_Buy, eSERVER_GAME_REQ.GAME_REQ_COSTUME_BUY, ShowButtons);
            CNetwork.Instance.GAME_REQ_COSTUME_BUY([chosen.Item.table_idx]);
        }
        else if (CCashShop.Instance.GetShopItemFromRewardTableId(chosen.Item.table_idx) is { } offer)
        {
            UIUtil.AskOnce(m_Buy, eSERVER_GAME_REQ.GAME_REQ_SHOP_BUY, ShowButtons);
            CNetwork.Instance.GAME_REQ_SHOP_BUY(offer, 1);
        }
    }
}

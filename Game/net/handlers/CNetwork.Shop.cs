/*
 * Sends a purchase and books its answer: the buying limit, the goods, and then the money that is
 * left.
 */
namespace Plumefrolic;

/// <content>Purchases.</content>
public sealed partial class CNetwork
{
    public void GAME_REQ_SHOP_BUY(CCashShopItemData offer, ushort amount) => Send(new sGAME_REQ_SHOP_BUY
    {
        shopPage = (byte)offer.m_itemPage, shopCategory = (byte)offer.m_itemCategory, shopSlotId = offer.m_slotID, amount = amount,
    });

    /// <summary>What is left of the money includes what the purchase brought of it.</summary>
    void OnGameAnsShopBuy(sGAME_ANS_SHOP_BUY msg)
    {
        if (!Accept(msg)) return;
        CCashShop.Instance.SetBuyLimit(msg.shopBuyLimitInfo);
        foreach (List<ITEM_INFO> rewards in msg.rewardItem) ItemManager.Instance.setServerRewardInfo(rewards);
        // The rest is a total and not a difference, so it is set and not subtracted. This has to
        // follow the rewards: a total that already includes them would otherwise be raised again.
        // Tickets are counted in the inventory, all other means of payment in the purse.
        if (msg.payMoneyType == eITEM_TYPE.TICKET)
            Inventory.SetCount(InventoryManager.GetServerIndex(msg.paymentUniqueId, ITEM_TYPE.TICKET), msg.remainMoney);
        else Purse.SetMoney(msg.payMoneyType, (uint)msg.remainMoney);
        // This one is a gain, so it is added.
        Purse.AddMoney(eITEM_TYPE.MILEAGE, (uint)msg.gainMileage);
        Inventory.OnChanged?.Invoke();
        if (msg.shopPage == (byte)eSHOP_PAGE.COSTUME) UIWindowManager.Instance?.ShowRewardPopup([.. msg.rewardItem.SelectMany(static box => box)]);
    }
}

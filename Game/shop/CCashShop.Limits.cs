namespace Plumefrolic;

/// <content>What the player has had enough of, for now.</content>
public sealed partial class CCashShop
{
    readonly Dictionary<int, SHOP_BUY_LIMIT_INFO> bought = [];

    public CCashShopItemData? GetItem(int id) => offers.Find(offer => offer.m_itemID == id);

    public void SetBuyLimit(SHOP_BUY_LIMIT_INFO limit)
    {
        if (limit.limitGroup != 0) bought[limit.limitGroup] = limit;
    }

    /// <summary>How many of an offer count in its present period.</summary>
    public int GetBuyCount(CCashShopItemData offer) => bought.TryGetValue(offer.m_limit_id, out SHOP_BUY_LIMIT_INFO? limit)
        && (offer.m_timeResetId == 0 || TimeManager.SetTime(limit.buyDate) >= TimeManager.Instance.GetResetStartTime((ushort)offer.m_timeResetId))
        ? limit.buyCount : 0;

    /// <summary>How many more the player may buy.</summary>
    public int GetLeft(CCashShopItemData offer) => offer.m_accountLimit > 0 ? Math.Max(offer.m_accountLimit - GetBuyCount(offer), 0) : int.MaxValue;
}

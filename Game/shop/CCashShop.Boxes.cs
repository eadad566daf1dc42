namespace Plumefrolic;

/// <content>The boxes that are in the shops today.</content>
public sealed partial class CCashShop
{
    /// <summary>
    /// The offer that currently takes the place of a box. Event boxes and welcome offers come first, then offers for which the player has
    /// tickets, then the cheapest one, such as the free daily box or the half-price first purchase.
    /// </summary>
    public CCashShopItemData GetBoxOffer(CCashShopItemData usual) => GetShopItems(usual.m_itemTab)
        .Where(other => other.m_sortIndex == usual.m_sortIndex && CheckDate(other) && GetRemainingPurchases(other) > 0)
        .OrderByDescending(static other => other.m_itemCategory is eSHOP_CATEGORY.EVENT or eSHOP_CATEGORY.BOX_TUTO)
        .ThenByDescending(TakesTickets).ThenBy(static other => other.m_itemCost).FirstOrDefault() ?? usual;

    /// <summary>The same for a purchase that should earn a stamp: free boxes and first purchases earn none.</summary>
    public CCashShopItemData GetStampOffer(CCashShopItemData usual) =>
        GetBoxOffer(usual) is var offer && offer.m_limit_id == usual.m_limit_id ? offer : usual;

    bool TakesTickets(CCashShopItemData offer) => GetTicketData(offer.m_ticketScriptId) is { IsAffordable: true };
}

namespace Plumefrolic;

/// <content>The boxes that are in the shops today.</content>
public sealed partial class CCashShop
{
    /// <summary>
    /// The offer that currently takes the place of a box. Event boxes and welcome offers come first, then offers for which the player has
    /// tickets, then the cheapest one, such as the free daily box or the half-price first purchase.
    /// </summary>
    public CCashShopItemData GetBoxOffer(CCashShopItemData usualOffer) => GetShopItems(usualOffer.m_itemTab)
        .Where(other => other.m_sortIndex == usualOffer.m_sortIndex && CheckDate(other) && GetRemainingPurchases(other) > 0)
        .OrderByDescending(static other => other.m_itemCategory is eSHOP_CATEGORY.EVENT or eSHOP_CATEGORY.BOX_TUTO)
        .ThenByDescending(HasTicketsFor).ThenBy(static other => other.m_itemCost).FirstOrDefault() ?? usualOffer;

    /// <summary>The same for a purchase that should earn a stamp: free boxes and first purchases earn none.</summary>
    public CCashShopItemData GetStampOffer(CCashShopItemData usualOffer) =>
        GetBoxOffer(usualOffer) is var offer && offer.m_limit_id == usualOffer.m_limit_id ? offer : usualOffer;

    bool HasTicketsFor(CCashShopItemData offer) => GetTicketData(offer.m_ticketScriptId) is { IsAffordable: true };
}

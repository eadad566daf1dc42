namespace Plumefrolic;

/// <content>Which boxes stand in the shops today.</content>
public sealed partial class CCashShop
{
    /// <summary>
    /// What stands in the place of a box now: on some days one that holds more of one line; for newcomers a welcome; else one that takes
    /// the player's tickets; else a free one if there is one a day, and eleven for half if they are the player's first.
    /// </summary>
    public CCashShopItemData GetBoxOffer(CCashShopItemData usual) => GetShopItems(usual.m_itemTab)
        .Where(other => other.m_sortIndex == usual.m_sortIndex && CheckDate(other) && GetLeft(other) > 0)
        .OrderByDescending(static other => other.m_itemCategory is eSHOP_CATEGORY.EVENT or eSHOP_CATEGORY.BOX_TUTO)
        .ThenByDescending(TakesTickets).ThenBy(static other => other.m_itemCost).FirstOrDefault() ?? usual;

    /// <summary>The same for somebody who wants the stamp of a purchase: free and first boxes leave none.</summary>
    public CCashShopItemData GetStampOffer(CCashShopItemData usual) =>
        GetBoxOffer(usual) is var offer && offer.m_limit_id == usual.m_limit_id ? offer : usual;

    bool TakesTickets(CCashShopItemData offer) => GetTicketData(offer.m_ticketScriptId) is { IsThere: true };
}

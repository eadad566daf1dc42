namespace Plumefrolic;

/// <content>Which boxes stand in the shops today.</content>
public sealed partial class CCashShop
{
    /// <summary>
    /// What stands in the place of a box now: on some days one that holds more of one line; for newcomers a welcome; else one that takes the
    /// player's tickets; else a free one if there is one a day, and eleven for half if they are the player's first.
    /// </summary>
    public CCashShopItemData GetBoxOffer(CCashShopItemData usual) => GetShopItems(usual.m_itemTab)
        .Where(other => other.m_sortIndex == usual.m_sortIndex && CheckDate(other) && GetLeft(other) > 0)
        .OrderByDescending(static other => other.m_itemCategory is eSHOP_CATEGORY.EVENT or eSHOP_CATEGORY.BOX_TUTO)
        .ThenByDescending(other => GetTicketData(other.m_ticketScriptId) is { IsThere: true }).ThenBy(static other => other.m_itemCost)
        .FirstOrDefault() ?? usual;
}

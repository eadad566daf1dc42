namespace Plumefrolic;

/// <content>Which boxes stand in the shops today.</content>
public sealed partial class CCashShop
{
    /// <summary>
    /// What stands in the place of a box now: on some days one that holds more of one line; a free one if there is one a day, and eleven for
    /// half if they are the player's first.
    /// </summary>
    public CCashShopItemData GetBoxOffer(CCashShopItemData usual) => GetShopItems(usual.m_itemTab)
        .Where(other => other.m_rewardCount == usual.m_rewardCount && (other.m_rewardTypeID == usual.m_rewardTypeID || other.m_itemCategory == eSHOP_CATEGORY.EVENT)
            && CheckDate(other) && GetLeft(other) > 0)
        .OrderByDescending(static other => other.m_itemCategory == eSHOP_CATEGORY.EVENT).ThenBy(static other => other.m_itemCost).FirstOrDefault() ?? usual;
}

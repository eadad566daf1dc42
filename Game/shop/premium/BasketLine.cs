namespace Plumefrolic;

/// <summary>Something in the basket, and how many of it.</summary>
public readonly record struct BasketLine(CCashShopItemData Offer, int Amount)
{
    public long Cost => (long)Offer.m_itemCost * Amount;
}

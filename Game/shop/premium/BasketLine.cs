namespace Plumefrolic;

/// <summary>An offer in the basket, with its amount.</summary>
public readonly record struct BasketLine(CCashShopItemData Offer, int Amount)
{
    public long Cost => (long)Offer.m_itemCost * Amount;
}

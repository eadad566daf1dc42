/*
 * Fills a list cell from one offer: Show compares the player's stamps with the price and remembers
 * the offer, which OnClickItem then passes on to the purchase question.
 */
namespace Plumefrolic;

/// <summary>An offer for stamps, with the number of stamps that the player has and needs.</summary>
public sealed class UI_PremiumMileageItem : InfinityCell<CCashShopItemData>
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Slider m_Gauge;
    public Q4Text m_Count;
    public Q4Button m_Take;

    CCashShopItemData offer;

    protected override void Show(CCashShopItemData entry)
    {
        offer = entry;
        (long owned, long cost) = (entry.GetOwnedMoney(), (long)entry.m_itemCost);
        UIUtil.ShowPicture(entry.m_itemImgDesc, m_Icon);
        m_Name.text = entry.GetTitle();
        // The cast avoids an integer division: 30 of 120 stamps give 0.25. A surplus is capped at
        // 1.
        m_Gauge.SetQuietly(Math.Min(1f, owned / (float)cost));
        m_Count.text = $"{Math.Min(owned, cost):N0} / {cost:N0}";
        m_Take.Interactable = owned >= cost;
    }

    public void OnClickItem() => Windows.AskToBuy(offer);
}

/*
 * Shows the goods next to the player's gems and the total of the shared PremiumBasket. Entry and
 * refresh both go through Show, which reads these values anew, so the window keeps no copy of the
 * basket that could go stale.
 */
namespace Plumefrolic;

/// <summary>All offers for gems. Clicking one puts it into the basket.</summary>
public sealed class UI_PremiumShop : UIPopupBase
{
    public InfinityScrollView m_List;
    public Q4Text m_Owned;
    public Q4Button m_Basket;
    public Q4Text m_Cost;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        // Must come before Show, which reads the cost from the basket.
        PremiumBasket.Instance.RemoveUnavailable();
        Show(resetPosition: true);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show(resetPosition: false);
    }

    void Show(bool resetPosition)
    {
        m_List.Show(PremiumBasket.Goods, resetPosition: resetPosition);
        m_Owned.text = CUtil.GetMoneyCommaString(Account.GetMoneyByType(eITEM_TYPE.CASH, 0));
        m_Cost.text = CUtil.GetMoneyCommaString(PremiumBasket.Instance.Cost);
        // A total of 0, as for an empty basket, disables the button.
        m_Basket.Interactable = PremiumBasket.Instance.Cost > 0;
    }

    public void OnClickStamps() => Windows.ShowPremiumMileagProgressPopup();

    public void OnClickBasket() => Windows.ShowPremiumBasketPopup(this);
}

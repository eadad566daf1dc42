/*
 * Fills the stamp total and the offer list through one method, Show, which runs on entry and again
 * on each refresh. The offers are filtered anew each time, so one that fails its date check or has
 * no purchases left drops out at the next refresh.
 */
namespace Plumefrolic;

/// <summary>All offers for the shop's stamps, with the player's progress to each.</summary>
public sealed class UI_PremiumMileagePopup : UIPopupBase
{
    public Q4Text m_Stamps;
    public InfinityScrollView m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Show(resetPosition: true);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show(resetPosition: false);
    }

    void Show(bool resetPosition)
    {
        m_Stamps.text = CUtil.GetMoneyCommaString(Account.GetMoneyByType(eITEM_TYPE.MILEAGE, 0));
        m_List.Show(
            [.. Shop.GetShopItems(eITEM_TAB.MILEAGE_SHOP)
                .Where(static offer => Shop.CheckDate(offer) && Shop.GetRemainingPurchases(offer) > 0)],
            resetPosition: resetPosition);
    }
}

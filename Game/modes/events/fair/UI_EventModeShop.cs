/*
 * Fills the stall popup with the fair's goods and the player's token counts, and adds the
 * extension methods with which the fair's menus open the stall and the narration. Show does the
 * filling for both OnEnter and RefreshRender; only OnEnter resets the scroll position and checks
 * for a tutorial.
 */
namespace Plumefrolic;

/// <summary>The fair's stall: tokens for goods.</summary>
public sealed class UI_EventModeShop : UIPopupBase
{
    /// <summary>The fair whose stall players see first, and where it is explained.</summary>
    const int TutorialFairId = 100;

    public InfinityScrollView m_ScrollView;
    public Q4Text m_shopText;
    public Q4Text m_ticketCountText;
    public Image m_imgSaleMoneyType;
    public Q4Text m_cash2;
    public Image m_imgSaleMoneyType2;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_shopText.TextKey = Fairs.GetCurrentSkinID()?.shop_text ?? "FAIR_SHOP";
        Show(resetPosition: true);
        if (Fairs.CurrentTable?.group_id == TutorialFairId)
            Quests.CheckTutorialStartType(
                IsPossiblePurchase() ? eStartTutorialType.MIDDLE_AGES_SHOP_TIP : eStartTutorialType.CAT_GRACE_SHOP_TIP, openedPopup: this);
    }

    /// <summary>
    /// Each offer is compared with the balance of its own token, m_needId. One affordable offer is
    /// enough, and an exact match counts: 5 tokens cover a price of 5. An empty stall gives false,
    /// which leads OnEnter to the CAT_GRACE_SHOP_TIP tutorial.
    /// </summary>
    static bool IsPossiblePurchase() =>
        Fairs.GetGoods().Any(static offer => EventModeManager.GetEventModeCash(offer.m_needId) >= offer.m_itemCost);

    void Show(bool resetPosition)
    {
        m_ScrollView.Show(Fairs.GetGoods(), resetPosition: resetPosition);
        FairTexts.ShowTokens(m_imgSaleMoneyType, m_ticketCountText, m_imgSaleMoneyType2, m_cash2);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show(resetPosition: false);
    }
}

public static class FairWindows
{
    public static UIPopupBase? ShowEventModeShop(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_Event_Exchange");

    public static UIPopupBase? ShowNarrationShop(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UINarration");
}

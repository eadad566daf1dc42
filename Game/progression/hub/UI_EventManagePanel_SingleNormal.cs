/*
 * Fills the panel for one offer and then renews only its remaining time on each tick. A package
 * with daily rewards shows rows of days, and another shows its list of items. Purchases and odds
 * are passed on to other windows, using the offer and the box that SetInfo stored.
 */
namespace Plumefrolic;

/// <summary>A single large package with everything in it.</summary>
public sealed class UI_EventManagePanel_SingleNormal : Component
{
    public Image m_Art;
    public Q4Text titleText;
    public Q4Text descriptionText;
    public SceneObject m_Period;
    public Q4Text periodText;

    /// <summary>The first item is the template.</summary>
    public SceneObject listRootItemPanelObject;

    /// <summary>Replaces the list for a package that pays daily.</summary>
    public SceneObject m_Days;
    public SceneObject m_Odds;
    public Q4Text buyCountGroup;
    public Q4Button m_BuyButton;
    public Image m_Money;
    public Q4Text m_Price;
    public SceneObject m_OldPrice;
    public Q4Text m_OldPriceText;

    CCashShopItemData offer;
    SecondTicker ticker;

    /// <summary>The box whose odds can be shown; 0 if the package contains none.</summary>
    int luckyBox;

    public void SetInfo(CCashShopItemData item)
    {
        // Stored first, because ShowTime below reads the field and not the parameter.
        offer = item;
        UIUtil.ShowPicture(item.m_itemImgDesc, m_Art);
        (titleText.TextKey, descriptionText.TextKey) = (item.m_itemTitle, item.m_itemDesc);
        ShowTime();
        // A package without daily rewards may give null here, which becomes an empty list and so
        // selects the item list.
        List<CPeriodPackageShopData> days = [.. CPackageShop.Instance.GetPeriodPackageReward(item.m_rewardTypeID) ?? []];
        (m_Days.Active, listRootItemPanelObject.Active) = (days.Count > 0, days.Count == 0);
        List<UI_EventManageDayReward> rows = UIUtil.ResizeChildren<UI_EventManageDayReward>(m_Days.Transform, days.Count);
        for (int i = 0; i < days.Count; i++) rows[i].SetInfo(days[i]);
        // Runs for daily packages too, although their list is hidden, because its result also
        // decides whether the odds are offered.
        luckyBox = PackageIcons.Show(listRootItemPanelObject, item);
        m_Odds.Active = luckyBox != 0;
        // A waiting time takes precedence, and the purchase limit appears only when there is none.
        buyCountGroup.text = Shop.GetWaitText(item) is { Length: > 0 } waitText ? waitText
            : Shop.GetLimitText(item);
        m_BuyButton.Interactable = Shop.GetRemainingPurchases(item) > 0;
        UIUtil.ShowItemIcon(item.m_needType, item.m_needId, m_Money);
        m_Price.text = CUtil.GetMoneyCommaString((long)item.m_itemCost);
        m_OldPrice.Active = item.DiscountPercent > 0;
        m_OldPriceText.text = CUtil.GetMoneyCommaString((long)item.m_originalCost);
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowTime();
    }

    void ShowTime()
    {
        periodText.text = Shop.GetRemainTimeString(offer);
        // An offer without a time text hides the whole period area, not just its text.
        m_Period.Active = periodText.text != "";
    }

    public void OnPercentageInfo() => UIWindowManager.Instance?.ShowOdds(luckyBox);

    public void OnClickItem() => UIWindowManager.Instance?.AskToBuy(offer);
}

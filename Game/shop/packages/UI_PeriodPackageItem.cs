namespace Plumefrolic;

/// <summary>A package that pays every day, with its total contents, and its price or the remaining time.</summary>
public sealed class UI_PeriodPackageItem : Component
{
    public Q4Text m_localItemName;
    public Q4Text m_DescText;

    /// <summary>The daily items. The first one is the template.</summary>
    public SceneObject m_Things;
    public Q4Button m_BuyButton;
    public Image m_ImgBuyingMeasure;
    public Q4Text m_textBuyCost;

    /// <summary>Replaces the price while another package pays.</summary>
    public SceneObject m_CanNotBuy;

    /// <summary>How long it still pays, or until it can be bought again.</summary>
    public SceneObject m_RemainTime;
    public Q4Text m_RemainTimeText;

    CCashShopItemData curData;

    public bool IsPaying => PaidPackages.Instance.IsPaying(curData.m_rewardTypeID);

    public void SetUI(CCashShopItemData package)
    {
        curData = package;
        Object.Name = $"Period{package.m_itemID}";
        (m_localItemName.TextKey, m_DescText.TextKey) = (package.m_itemTitle, package.m_itemDesc);
        PackageIcons.Show(m_Things, package);
        UIUtil.ShowItemIcon(package.m_needType, package.m_needId, m_ImgBuyingMeasure);
        m_textBuyCost.text = CUtil.GetMoneyCommaString((long)package.m_itemCost);
    }

    /// <param name="isAnyPaying">Whether this package or another one pays.</param>
    public void SyncDataWithUI(bool isAnyPaying)
    {
        m_RemainTimeText.text = Shop.GetWaitText(curData);
        bool isWaiting = m_RemainTimeText.text != "";
        (m_BuyButton.Object.Active, m_RemainTime.Active, m_CanNotBuy.Active) = (!isWaiting && !isAnyPaying, isWaiting, !isWaiting
            && isAnyPaying);
    }

    public void OnClickItem() => Windows.AskForPackage(curData, beforePurchase: null);
}

namespace Plumefrolic;

/// <summary>Packages that pay every day, some for longer than others. While one of them pays, no other can be bought.</summary>
public sealed class UI_PackagePeriod : UIPopupBase
{
    public Image m_shopIcon;
    public Q4Text m_localItemName;
    public Q4Text m_DescText;

    /// <summary>The first package is the template.</summary>
    public UIRect m_Packages;

    List<UI_PeriodPackageItem> uiItemList = [];
    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        CCashShopItemData curData = metadata!.Get<CCashShopItemData>("cashShopItemData")!, shelfOffer = curData.ShelfVersion;
        UIUtil.ShowPicture(shelfOffer.m_itemImgDesc, m_shopIcon);
        (m_localItemName.TextKey, m_DescText.TextKey) = (shelfOffer.m_itemTitle, shelfOffer.m_itemDesc);
        List<CCashShopItemData> packages = Shop.GetItemsByGroupId(curData);
        uiItemList = UIUtil.ResizeChildren<UI_PeriodPackageItem>(m_Packages, packages.Count);
        for (int i = 0; i < packages.Count; i++) uiItemList[i].SetUI(packages[i]);
        RefreshItem();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        RefreshItem();
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) RefreshItem();
    }

    void RefreshItem()
    {
        bool isAnyPaying = uiItemList.Exists(static item => item.IsPaying);
        foreach (UI_PeriodPackageItem item in uiItemList) item.SyncDataWithUI(isAnyPaying);
    }
}

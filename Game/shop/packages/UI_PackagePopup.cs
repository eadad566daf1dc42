namespace Plumefrolic;

/// <summary>A package: what is in it, what it saves, and until when. Some pay every day, some at each grade of the match.</summary>
public sealed class UI_PackagePopup : UIPopupBase
{
    public Image m_shopIcon;
    public Q4Text m_localItemName;
    public Q4Text m_DescText;
    public SceneObject m_saleInfoObj;
    public Q4Text m_saleInfoText;
    public SceneObject m_TimeRow;
    public Q4Text m_TimeText;
    public Q4Text m_optionalText_1;

    /// <summary>What is in it.</summary>
    public UIRect m_Things;

    /// <summary>What each grade brings.</summary>
    public UIRect m_Grades;
    public SceneObject m_Odds;
    public Q4Button m_BuyButton;
    public Image m_ImgBuyingMeasure;
    public Q4Text m_textBuyCost;
    public SceneObject m_OldPrice;
    public Q4Text m_OldPriceText;

    CCashShopItemData curData;
    SecondHand clock;

    static PaidPackages Paid => PaidPackages.Instance;

    static CPackageShop Packages => CPackageShop.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        curData = metadata!.Get<CCashShopItemData>("cashShopItemData")!;
        UIUtil.ShowPicture(curData.m_itemImgDesc, m_shopIcon);
        (m_localItemName.TextKey, m_DescText.TextKey) = (curData.m_itemTitle, curData.m_itemDesc);
        m_saleInfoObj.Active = m_OldPrice.Active = curData.Saving > 0;
        (m_saleInfoText.text, m_OldPriceText.text) = ($"-{curData.Saving}%", CUtil.GetMoneyCommaString((long)curData.m_originalCost));
        ShowThings();
        Refresh();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh();
    }

    void ShowThings()
    {
        IReadOnlyList<CGradeUpPackageShopData> grades = Packages.GetGradeUpPackageRewardByRewardId(curData.m_rewardTypeID);
        (m_Grades.Object.Active, m_Things.Object.Active) = (grades.Count > 0, grades.Count == 0);
        PackageThings.Show(m_Things.Object, curData);
        List<UI_GradePackageItem> rows = UIUtil.ResizeChildren<UI_GradePackageItem>(m_Grades, grades.Count);
        for (int i = 0; i < grades.Count; i++) rows[i].SetUI(grades[i]);
        m_Odds.Active = Packages.GetThings(curData).Exists(static thing => thing.Type == eITEM_TYPE.LUCKYBOX);
    }

    void Refresh()
    {
        m_optionalText_1.text = CCashShop.Instance.GetLimitText(curData);
        m_BuyButton.Object.Active = Paid.GetGradeUpPackageInfo(curData.m_rewardTypeID) is null;
        UIUtil.ShowItemIcon(curData.m_needType, curData.m_needId, m_ImgBuyingMeasure);
        m_textBuyCost.text = CUtil.GetMoneyCommaString((long)curData.m_itemCost);
        ShowTime();
        foreach (UI_GradePackageItem row in m_Grades.Object.GetAllBelow<UI_GradePackageItem>()) row.RefreshState();
    }

    protected override void OnFrame()
    {
        if (curData is null || !clock.Ticks()) return; // the picture behind it is still being taken
        if (CCashShop.Instance.CheckDate(curData))
        {
            ShowTime();
            return;
        }
        UIWindowManager.Instance?.GetPopup<UI_NeedMoney>()?.OnClose(); // nobody fetches money for what is over
        OnClose();
    }

    void ShowTime()
    {
        m_TimeText.text = CCashShop.Instance.GetWaitText(curData) is { Length: > 0 } wait
            ? wait : CCashShop.Instance.GetRemainTimeString(curData);
        m_TimeRow.Active = m_TimeText.text != "";
        m_BuyButton.Interactable = CCashShop.Instance.GetLeft(curData) > 0;
    }

    public void OnPercentageInfo() => UIWindowManager.Instance?.ShowOdds(
        Packages.GetThings(curData).Find(static thing => thing.Type == eITEM_TYPE.LUCKYBOX).Id);

    /// <summary>Gems for what comes only so often are asked for once more.</summary>
    bool AsksAgain => curData.m_needType == eITEM_TYPE.CASH
        && (curData is { m_accountLimit: > 0 } or { m_buyHourLimit: > 0 } || curData.m_rewardType == eITEM_TYPE.GRADEUP);

    public void OnClickItem()
    {
        if (!(AsksAgain ? curData.IsAffordable() : curData.GetOwnedMoney() >= curData.m_itemCost))
            UIWindowManager.Instance?.ShowNeedMoney(curData);
        else if (Bag.IsFullWarningByItemIDX(curData.m_rewardTypeID, curData.m_rewardType)) return;
        else if (AsksAgain) UIWindowManager.Instance?.ShowGachaBuyConfirm(curData, CloseAfterBuying);
        else
        {
            CloseAfterBuying();
            curData.Buy(1);
        }
    }

    /// <summary>What is paid at each grade is taken here, so only such a package stays open.</summary>
    void CloseAfterBuying()
    {
        if (curData.m_rewardType != eITEM_TYPE.GRADEUP) OnClose();
    }
}

static class PackageWindows
{
    public static UIPopupBase? ShowPackageBuy(this UIWindowManager windows, CCashShopItemData offer) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupPackage", new Metadata { { "cashShopItemData", offer } });
}

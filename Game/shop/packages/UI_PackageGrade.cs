namespace Plumefrolic;

/// <summary>
/// A package that pays for each grade in ranked matches. Its rewards are taken here, so the window stays open after the purchase.
/// </summary>
public sealed class UI_PackageGrade : UI_PackagePopup
{
    /// <summary>The rewards for the grades.</summary>
    public UIRect m_Grades;

    List<UI_GradePackageItem> uiItemList = [];

    public override void OnEnter(Metadata? metadata)
    {
        IReadOnlyList<CGradeUpPackageShopData> grades =
            CPackageShop.Instance.GetGradeUpPackageRewardByRewardId(GetOffer(metadata!).m_rewardTypeID);
        uiItemList = UIUtil.ResizeChildren<UI_GradePackageItem>(m_Grades, grades.Count);
        for (int i = 0; i < grades.Count; i++) uiItemList[i].SetUI(grades[i]);
        base.OnEnter(metadata);
    }

    protected override void Refresh()
    {
        base.Refresh();
        m_BuyButton.Object.Active = PaidPackages.Instance.GetGradeUpPackageInfo(curData.m_rewardTypeID) is null;
        foreach (UI_GradePackageItem row in uiItemList) row.RefreshState();
    }

    protected override void CloseAfterBuying() { }
}

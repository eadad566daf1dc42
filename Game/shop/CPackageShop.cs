namespace Plumefrolic;

/// <summary>The contents of the shop's packages, and the choices in boxes.</summary>
public sealed class CPackageShop : Singleton<CPackageShop>
{
    readonly Dictionary<int, List<CPackageShopData>> m_packageTypeItemDic = [];
    readonly Dictionary<int, List<SelectPackageData>> m_selectPackageDataContainer = [];
    readonly Dictionary<int, List<CPeriodPackageShopData>> m_packagePeriodDic = [];
    readonly Dictionary<int, List<CGradeUpPackageShopData>> gradeUps = [];
    readonly Dictionary<int, List<CPackageShopPopupUIData>> m_popupUiDic = [];

    protected override void OnInstance()
    {
        foreach (CPackageShopData item in BinaryParser.StartLoadData<CPackageShopData>("PACKAGE_TABLE_data"))
            m_packageTypeItemDic.GetOrAddList(item.m_bagID).Add(item);
        foreach (SelectPackageData choice in BinaryParser.StartLoadData<SelectPackageData>("SELECT_PACKAGE_TABLE_data"))
            m_selectPackageDataContainer.GetOrAddList((int)choice.m_id).Add(choice);
        foreach (CPeriodPackageShopData day in BinaryParser.StartLoadData<CPeriodPackageShopData>("PACKAGE_PERIOD_TABLE_data"))
            m_packagePeriodDic.GetOrAddList(day.m_Id).Add(day);
        foreach (CGradeUpPackageShopData step in BinaryParser.StartLoadData<CGradeUpPackageShopData>("PACKAGE_GRADEUP_TABLE_data"))
            gradeUps.GetOrAddList(step.m_Id).Add(step);
        foreach (CPackageShopPopupUIData line in BinaryParser.StartLoadData<CPackageShopPopupUIData>("SHOP_POPUP_TABLE_data"))
            m_popupUiDic.GetOrAddList(line.m_itemID).Add(line);
    }

    /// <summary>The daily rewards of a package, or null if it has none.</summary>
    public List<CPeriodPackageShopData>? GetPeriodPackageReward(int packageId) => m_packagePeriodDic.GetValueOrDefault(packageId);

    /// <summary>The rewards of a package for reaching grades, in their order.</summary>
    public IReadOnlyList<CGradeUpPackageShopData> GetGradeUpPackageRewardByRewardId(int packageId) =>
        gradeUps.GetValueOrDefault(packageId) ?? [];

    /// <summary>The contents of a package, or null if there is no such package.</summary>
    public List<CPackageShopData>? GetItemsById(int shopId) => m_packageTypeItemDic.GetValueOrDefault(shopId);

    /// <summary>The items that a package offers to choose from, or null if there is no such package.</summary>
    public List<SelectPackageData>? GetSelectPackageItemsById(int shopId) => m_selectPackageDataContainer.GetValueOrDefault(shopId);

    /// <summary>The texts in a package's window for each of its items, in their order.</summary>
    public IReadOnlyList<CPackageShopPopupUIData> GetRewardItemsByShopId(int packageId) => m_popupUiDic.GetValueOrDefault(packageId) ?? [];

    /// <summary>Everything that a package brings, at once or daily.</summary>
    public List<(eITEM_TYPE Type, int Id, int Count)> GetContents(CCashShopItemData package) => package.m_rewardType == eITEM_TYPE.PERIOD
        ? [.. (GetPeriodPackageReward(package.m_rewardTypeID) ?? [])
            .Select(static day => (day.m_rewardType, day.m_itemId, day.m_rewardCount))]
        : [.. (GetItemsById(package.m_rewardTypeID) ?? [])
            .Select(static item => (item.m_rewardType, item.m_rewardItemID, item.m_itemCount))];
}

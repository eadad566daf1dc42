namespace Plumefrolic;

/// <summary>A department of the shop, with one or several shelves.</summary>
public class UI_GachaItemPanel : Component, IRefreshable
{
    /// <summary>The longest time between two updates of the shelf, in seconds.</summary>
    const float RefreshInterval = 60f;

    /// <summary>The names of the shelves, in the order of their tabs.</summary>
    public string m_Shelves = "";

    /// <summary>Without tabs, all shelves are shown together.</summary>
    [Optional] public UITabs? m_ShelfTabs;

    /// <summary>The type of items to show; NONE for all.</summary>
    public eITEM_TYPE m_Kind;

    public InfinityScrollView m_List;
    public SceneObject m_Empty;

    /// <summary>Seconds until the next update of the shelf.</summary>
    float refreshTimer;

    List<eITEM_TAB> TabArray => field ??= pv.XMLUtil.StringToEnums<eITEM_TAB>(m_Shelves);

    public eITEM_TAB Selected => TabArray[m_ShelfTabs?.Current ?? 0];

    protected override void OnEnabled() => Show(resetPosition: true);

    public void Refresh() => Show(resetPosition: false);

    /// <summary>Updates the shelf, because offers come and go while the player is looking.</summary>
    protected override void OnFrame()
    {
        if ((refreshTimer -= Clock.RealDelta) > 0f) return;
        refreshTimer = RefreshInterval;
        Changes.Mark(); // so that no card changes while it is pressed
    }

    public void OnClickShelf(int _) => Show(resetPosition: true);

    public void ToggleSelected(eITEM_TAB shelf)
    {
        if (TabArray.IndexOf(shelf) is var tab && tab >= 0) m_ShelfTabs?.Current = tab;
        Show(resetPosition: true);
    }

    void Show(bool resetPosition)
    {
        m_ShelfTabs?.SetVisibleTabs(IsTabVisible);
        List<CCashShopItemData> offers = [.. (m_ShelfTabs is null ? TabArray.SelectMany(GetOffers) : GetOffers(Selected))
            .Where(offer => m_Kind == eITEM_TYPE.NONE || offer.m_rewardType == m_Kind)];
        m_List.ChildClear();
        foreach (CCashShopItemData offer in offers) m_List.AddChild(GetCardTemplate(offer), offer);
        m_List.ReLoadData(resetPosition);
        m_Empty.Active = offers.Count == 0;
        refreshTimer = offers.Select(static offer => (float)Shop.GetTimeToChange(offer).TotalSeconds)
            .Where(static seconds => seconds > 0f).Append(RefreshInterval).Min();
    }

    /// <summary>The template for an offer's card. Some shelves have a separate one for temporary effects.</summary>
    SceneObject GetCardTemplate(CCashShopItemData offer) =>
        m_List.m_CellTemplates is [_, var buffTemplate] && offer.m_rewardType == eITEM_TYPE.BUFF ? buffTemplate : m_List.m_CellTemplates[0];

    /// <summary>
    /// Whether a shelf is shown. An empty one stays and says that it is empty, except on the market. Shelves that the player's country
    /// doesn't allow are hidden.
    /// </summary>
    bool IsTabVisible(int tab) => !Shop.IsBannedCountry(TabArray[tab])
        && (!CCashShop.SpecialShelves.Contains(TabArray[tab]) || GetOffers(TabArray[tab]).Any());

    /// <summary>
    /// The offers on a shelf. One card represents a group: that of the package that still pays, if there is one.
    /// </summary>
    protected virtual IEnumerable<CCashShopItemData> GetOffers(eITEM_TAB shelf) =>
        Shop.GetShopItems(shelf).Where(IsVisible)
            .GroupBy(static offer => offer.m_groupID == 0 ? offer.m_itemID : offer.m_groupID)
            .Select(static group =>
                group.FirstOrDefault(static offer => PaidPackages.Instance.IsPaying(offer.m_rewardTypeID)) ?? group.First());

    /// <summary>Offers that were sold only once disappear when they are sold out; recurring ones stay, with a note.</summary>
    static bool IsVisible(CCashShopItemData offer)
    {
        CCashShop shop = CCashShop.Instance;
        if (!shop.CheckDate(offer) || shop.IsBannedCountry(offer.m_itemTab)) return false;
        if (offer.m_rewardType == eITEM_TYPE.GRADEUP) return !PaidPackages.Instance.HasPaidAll(offer.m_rewardTypeID);
        return offer is { m_timeResetId: > 0 } or { m_buyHourLimit: > 0 } || shop.GetRemainingPurchases(offer) > 0;
    }
}

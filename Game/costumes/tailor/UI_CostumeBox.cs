namespace Plumefrolic;

/// <summary>The tailor's box: what may be in it, what it costs, and the stamps that it leaves.</summary>
public sealed class UI_CostumeBox : Component
{
    const int Insiders = 8;

    public UI_GachaBoxButton[] m_buyBtns;
    public Q4Text m_GachaEventDescText;
    public SceneObject m_LeftTimeRow;
    public Q4Text m_GachaEventLeftTimeText;
    public UI_RewardItem[] m_Inside;
    public UI_GachaPointRewardInfo mGachaPointRewardInfo;

    List<CCashShopItemData> listItems;

    public Action<IReadOnlyList<ItemData>>? InsideWanted { get; set; }

    static CGacha Gacha => CGacha.Instance;

    int BoxId => listItems.Count > 0 ? listItems[0].m_rewardTypeID : 0;

    public void Init()
    {
        listItems = [.. CCashShop.Instance.GetShopItems(eITEM_TAB.BOX_COSTUME).Where(static offer => offer.m_itemCategory == eSHOP_CATEGORY.BOX_COSTUME)];
        List<ItemData> best = [.. GetAllLuckyBoxData(BoxId).OrderByDescending(static item => item.rank).ThenBy(static item => item.table_idx).Take(Insiders)];
        for (int i = 0; i < m_Inside.Length; i++)
        {
            m_Inside[i].Object.Active = i < best.Count;
            if (i < best.Count) m_Inside[i].SetReward(eITEM_TYPE.COSTUME, best[i].table_idx, 1);
        }
        Refresh();
    }

    protected override void OnEnabled() => InventoryManager.Instance.OnChanged += Refresh;

    protected override void OnDisabled() => InventoryManager.Instance.OnChanged -= Refresh;

    /// <summary>Tickets, stamps and days change; the box stays.</summary>
    void Refresh()
    {
        if (listItems is null) return;
        for (int i = 0; i < m_buyBtns.Length; i++) m_buyBtns[i].SetUIItemData(i < listItems.Count ? listItems[i] : null);
        CGachaEventData? now = Gacha.GetGachaEvent();
        m_GachaEventDescText.TextKey = now?.m_eventDesc ?? "";
        m_LeftTimeRow.Active = now is { isDefault: false };
        if (now is { isDefault: false }) m_GachaEventLeftTimeText.text = TimeManager.Instance.GetRemainTimeString(now.EndTime, eTIME_FORMAT.MODE_COMMON);
        mGachaPointRewardInfo.Init();
    }

    /// <summary>The clothes that a box may hold.</summary>
    public static List<ItemData> GetAllLuckyBoxData(int boxId) =>
        [.. CLuckyBag.Instance.GetChances(boxId).Where(static chance => chance.Content.m_rewardType == eITEM_TYPE.COSTUME)
            .Select(static chance => ItemManager.Instance.GetItem(chance.Content.m_rewardItemID)).Where(static item => item.IsCharacterCostume())];

    public void OnClickInside() => InsideWanted?.Invoke(GetAllLuckyBoxData(BoxId));

    public void OnPercentageInfo() => UIWindowManager.Instance?.ShowOdds(BoxId);
}

namespace Plumefrolic;

/// <summary>The tailor's boxes side by side: what may be in one, what it costs, and the stamps that it leaves.</summary>
public sealed class UI_CostumeBox : Component, IRefreshable
{
    public UI_GachaBoxButton[] m_buyBtns;

    /// <summary>Snaps from one box to the next.</summary>
    public HorizontalScrollSnap helperScroll;
    public UI_CrushGachaBox[] m_Boxes;
    public SceneObject m_LeftTimeRow;
    public Q4Text m_GachaEventLeftTimeText;
    public UI_RewardItem[] m_Inside;
    public UI_GachaPointRewardInfo mGachaPointRewardInfo;
    public SceneObject m_FirstRibbon;

    /// <summary>The offers for each box, alone and in larger numbers.</summary>
    List<List<CCashShopItemData>> boxes = [];
    int currentBoxIndex;
    SecondTicker ticker;

    public Action<IReadOnlyList<ItemData>>? ContentsRequested { get; set; }

    List<CCashShopItemData> listItems => currentBoxIndex < boxes.Count ? boxes[currentBoxIndex] : [];

    int BoxId => listItems is [var box, ..] ? box.m_rewardTypeID : 0;

    void IRefreshable.Refresh() => Init();

    public void Init()
    {
        boxes = [.. Shop.GetItemsByShopType(eITEM_TAB.BOX_COSTUME, eSHOP_CATEGORY.BOX_COSTUME)
            .GroupBy(static offer => offer.m_rewardTypeID).Select(static box => box.Select(Shop.GetBoxOffer).ToList())];
        bool isNew = false;
        for (int i = 0; i < m_Boxes.Length; i++)
        {
            isNew |= m_Boxes[i].Object.Active != i < boxes.Count;
            m_Boxes[i].Object.Active = i < boxes.Count;
            if (i < boxes.Count) m_Boxes[i].SetUI(boxes[i][0]);
        }
        if (isNew) helperScroll.Refresh();
        if (Gacha.GetGachaEvent() is { } currentEvent) m_Boxes[0].TextContents.TextKey = currentEvent.m_eventDesc;
        ShowBox();
        mGachaPointRewardInfo.Init();
    }

    public void ChangeBoxUI(int idx)
    {
        currentBoxIndex = idx;
        ShowBox();
    }

    void ShowBox()
    {
        for (int i = 0; i < m_buyBtns.Length; i++) m_buyBtns[i].SetUIItemData(i < listItems.Count ? listItems[i] : null);
        m_FirstRibbon.Active = listItems.Exists(static offer => offer is { m_accountLimit: 1, m_itemCost: > 0f });
        List<ItemData> bestItems = BoxOdds.GetBestItems(BoxId, m_Inside.Length);
        for (int i = 0; i < m_Inside.Length; i++)
        {
            m_Inside[i].Object.Active = i < bestItems.Count;
            if (i < bestItems.Count) m_Inside[i].SetReward(eITEM_TYPE.COSTUME, bestItems[i].table_idx, 1);
        }
        ShowTime();
    }

    void ShowTime()
    {
        m_GachaEventLeftTimeText.text = listItems.Count > 0 ? Shop.GetRemainTimeString(listItems[0]) : "";
        m_LeftTimeRow.Active = m_GachaEventLeftTimeText.text != "";
    }

    /// <summary>Updates the time, and replaces a box whose offer has changed.</summary>
    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        if (listItems is [var shownOffer, ..] && Shop.GetBoxOffer(shownOffer) != shownOffer) Init();
        else ShowTime();
    }

    /// <summary>The clothes that a box may hold.</summary>
    public static List<ItemData> GetAllLuckyBoxData(int boxId) =>
        [.. CLuckyBag.Instance.GetChances(boxId).Where(static chance => chance.Content.m_rewardType == eITEM_TYPE.COSTUME)
            .Select(static chance => Items.GetItem(chance.Content.m_rewardItemID)).Where(static item => item.IsCharacterCostume())];

    /// <summary>Whether the player has all clothes of an outfit that is only sold as a whole.</summary>
    public static bool IsOwned(List<ItemData> outfit) =>
        outfit.TrueForAll(static piece => Inventory.IsExistItemToScriptIdx(piece.table_idx));

    public void OnClickInside() => ContentsRequested?.Invoke(GetAllLuckyBoxData(BoxId));

    /// <summary>Opens the costume book, which shows the missing pieces.</summary>
    public void OnClickCostumeBook() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.COSTUME_BOOK);

    /// <summary>Shows the items that currently have a higher chance.</summary>
    public void OnClickEventItemInfo()
    {
        if (Gacha.GetGachaEvent() is { } currentEvent)
            Windows.ShowPopupCostumeGachaEventItem(eITEM_TYPE.COSTUME, currentEvent.m_eventItemGroup);
    }

    public void OnClickEvents() => UIWindowManager.Instance?.ShowPopupGachaEventSchedule();

    public void OnPercentageInfo() => UIWindowManager.Instance?.ShowOdds(BoxId);
}

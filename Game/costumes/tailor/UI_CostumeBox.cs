namespace Plumefrolic;

/// <summary>The tailor's box: what may be in it, what it costs, and the stamps that it leaves.</summary>
public sealed class UI_CostumeBox : Component
{
    const int Insiders = 8;

    public UI_CostumeBoxButton[] m_buyBtns;
    public Q4Text m_GachaEventDescText;
    public SceneObject m_LeftTimeRow;
    public Q4Text m_GachaEventLeftTimeText;
    public UI_RewardItem[] m_Inside;
    public UIRankFrame m_RewardFrame;
    public Image m_GachaRewardItemImage;
    public Q4Text m_RewardTitle;
    public Q4Text m_RewardText;
    public Slider m_GachaRewardGauge;
    public Q4Text m_StampsLeft;
    public Q4Button m_Take;
    public SceneObject m_TakeNews;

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

    /// <summary>Tickets, stamps and days change; the box stays.</summary>
    public void Refresh()
    {
        if (listItems is null) return;
        for (int i = 0; i < m_buyBtns.Length; i++) m_buyBtns[i].SetUIItemData(i < listItems.Count ? listItems[i] : null);
        CGachaEventData? now = Gacha.GetGachaEvent();
        m_GachaEventDescText.TextKey = now?.m_eventDesc ?? "";
        m_LeftTimeRow.Active = now is { isDefault: false };
        if (now is { isDefault: false }) m_GachaEventLeftTimeText.text = TimeManager.Instance.GetRemainTimeString(now.EndTime, eTIME_FORMAT.MODE_COMMON);
        ShowStamps();
    }

    void ShowStamps()
    {
        CGachaPointReward? next = Gacha.GetGachaPointReward();
        int stamps = Gacha.Card.gachaPoint;
        bool isReached = next is not null && stamps >= next.m_gachaPoint;
        m_StampsLeft.text = TimeManager.Instance.GetRemainTimeString(TimeManager.Instance.GetResetTime(eTIME_RESET_CONTENT.COSTUME_GACHA_POINT), eTIME_FORMAT.MODE_COMMON);
        m_Take.Interactable = m_TakeNews.Active = isReached;
        m_RewardTitle.TextKey = next is null ? "STAMPS_ALL_TAKEN" : isReached ? "STAMPS_REACHED" : "STAMPS_NEXT";
        m_GachaRewardGauge.SetQuietly(next is null ? 1f : Math.Min(1f, stamps / (float)next.m_gachaPoint));
        m_RewardText.text = next is null ? "" : CTextData.GetTextFormat("STAMPS_FOR", Math.Min(stamps, next.m_gachaPoint), next.m_gachaPoint,
            $"{(next.rewardCount > 1 ? $"{CUtil.GetMoneyCommaString(next.rewardCount)} " : "")}{CUtil.GetItemName(next.rewardType, next.rewardId)}");
        m_RewardFrame.Show(next is null ? 1 : (int)(ItemManager.Instance.Find(next.rewardId)?.rank ?? eITEM_RANK.NORMAL));
        if (next is not null) UIUtil.ShowItemIcon(next.rewardType, next.rewardId, m_GachaRewardItemImage);
    }

    /// <summary>The clothes that a box may hold.</summary>
    public static List<ItemData> GetAllLuckyBoxData(int boxId) =>
        [.. CLuckyBag.Instance.GetChances(boxId).Where(static chance => chance.Content.m_rewardType == eITEM_TYPE.COSTUME)
            .Select(static chance => ItemManager.Instance.GetItem(chance.Content.m_rewardItemID)).Where(static item => item.IsCharacterCostume())];

    public void OnClickInside() => InsideWanted?.Invoke(GetAllLuckyBoxData(BoxId));

    /// <summary>The chances of each rank, and of each single piece of it.</summary>
    public void OnPercentageInfo() => UIWindowManager.Instance?.ShowMessagePopup(string.Join('\n', CLuckyBag.Instance.GetChances(BoxId)
        .GroupBy(static chance => ItemManager.Instance.Find(chance.Content.m_rewardItemID)?.rank ?? eITEM_RANK.NONE).OrderByDescending(static same => same.Key)
        .Select(static same => CTextData.GetTextFormat("BOX_CHANCE_OF", CTextData.GetText($"RANK_{(int)same.Key}"), same.Sum(static chance => chance.Percent), same.Count()))));

    public void OnClickPointRewardReceive()
    {
        if (Gacha.GetGachaPointReward() is not { } reward || Gacha.Card.gachaPoint < reward.m_gachaPoint) return;
        UIUtil.AskOnce(m_Take, eSERVER_GAME_REQ.GAME_REQ_GACHA_POINT_REWARD, Refresh);
        CNetwork.Instance.GAME_REQ_GACHA_POINT_REWARD(reward.m_id);
    }
}

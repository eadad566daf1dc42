using System.Collections;

namespace Plumefrolic;

/// <summary>Takes several selected items apart at once. The yield is shown next to the list.</summary>
public sealed class UI_GearSell : Component
{
    /// <summary>From this rank on, the player must confirm.</summary>
    const int MinRankToConfirm = (int)eITEM_RANK.EPIC;

    /// <summary>Seconds between the tiles that fade, and the duration of each.</summary>
    const float DESTROY_CARD_TIME_GAP = 0.07f, FadeDuration = 0.1f;

    /// <summary>All others fade together with the last of these.</summary>
    const int MaxSeparateItems = 10;

    /// <summary>The delay before a tile fades, by its index.</summary>
    public static float GetFadeDelay(int tileIndex) => DESTROY_CARD_TIME_GAP * Math.Min(tileIndex, MaxSeparateItems);

    /// <summary>The kinds of gear. All cards are in one list.</summary>
    public UITabs m_KindTabs;
    public SceneObject m_Question;
    public UI_GearTiles m_Tiles;
    public Q4Text m_TextSelectCount;
    public SceneObject m_VoidGear;

    /// <summary>The parts that the player owns. Hidden for cards, which yield none.</summary>
    public SceneObject m_Parts;
    public UIRect m_Gains;
    public SceneObject m_ReturnSkillCard;
    public Q4Text m_TextReturnSkillCard;
    public UI_GearSellFilter m_SellFilter;
    public Q4Button m_BtnSell;

    /// <summary>An effect for each item: cards fly off it in the colour of its rank.</summary>
    public UIRect m_EffDestroyMove;

    readonly HashSet<ulong> sellList = [];
    bool isSellingCards;
    Routine? m_EffDestroyCoroutine;

    /// <summary>Whether the hammering is still playing.</summary>
    public Func<bool> IsHammering { get; set; } = static () => false;

    IEnumerable<ServerItemData> SellableItems => Inventory.GetHaveItemDic().Values.Where(item => isSellingCards
        ? item.itemInfo.IsSkillCard() && SkillCardRules.CanBeSold(item) : item.itemInfo.IsGear() && item.IsFree && item.is_lock == 0);

    IEnumerable<ServerItemData> ListedItems => isSellingCards
        ? SellableItems : SellableItems.Where(item => item.itemInfo.type == ITEM_TYPE.WOOD + m_KindTabs.Current);

    IEnumerable<ServerItemData> SelectedItems => sellList.Select(Inventory.GetHaveItem);

    /// <param name="type">The kind of gear to begin with, or SKILL_CARD.</param>
    public void Init(ITEM_TYPE type)
    {
        m_EffDestroyCoroutine?.Stop();
        m_EffDestroyCoroutine = null;
        UIUtil.ResizeChildren<UIParticles>(m_EffDestroyMove, 0); // otherwise the effects would start again when the window is reopened
        isSellingCards = type == ITEM_TYPE.SKILL_CARD;
        m_KindTabs.Object.Active = !isSellingCards;
        m_Question.Active = isSellingCards;
        if (!isSellingCards) m_KindTabs.Current = type - ITEM_TYPE.WOOD;
        sellList.Clear();
        m_Tiles.IsTicked = m_Tiles.IsChosen = item => sellList.Contains(item.server_idx);
        m_Tiles.Touched = ToggleItem;
        m_Tiles.GetYield = GetYield;
        m_Parts.Active = !isSellingCards;
        m_SellFilter.Object.Active = false;
        m_SellFilter.Applied = SelectByFilter;
        Refresh(resetPosition: true);
    }

    /// <summary>
    /// Removes items that no longer exist from the selection. Their tiles fade before the others move up; until then the yield stays
    /// visible.
    /// </summary>
    public void Refresh(bool resetPosition = false)
    {
        if (m_EffDestroyCoroutine is not null) return;
        HashSet<ulong> soldItems = [.. sellList.Where(static serverIndex => Inventory.GetHaveItem(serverIndex) == ServerItemData.NULL)];
        if (soldItems.Count > 0)
        {
            sellList.ExceptWith(soldItems);
            m_BtnSell.Interactable = false;
            foreach (UI_RewardItem gain in m_Gains.Object.GetAllInChildren<UI_RewardItem>()) gain.m_EffMoney?.Active = true;
            m_EffDestroyCoroutine = StartRoutine(DestroyDirection(m_Tiles.GetVisibleTiles(soldItems)));
            return;
        }
        sellList.IntersectWith(SellableItems.Select(static item => item.server_idx));
        m_Tiles.Show(GearOrder.ForSale(ListedItems), resetPosition);
        RefreshSellInfo();
    }

    IEnumerator DestroyDirection(List<UI_GearButton> tiles)
    {
        List<UIParticles> bursts = UIUtil.ResizeChildren<UIParticles>(m_EffDestroyMove, tiles.Count);
        foreach (UIParticles burst in bursts) burst.Object.Active = false;
        float duration = GetFadeDelay(tiles.Count) + FadeDuration;
        for (float time = 0f; time < duration || IsHammering(); time += Clock.Delta)
        {
            for (int i = 0; i < tiles.Count; i++)
            {
                tiles[i].Alpha = 1f - (time - GetFadeDelay(i)) / FadeDuration;
                if (time < GetFadeDelay(i) || bursts[i].Object.Active) continue;
                bursts[i].Rect.AnchoredPosition = UIMoneySkillEffect.GetCenterOnLayer(tiles[i].Rect, m_EffDestroyMove);
                bursts[i].Color = tiles[i].m_Frame.Color;
                bursts[i].Object.Active = true;
            }
            yield return null;
        }
        m_EffDestroyCoroutine = null;
        Refresh();
    }

    /// <summary>Selected items of other kinds stay selected.</summary>
    public void OnClickKind(int kind) => Refresh(resetPosition: true);

    void ToggleItem(ServerItemData item)
    {
        if (Inventory.GetHaveItem(item.server_idx) == ServerItemData.NULL) return;
        if (!sellList.Remove(item.server_idx)) sellList.Add(item.server_idx);
        m_Tiles.ShowMarks();
        RefreshSellInfo();
    }

    void SelectByFilter(GearSellFilter filter)
    {
        sellList.Clear();
        sellList.UnionWith(SellableItems.Where(filter.Matches).Select(static item => item.server_idx));
        m_Tiles.ShowMarks();
        RefreshSellInfo();
    }

    void RefreshSellInfo()
    {
        m_TextSelectCount.text =
            CTextData.GetTextFormat("GEAR_CHOSEN", sellList.Count, isSellingCards
                ? SIZE_DEFINE.MAX_SKILL_CARD_VIEW_COUNT : Items.GearSlotCount);
        m_VoidGear.Active = sellList.Count == 0;
        List<ITEM_INFO> gains = TotalYield;
        m_Gains.Object.Active = gains.Count > 0;
        if (gains.Count > 0) UI_RewardItem.ShowAll(m_Gains, gains);
        m_TextReturnSkillCard.text = GearText.GetReturnedCardsText(SelectedItems);
        m_ReturnSkillCard.Active = m_TextReturnSkillCard.text != "";
        m_BtnSell.Interactable = sellList.Count > 0;
    }

    List<ITEM_INFO> TotalYield => SumUp(SelectedItems.SelectMany(GetYield));

    /// <summary>Sums up rewards of the same kind.</summary>
    public static List<ITEM_INFO> SumUp(IEnumerable<Price> gains) =>
        [.. gains.Where(static gain => gain.Count > 0).GroupBy(static gain => (gain.Kind, gain.Id))
            .Select(static sameGains =>
                new ITEM_INFO
                {
                    itemType = (byte)sameGains.Key.Kind, itemId = sameGains.Key.Id, itemCount = sameGains.Sum(static gain => gain.Count)
                })];

    Price[] GetYield(ServerItemData item) => !isSellingCards ? GetParts(item)
        : SkillCardRules.GetRule(item) is { } rule ? [new Price(rule.returnType, rule.returnId, rule.returnCost)] : [];

    /// <summary>The parts that a piece yields.</summary>
    public static Price[] GetParts(ServerItemData gear) => Items.GetGearDestroyData(gear)?.ReturnedItems ?? [];

    public void OnClickFilter()
    {
        m_SellFilter.Object.Active = !m_SellFilter.Object.Active;
        m_SellFilter.Init();
    }

    public void OnClickSell()
    {
        ServerItemData[] selectedItems = [.. SelectedItems];
        if (!Inventory.CheckRoomForCardsIn(selectedItems)) return;
        if (isSellingCards) UIWindowManager.Instance?.ShowSkillCardSellMessagePopup(selectedItems, Sell);
        else if (selectedItems.Count(static gear => gear.rank >= MinRankToConfirm) is > 0 and var rareCount)
            UIWindowManager.Instance?.ShowPopupGearSell(selectedItems, isWarning: true,
                GearText.AddReturnedCards(selectedItems, CTextData.GetTextFormat("GEAR_SELL_ASK_RARE", rareCount)), Sell);
        else Sell();
    }

    void Sell()
    {
        SentRequest request = isSellingCards ? Network.GAME_REQ_SKILL_CARD_DESTROY([.. sellList.Select(Inventory.GetServerUniqueId)])
            : Network.GAME_REQ_GEAR_DESTROY([.. sellList.Select(Inventory.GetSimpleGearInfo)]);
        request.AwaitWithButtonDisabled(m_BtnSell, RefreshSellInfo);
    }
}

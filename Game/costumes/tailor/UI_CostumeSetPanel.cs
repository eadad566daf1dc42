namespace Plumefrolic;

/// <summary>Shows complete sets side by side. The front one is worn by the golfer for whom it is made.</summary>
public sealed class UI_CostumeSetPanel : Component
{
    /// <summary>All about the set in front.</summary>
    public SceneObject m_Set;

    /// <summary>Shown if nothing is for sale.</summary>
    public SceneObject m_itemEmpty;
    public Image[] m_Pieces;
    public SceneObject[] m_TakeOffMarks;
    public SceneObject[] m_Stars;
    public Q4Text m_Name;
    public Q4Text m_Desc;
    public Q4Text m_Bonus;
    public Q4Text m_Owned;
    public SceneObject m_textBuyOriginalCostObj;
    public Q4Text m_textBuyOriginalCost;
    public Q4Text m_textBuyCost;
    public Color m_Enough;
    public Color m_Short;
    public Color m_TakenOff;
    public Q4Button m_BuyButton;
    public Q4Text m_Place;
    public SceneObject m_Tag;
    public Q4Text m_TagText;

    /// <summary>The remaining time of the front set's offer, if it is limited.</summary>
    public SceneObject m_dayLimitObj;
    public Q4Text m_dayLimitText;

    List<(CCashShopItemData Offer, List<ItemData> Pieces)> listItems = [];
    GolferWearer wearer;
    SecondTicker ticker;

    /// <summary>For each piece of the front set, whether a touch takes it off or puts it on again.</summary>
    readonly List<COSTUME_SLOT_STATE> pieceStates = [];

    /// <summary>The place of the set in front.</summary>
    public int Current { get; set; }

    /// <summary>Called when the front set is for another golfer.</summary>
    public Action<eCHAR_TYPE> WearerChangeRequested { get; set; } = static _ => { };

    /// <summary>The sets that are for sale today.</summary>
    public static IEnumerable<CCashShopItemData> Offers => Shop.GetShopItems(eITEM_TAB.SET)
        .Where(static offer => offer.m_itemPage == eSHOP_PAGE.COSTUME && Shop.CheckDate(offer));

    CCashShopItemData CurData => listItems[Current].Offer;

    /// <summary>Starts with the previous front set if it is for this golfer, otherwise with the first one that is.</summary>
    public void Init(eCHAR_TYPE golfer)
    {
        wearer = new GolferWearer(golfer);
        listItems = [.. Offers.Select(static offer => (offer, UI_CostumeBox.GetAllLuckyBoxData(offer.m_rewardTypeID)))
            .OrderBy(static set => set.Item2[0].characterlimit)]; // groups the sets by golfer
        m_Set.Active = listItems.Count > 0;
        m_itemEmpty.Active = listItems.Count == 0;
        if (listItems.Count == 0) return;
        Current = Math.Min(Current, listItems.Count - 1);
        if (GetWearer(Current) != golfer)
            Current = Math.Max(listItems.FindIndex(set => set.Pieces.Exists(item => item.characterlimit == golfer)), 0);
        Snap(Current);
    }

    eCHAR_TYPE GetWearer(int index) => listItems[index].Pieces[0].characterlimit;

    public void OnClickPreviousSet() => Snap((Current + listItems.Count - 1) % listItems.Count);

    public void OnClickNextSet() => Snap((Current + 1) % listItems.Count);

    void Snap(int index)
    {
        Current = index;
        pieceStates.Clear();
        if (GetWearer(index) is var golfer && golfer != wearer.Golfer)
        {
            wearer = new GolferWearer(golfer);
            WearerChangeRequested(golfer);
        }
        foreach (ItemData item in listItems[Current].Pieces)
        {
            pieceStates.Add(COSTUME_SLOT_STATE.SET_ITEM_OFF);
            wearer.Show(wearer.GetPart(item), item, playsAnimation: item.type == ITEM_TYPE.CLOTHES);
        }
        Refresh();
    }

    /// <summary>Takes a piece of the set off or puts it on again. Meanwhile, the golfer wears its own piece there.</summary>
    public void OnClickPiece(int piece)
    {
        bool isRemoval = pieceStates[piece] == COSTUME_SLOT_STATE.SET_ITEM_OFF;
        pieceStates[piece] = isRemoval ? COSTUME_SLOT_STATE.SET_ITEM_CLEAR : COSTUME_SLOT_STATE.SET_ITEM_OFF;
        ItemData item = listItems[Current].Pieces[piece];
        int part = wearer.GetPart(item);
        wearer.Show(part, isRemoval ? wearer.GetWornItem(part) : item, playsAnimation: false);
        Refresh();
    }

    public void Refresh()
    {
        if (listItems.Count == 0) return;
        if (!Shop.CheckDate(CurData)) // its last day has ended meanwhile
        {
            Init(wearer.Golfer);
            return;
        }
        List<ItemData> pieces = listItems[Current].Pieces;
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            m_Pieces[i].Object.Active = i < pieces.Count;
            if (i >= pieces.Count) continue;
            UIUtil.ChangeSprite("Icons/", pieces[i].path, m_Pieces[i]);
            m_TakeOffMarks[i].Active = pieceStates[i] == COSTUME_SLOT_STATE.SET_ITEM_OFF;
            m_Pieces[i].Color = m_TakeOffMarks[i].Active ? Color.White : m_TakenOff;
        }
        int rank = pieces.Max(static item => (int)item.rank);
        UIUtil.ShowFirst(m_Stars, rank);
        m_Name.TextKey = CurData.m_itemTitle;
        m_Desc.text = CTextData.GetTextFormat(wearer.IsOwned ? "COSTUME_SET_FOR" : "COSTUME_SET_FOR_LATER", pieces.Count,
            CTextData.GetText($"NPC_NAME_{wearer.Golfer}"));
        m_Bonus.text = GetBonusText(pieces);
        m_Owned.text = CurData.m_accountLimit > 0 ? Shop.GetLimitText(CurData)
            : CTextData.GetTextFormat("COSTUME_SET_OWNED", pieces.Count(static item => Inventory.IsExistItemToScriptIdx(item.table_idx)),
                pieces.Count);
        m_textBuyOriginalCostObj.Active = CurData.m_originalCost > CurData.m_itemCost;
        m_textBuyOriginalCost.text = CUtil.GetMoneyCommaString((long)CurData.m_originalCost);
        m_textBuyCost.text = CUtil.GetMoneyCommaString((long)CurData.m_itemCost);
        m_textBuyCost.Color = CAccountLevelData.Instance.IsBuyCost(CurData.m_needType, (uint)CurData.m_itemCost, out _)
            ? m_Enough : m_Short;
        m_BuyButton.Interactable = Shop.GetRemainingPurchases(CurData) > 0;
        m_Place.text = $"{Current + 1} / {listItems.Count}";
        m_Tag.Active = CurData.m_itemTag is > eSHOP_TAG.NULL and < eSHOP_TAG.MAX;
        if (m_Tag.Active) m_TagText.TextKey = $"SHOP_TAG_{CurData.m_itemTag}";
        ShowTime();
    }

    protected override void OnFrame()
    {
        if (listItems.Count > 0 && ticker.HasTicked()) ShowTime();
    }

    void ShowTime()
    {
        m_dayLimitText.text = Shop.GetRemainTimeString(CurData);
        m_dayLimitObj.Active = m_dayLimitText.text != "";
    }

    /// <summary>The bonus for wearing the complete set.</summary>
    static string GetBonusText(List<ItemData> pieces)
    {
        Span<byte> ranks = stackalloc byte[4];
        Span<int> ids = stackalloc int[4];
        foreach (ItemData item in pieces)
            (ranks[item.type - ITEM_TYPE.CLOTHES], ids[item.type - ITEM_TYPE.CLOTHES]) = ((byte)item.rank, item.table_idx);
        string bonus = Costumes.GetCurrentCostumeSetLevelInfo(ranks)?.GetGainStr() ?? "";
        string movesText = Costumes.GetCostumeThemeAniSetIdx(ids) > 0 ? CTextData.GetText("COSTUME_OWN_MOVES") : "";
        return bonus == "" && movesText == "" ? CTextData.GetText("COSTUME_ONLY_LOOKS")
            : string.Join(", ", new[] { bonus, movesText }.Where(static part => part != ""));
    }

    /// <summary>
    /// Buys the front set at once if it costs gold, otherwise after a confirmation. The offer is remembered, because another set may be in
    /// front by then.
    /// </summary>
    public void OnClickItem()
    {
        CCashShopItemData offer = CurData;
        if (offer.m_needType != eITEM_TYPE.GOLD) UIWindowManager.Instance?.ShowCostumeSetPackageBuy(offer, Buy);
        else if (Windows.CheckFunds(new Price(offer.m_needType, offer.m_needId, (int)offer.m_itemCost))) Buy();

        void Buy() => Network.GAME_REQ_SHOP_BUY(offer, 1).Await(Refresh);
    }
}

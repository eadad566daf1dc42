using static Plumefrolic.UI_GachaRotationGearBoxPopup.PopupType;

namespace Plumefrolic;

/// <summary>The shop's department for boxes. One box is on the stage, with its possible contents beside it.</summary>
public sealed class UI_GachaCrushPanel : Component, IRefreshable
{
    public UITabs m_BoxTabs;
    public UI_CrushGachaBox m_Box;

    /// <summary>The boxes for gems. Better ones need a higher grade.</summary>
    public UI_CrushBox[] m_CrushBoxes;
    public SceneObject m_CrushBoxRow;

    /// <summary>The pictures that fly around the box.</summary>
    public Image[] m_Around;
    public SceneObject m_LeftTimeRow;
    public Q4Text m_LeftTime;
    public UI_GachaBoxButton[] m_Buttons;

    /// <summary>The ribbon for eleven boxes at half price.</summary>
    public SceneObject m_FirstRibbon;

    /// <summary>Shows what boxes currently contain more of. Only larks' boxes have such days.</summary>
    public SceneObject m_Favourites;
    public UI_RewardItem[] m_Inside;
    public UI_GachaPointRewardInfo mGachaPointRewardInfo;
    public SceneObject m_EssenceObject;
    public Q4Text m_EssenceCountText;
    public Q4Text m_EssenceDesc;

    /// <summary>The offer on the stage; null for the season's boxes.</summary>
    CCashShopItemData? shownOffer;

    /// <summary>When the shown season ends.</summary>
    DateTime shownSeasonChange;

    /// <summary>The open window about the season's boxes; null if there is none.</summary>
    UIPopupBase? seasonPopup;
    SecondTicker ticker;

    /// <summary>The index of the box for gems that is on the stage.</summary>
    int chosenBoxIndex;

    /// <summary>The boxes for gems, each with its offers. They share the first tab.</summary>
    List<List<CCashShopItemData>> PremiumBoxes => field ??= GetBoxes(eITEM_TAB.BOX_PREMIUM);

    /// <summary>The boxes for gold, each with its own tab. The tab after them is for the season's boxes.</summary>
    List<List<CCashShopItemData>> GoldBoxes => field ??= GetBoxes(eITEM_TAB.BOX_GOLD);

    static List<List<CCashShopItemData>> GetBoxes(eITEM_TAB shelf) => [.. Shop.GetItemsByShopType(shelf, eSHOP_CATEGORY.BOX)
        .GroupBy(static offer => offer.m_rewardTypeID).Select(static group => group.ToList())];

    /// <summary>Null for the boxes of the season.</summary>
    List<CCashShopItemData>? GetOffersOfTab(int tab) => tab == 0 ? PremiumBoxes[chosenBoxIndex] : GoldBoxes.ElementAtOrDefault(tab - 1);

    List<CCashShopItemData>? CurrentOffers => GetOffersOfTab(m_BoxTabs.Current);

    protected override void OnEnabled() => Reload();

    /// <summary>Requests the season's boxes whenever their tab is opened, in case an earlier request failed.</summary>
    public void OnClickBoxTab(int _)
    {
        if (CurrentOffers is null) Shop.RequestRotationGearBox();
        Reload();
    }

    void Reload()
    {
        shownSeasonChange = NextSeasonChange;
        Refresh();
    }

    public void Refresh()
    {
        m_BoxTabs.SetVisibleTabs(tab => !Shop.IsBannedCountry(GetOffersOfTab(tab) is [var usualOffer, ..] ? usualOffer.m_itemTab
            : eITEM_TAB.BOX_ROTATIONGEARBOX));
        mGachaPointRewardInfo.Object.Active = CurrentOffers is not null;
        m_EssenceObject.Active = CurrentOffers is null;
        m_Favourites.Active = CurrentOffers == PremiumBoxes[0];
        ShowCrushBoxes();
        mGachaPointRewardInfo.Init();
        shownOffer = CurrentOffers is { } offers ? Shop.GetBoxOffer(offers[0]) : null;
        for (int i = 0; i < GoldBoxes.Count; i++) // a box for newcomers may take the usual one's place
            m_BoxTabs.m_Tabs[i + 1].Object.GetInChildren<Q4Text>()?.Content =
                CUtil.GetItemName(eITEM_TYPE.LUCKYBOX, Shop.GetBoxOffer(GoldBoxes[i][0]).m_rewardTypeID);
        if (shownOffer is not null) ShowBox([.. CurrentOffers!.Select(Shop.GetBoxOffer)]);
        else ShowSeason();
        ShowTime();
    }

    void ShowCrushBoxes()
    {
        m_CrushBoxRow.Active = m_BoxTabs.Current == 0;
        for (int i = 0; i < m_CrushBoxes.Length; i++)
        {
            m_CrushBoxes[i].SetUI(PremiumBoxes[i][0], !PremiumBoxes[i][0].IsLockByGrade);
            m_CrushBoxes[i].SetSelected(i == chosenBoxIndex);
        }
    }

    public void OnClickCrushBox(int box)
    {
        chosenBoxIndex = box;
        Refresh();
    }

    /// <summary>Shows which grades unlock which boxes.</summary>
    public void OnBoxInfo() => Windows.ShowPopupCrushBoxInfo();

    /// <summary>Updates the stage when another box takes the shown one's place, or when the season changes.</summary>
    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        if (shownOffer is null && NextSeasonChange != shownSeasonChange) HandleSeasonChange();
        else if (CurrentOffers is [var usualOffer, ..] && Shop.GetBoxOffer(usualOffer) != shownOffer) Refresh();
        else ShowTime();
    }

    /// <summary>Shows the new season, and closes any window about the old boxes.</summary>
    void HandleSeasonChange()
    {
        if (seasonPopup != null) seasonPopup!.OnClose();
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("SEASON_BOX_CHANGED"));
        Shop.RequestRotationGearBox();
        Reload();
    }

    void ShowTime()
    {
        m_LeftTime.text = shownOffer is null ? ServerClock.GetRemainTimeString(shownSeasonChange, eTIME_FORMAT.MODE_COMMON)
            : shownOffer.m_itemCategory == eSHOP_CATEGORY.EVENT ? Shop.GetRemainTimeString(shownOffer) : GetFreeText(shownOffer);
        m_LeftTimeRow.Active = m_LeftTime.text != "";
    }

    /// <summary>When the season's boxes disappear or, before the first season, when they appear.</summary>
    static DateTime NextSeasonChange => Shop.RotationGearBoxes[0].SeasonAt(ServerClock.SafeServerTime) is var (start, end)
        && start > ServerClock.SafeServerTime ? start : end;

    void ShowBox(List<CCashShopItemData> offers)
    {
        m_Box.SetUI(offers[0]);
        if (offers[0].m_itemCost < offers[0].m_usualCost)
            m_Box.TextContents.text = CTextData.GetTextFormat("BOX_FIRST_OF_DAY", offers[0].DiscountPercent);
        if (offers[0].m_itemCategory == eSHOP_CATEGORY.BOX_TUTO) offers = offers[..1]; // the others are boxes of another kind
        for (int i = 0; i < m_Buttons.Length; i++) m_Buttons[i].SetUIItemData(offers.ElementAtOrDefault(i));
        m_FirstRibbon.Active = offers.Exists(static offer => offer is { m_accountLimit: 1, m_itemCost: > 0f });
        ShowBestContents(BoxOdds.GetBestItems(offers[0].m_rewardTypeID, m_Inside.Length));
        if (offers[0].m_itemCategory == eSHOP_CATEGORY.EVENT) m_Box.TextContents.TextKey = Gacha.GetGachaEvent()!.m_eventDesc;
    }

    /// <summary>When the next free box is available; empty for a box that is never free, or that is free now.</summary>
    static string GetFreeText(CCashShopItemData offer) => Shop.GetItemsByShopType(offer.m_itemTab, eSHOP_CATEGORY.BOX_FREE)
        .Exists(freeOffer => freeOffer.m_rewardTypeID == offer.m_rewardTypeID && Shop.GetRemainingPurchases(freeOffer) == 0)
        ? CTextData.GetTextFormat("SHOP_FREE_IN", ServerClock.GetRemainTimeString(
            ServerClock.GetResetTime(TimeManager.SHOP_DAILY_RESET_TABLE_ID_NUMBER), eTIME_FORMAT.BUY_REMAIN)) : "";

    /// <summary>Shows the season's boxes, which cost resin. They stay closed until the server has sent their contents.</summary>
    void ShowSeason()
    {
        CCashShop.SaveSeasonLook();
        m_Box.SetUI(Shop.RotationGearBoxes[0].icon, CTextData.GetText("SEASON_BOX"), CTextData.GetText("SEASON_BOX_LINE"));
        m_FirstRibbon.Active = false;
        int owned = Inventory.GetHaveMatItemCount(Shop.RotationGearBoxes[0].in_type_id);
        for (int i = 0; i < m_Buttons.Length; i++)
        {
            m_Buttons[i].SetUIItemData(null);
            if (Shop.RotationGearBoxes.ElementAtOrDefault(i) is not { } box) continue;
            m_Buttons[i].Object.Active = true;
            m_Buttons[i].Show(CTextData.GetText(i == 0 ? "RANK_5" : "RANK_4"), box.in_type, box.in_type_id, box.in_ncount,
                owned >= box.in_ncount);
        }
        m_EssenceCountText.text = $"{owned:N0}";
        ShowBestContents([.. (Shop.RotationSeason?.legendaryGearIDs ?? []).Concat(Shop.RotationSeason?.epicGearIDs ?? [])
            .Where(static id => id > 0).Select(Items.GetItem).Take(m_Inside.Length)]);
    }

    void ShowBestContents(List<ItemData> bestItems)
    {
        for (int i = 0; i < m_Inside.Length; i++)
        {
            m_Inside[i].Object.Active = i < bestItems.Count;
            if (i < bestItems.Count)
                m_Inside[i].SetReward(bestItems[i].IsGear() ? eITEM_TYPE.GEAR : eITEM_TYPE.SKILL_CARD, bestItems[i].table_idx, 1);
        }
        for (int i = 0; i < m_Around.Length; i++)
        {
            m_Around[i].Object.Active = i < bestItems.Count;
            if (i < bestItems.Count) UIUtil.ShowPicture(bestItems[i].path, m_Around[i]);
        }
    }

    public void OnClickBuy(int button)
    {
        if (CurrentOffers is not null) m_Buttons[button].OnClickItem();
        else if (GetSeasonContents() is { } season && !Inventory.IsFullWarningByItemIDX(season.legendaryGearIDs[0], eITEM_TYPE.GEAR))
            seasonPopup = UIWindowManager.Instance?.ShowPopupGachaRotationGearBox(button == 0 ? BUYLEGENDARY : BUYEPICLEGENDARY, season);
    }

    /// <returns>
    /// Null while the server hasn't sent the contents of the season's boxes. The player is told so, and they are requested again.
    /// </returns>
    static sGAME_ANS_ROTATION_GEAR_BOX_DATA? GetSeasonContents()
    {
        if (Shop.RotationSeason is { } season) return season;
        UIWindowManager.Instance?.ShowInstancePopup("SEASON_BOX_SHUT");
        Shop.RequestRotationGearBox();
        return null;
    }

    /// <summary>Shows the odds of the box on the stage, or the contents of the season's two boxes.</summary>
    public void OnPercentageInfo()
    {
        if (CurrentOffers is { } offers) UIWindowManager.Instance?.ShowOdds(Shop.GetBoxOffer(offers[0]).m_rewardTypeID);
        else if (GetSeasonContents() is { } season) seasonPopup = UIWindowManager.Instance?.ShowPopupGachaRotationGearBox(INFO, season);
    }

    /// <summary>Shows what larks' boxes currently contain more of.</summary>
    public void OnClickEventItemInfo()
    {
        if (Gacha.GetGachaEvent() is { } currentEvent)
            UIWindowManager.Instance?.ShowPopupGearGachaEventItem(eITEM_TYPE.GEAR, currentEvent.m_eventItemGroup);
    }

    public void OnClickEvents() => UIWindowManager.Instance?.ShowPopupGachaEventSchedule();

    /// <summary>Shows all gear that boxes may contain, by line.</summary>
    public void OnClickInside() => UIWindowManager.Instance?.ShowGachaGearSetInfo(true);
}

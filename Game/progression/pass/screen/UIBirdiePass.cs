namespace Plumefrolic;

/// <summary>The season pass: the road of its levels, and the missions that bring points.</summary>
public sealed class UIBirdiePass : UIMenuBase
{
    public UIBirdiePassLevelInfo m_birdiePassLevelInfo;
    public Q4Text m_seasonLeftTimeText;

    /// <summary>Has one template for levels, and one for the offer of the next level.</summary>
    public InfinityScrollView m_scrollRect;

    /// <summary>Sells the pass.</summary>
    public SceneObject m_enableBirdiePassObject;

    /// <summary>Shown to players who have the pass.</summary>
    public SceneObject m_Owned;

    public UIPrize m_PassPrice;

    /// <summary>The number of missions that are still open today.</summary>
    public Q4Text m_OpenMissions;

    /// <summary>The celebration of the pass, shown once in a season.</summary>
    public SceneObject m_birdiePassOpenAnimationObject01;

    readonly HashSet<int> seenLevels = [];
    SecondTicker ticker;
    int shownSeason;

    /// <summary>The current season; 0 between two.</summary>
    static int CurrentSeason => Pass.BirdiePassServerInfo?.birdiePassId ?? 0;

    /// <summary>Null when the pass isn't sold any more, which may happen before the season ends.</summary>
    static CCashShopItemData? Offer =>
        Pass.SeasonRuleData is { } seasonRule && Shop.GetItem(seasonRule.m_shopTableId) is { } offer
        && Shop.CheckDate(offer) ? offer : null;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.OpenEmpty();
        SoundManager.Instance?.PlayGameSE("SE_UI_birdiepass_in", 1f);
        shownSeason = CurrentSeason;
        if (!Pass.IsValidSeason())
        {
            ExplainAndLeave("BIRDIEPASS_TIME_ERROR");
            return;
        }
        m_birdiePassLevelInfo.Show(isAnimated: false);
        Refresh();
        m_scrollRect.MoveIndex(NextLevelIndex, lerp: false);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        int previousSeason = shownSeason;
        shownSeason = CurrentSeason;
        if (previousSeason != 0 && shownSeason != previousSeason) RestartSeason(Pass.IsValidSeason());
        else Refresh();
    }

    /// <summary>The index of the first level with a prize to collect, or else of the one after the player's level.</summary>
    int NextLevelIndex
    {
        get
        {
            BirdiePassRewardData[] claimableRewards = [.. new[] { eBIRDIE_PASS_REWARD_TYPE.FREE, eBIRDIE_PASS_REWARD_TYPE.BIRDIE }
                .SelectMany(Pass.GetRewards).Where(static reward => Pass.GetState(reward) == eBIRDIE_PASS_ITEM_STATE.ON)];
            return claimableRewards.Length > 0 ? claimableRewards.Min(static reward => reward.m_birdiePassLevel) - 1
                : Math.Min(Pass.Level, m_scrollRect.MaxIndex);
        }
    }

    void Refresh()
    {
        if (Pass is not { SeasonRuleData: { } seasonRule, BirdiePassServerInfo: { } info }) return;
        int level = Pass.Level;
        m_scrollRect.ChildClear();
        foreach ((BirdiePassRewardData free, BirdiePassRewardData birdie) in Pass.GetRewards(eBIRDIE_PASS_REWARD_TYPE.FREE)
            .Join(Pass.GetRewards(eBIRDIE_PASS_REWARD_TYPE.BIRDIE), static free => free.m_birdiePassLevel,
                static birdie => birdie.m_birdiePassLevel, static (free, birdie) => (free, birdie)))
        {
            m_scrollRect.AddChild(m_scrollRect.m_CellTemplates[0],
                new PassLevel(free, birdie, free.m_birdiePassLevel <= level, free.m_birdiePassLevel == level, seenLevels));
            if (free.m_birdiePassLevel == level && level < seasonRule.m_levelMax)
                m_scrollRect.AddChild(m_scrollRect.m_CellTemplates[1], seasonRule);
        }
        m_scrollRect.ReLoadData(resetPosition: false);
        m_birdiePassLevelInfo.Show(isAnimated: true);
        ShowOffer(info);
        ShowOpenMissions();
    }

    void ShowOpenMissions()
    {
        int openCount = Pass.GetMissions()
            .Count(static mission => mission.m_missionCategory == eMISSION_CATEGORY.DAILY && Pass.GetProgress(mission) < mission.Goal);
        m_OpenMissions.Object.Active = openCount > 0 && Pass.Level < Pass.SeasonRuleData?.m_levelMax; // points are useless at the top level
        m_OpenMissions.text = $"{openCount}";
    }

    void ShowOffer(BIRDIE_PASS_INFO info)
    {
        CCashShopItemData? offer = Offer;
        m_Owned.Active = info.isBirdiePass;
        m_enableBirdiePassObject.Active = !info.isBirdiePass && offer is not null;
        if (offer is not null) m_PassPrice.Show(offer.m_needType, 0, (int)offer.m_itemCost);
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked() || Pass.SeasonRuleData is not { } seasonRule) return;
        if (!Windows.ExistPopup && Pass.IsShowBirdiePassRewardOpenEffect()) m_birdiePassOpenAnimationObject01.Active = true;
        m_seasonLeftTimeText.text = ServerClock.GetRemainTimeString(seasonRule.EndDateTime, eTIME_FORMAT.MODE_COMMON);
        ShowOpenMissions(); // midnight brings new ones
        if (Pass.BirdiePassServerInfo is { } info) ShowOffer(info);
    }

    void RestartSeason(bool isNewSeason)
    {
        Windows.CloseMenuDependentPopups(false);
        if (!isNewSeason)
        {
            ExplainAndLeave("BP_MESSAGE_08");
            return;
        }
        Windows.ShowMessagePopup(CTextData.GetText("BP_MESSAGE_07"));
        seenLevels.Clear();
        m_birdiePassLevelInfo.Show(isAnimated: false);
        Refresh();
        m_scrollRect.MoveIndex(NextLevelIndex, lerp: true);
    }

    static void ExplainAndLeave([TextKey] string reason) =>
        Windows.ShowMessagePopup(CTextData.GetText(reason), onConfirmCallback: static () => Windows.ChangeMenu(eMENU_MODE.LOBBY));

    public void OnClickMission() => Windows.ShowBirdiePassMissionPopup();

    public void OnClickBirdiePass()
    {
        if (Offer is { } offer) Windows.AskToBuy(offer);
    }
}

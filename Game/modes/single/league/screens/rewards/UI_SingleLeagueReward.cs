namespace Plumefrolic;

/// <summary>What the season has brought, a page at a time: places, records, missions and the lent gear.</summary>
public sealed class UI_SingleLeagueReward : UIPopupBase
{
    public Lettering m_Word;
    public Q4Text m_Title;

    /// <summary>The sum of the prizes for records or missions; its first child is the template.</summary>
    public SceneObject m_Total;
    public SceneObject m_RankReward;
    public SceneObject m_RecordReward;
    public SceneObject m_MissionReward;
    public SceneObject m_GearReward;
    public UI_SingleLeagueReward_Rank m_Regular;
    public UI_SingleLeagueReward_Rank m_Post;
    public UI_SingleLeagueReward_Rank m_Cup;
    public SceneObject m_Records;
    public InfinityScrollView m_Missions;
    public Image m_ItemIcon;
    public Q4Text m_ItemName;
    public Q4Text m_ItemLevel;
    public SceneObject m_Steps;
    public SceneObject[] m_Dots;
    public Q4Text m_NextText;

    sGAME_ANS_SINGLE_LEAGUE_REWARD rewardAnswer;
    List<SceneObject> pages;
    int page;

    static SingleModeData LeagueData => League.m_data;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EnableBackgroundClose = false;
        rewardAnswer = metadata?.Get<sGAME_ANS_SINGLE_LEAGUE_REWARD>("paid") ?? new();
        SingleLeagueGearData? gear = LeagueGear.m_GearData;
        pages = [m_RankReward];
        if (!LeagueData.OnlyPostSeason) pages.Add(m_RecordReward);
        if (LeagueData.Missions.Count > 0) pages.Add(m_MissionReward);
        if (gear?.GearGroup.RewardItems.Any(step => step.IsReachedBy(gear.Level)) == true) pages.Add(m_GearReward);
        ShowRanks();
        UI_SinglePopupRank.ShowRecords(m_Records);
        UI_SingleLeagueMissionPopup.ShowMissions(m_Missions, atEnd: true);
        if (gear is not null)
        {
            UISingleGearInfo.Show(gear, m_ItemIcon, m_ItemName, m_ItemLevel);
            UISingleGearInfo.ShowSteps(m_Steps, gear);
        }
        Show(0);
    }

    void ShowRanks()
    {
        SingleLeagueTable division = League.GetSingleLeagueTable(LeagueData.Division)!;
        eSINGLE_LEAGUE_TYPE type = LeagueData.Season.Type;
        int regularRank = LeagueData.MyPlayerForRegularResult?.m_totalRankByPoint ?? 0;
        int postRank = LeagueData.PostSeasonMode ? LeagueData.MyPlayer?.m_totalRankByPoint ?? 0 : 0;
        m_Regular.Object.Active = !LeagueData.OnlyPostSeason;
        m_Regular.SetData(LeagueTexts.Place(regularRank), League.GetSingleLeagueRewardInfo(division.GetLeagueReward(type, post: false),
            regularRank));
        m_Post.SetData(LeagueTexts.Place(postRank), League.GetSingleLeagueRewardInfo(division.GetLeagueReward(type, post: true), postRank));
        bool hasPlayedCup = LeagueData.Regular.Games.Any(static game => game.game_type == eSINGLE_GAME_TYPE.COMPETITION
            && LeagueData.Season.Regular.GetValueOrDefault(game.game_index)?.Rank > 0);
        m_Cup.Object.Active = hasPlayedCup;
        m_Cup.SetData(LeagueTexts.CupStage(LeagueData.GetMyLastCupGame()),
            League.GetSingleLeagueRewardInfo(division.GetCupLeagueReward(type), LeagueData.CupRank));
        int finalRank = postRank > 0 ? postRank : regularRank;
        m_Word.Content = CTextData.GetText(postRank == 1 ? "LEAGUE_CHAMPION" : finalRank <= 3 ? "LEAGUE_WELL_PLAYED"
            : "LEAGUE_SEASON_OVER").ToUpperInvariant();
    }

    void Show(int index)
    {
        page = index;
        for (int i = 0; i < pages.Count; i++) pages[i].Active = i == page;
        for (int i = 0; i < m_Dots.Length; i++)
        {
            m_Dots[i].Active = i < pages.Count;
            m_Dots[i].Get<Leaf>()!.Face = i == page ? Color.White : Color.White.WithAlpha(0.4f);
        }
        SceneObject currentPage = pages[page];
        m_Title.text = currentPage == m_RecordReward ? CTextData.GetText("LEAGUE_RECORDS") : currentPage == m_MissionReward
            ? CTextData.GetText("LEAGUE_MISSIONS")
            : currentPage == m_GearReward ? CTextData.GetText("SINGLEMODE_126") : LeagueTexts.Division(LeagueData.Division);
        ShowTotal(currentPage == m_RecordReward ? rewardAnswer.recordRankRewardItem : currentPage == m_MissionReward
            ? rewardAnswer.missionRewardItem : []);
        m_NextText.TextKey = page == pages.Count - 1 ? "LEAGUE_NEXT_SEASON" : "LEAGUE_GO_ON";
    }

    void ShowTotal(List<ITEM_INFO> items)
    {
        IGrouping<(byte Type, int Id), ITEM_INFO>[] kinds =
            [.. items.GroupBy(static item => (item.itemType, item.itemId)).OrderBy(static kind => kind.Key)];
        List<UIPrize> prizes = UIUtil.ResizeChildren<UIPrize>(m_Total.Transform, kinds.Length);
        if (kinds.Length > 0) m_Title.text = CTextData.GetTextFormat("LEAGUE_BROUGHT", m_Title.text);
        for (int i = 0; i < kinds.Length; i++)
            prizes[i].Show((eITEM_TYPE)kinds[i].Key.Type, kinds[i].Key.Id, kinds[i].Sum(static item => item.itemCount));
    }

    public override bool TouchBackButtonClose() => false;

    /// <summary>After the last page come the things that aren't money: first other items, then gear. Then comes the next season.</summary>
    public void OnClickNext()
    {
        if (page + 1 < pages.Count)
        {
            Show(page + 1);
            return;
        }
        OnClose();
        ILookup<bool, ITEM_INFO> items = rewardAnswer.rewardItem.Where(static item => !ItemManager.IsMoneyType((eITEM_TYPE)item.itemType))
            .ToLookup(static item => item.itemType == (byte)eITEM_TYPE.GEAR);
        ITEM_INFO[] otherItems = [.. items[false]];
        ContinueAfter(otherItems.Length > 0 ? Windows.ShowRewardPopup(otherItems) : null, () =>
            ContinueAfter(Windows.ShowGachaBoxResult(new BoxPrizes("", [.. items[true]]) { IsOpen = true }), ChooseNext));
    }

    static void ContinueAfter(UIPopupBase? popup, Action next)
    {
        if (popup is null) next();
        else popup.CloseCallback += next;
    }

    static void ChooseNext() => Windows.ChangeMenu(eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT);

    public void OnClickRankInfo() =>
        Windows.ShowSingleGameRankInGame(LeagueData.PostSeasonMode ? eSINGLE_RANK_PANEL_LIST.POST
            : eSINGLE_RANK_PANEL_LIST.REGULAR);
}

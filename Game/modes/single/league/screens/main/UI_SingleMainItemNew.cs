namespace Plumefrolic;

/// <summary>A round in the season's menu. The next one is larger and opens the round's preview.</summary>
public sealed class UI_SingleMainItemNew : InfinityCell<SingleLeagueGame>, IRefreshable
{
    public Image m_mapImg;
    public Q4Text m_textIndex;
    public Q4Text m_titleName;
    [Optional] public Q4Text? m_Facts;
    [Optional] public Q4Text? m_Team;
    [Optional] public SceneObject? m_Gear;
    [Optional] public UISingleBonus? m_Bonus;
    [Optional] public SceneObject? m_Finished;
    [Optional] public Image? m_achieveImg;
    [Optional] public Q4Text? m_achieveTxt;

    /// <summary>Hidden for cups, which give no points for the season.</summary>
    [Optional] public SceneObject? m_Ranked;
    [Optional] public Q4Text? m_Points;
    [Optional] public Q4Text? m_BirdPoints;
    [Optional] public SceneObject? m_Earned;
    [Optional] public SceneObject? m_Gold;
    [Optional] public Q4Text? m_GoldText;
    [Optional] public SceneObject? m_NotOpen;
    [Optional] public Q4Text? m_NotOpenText;

    SingleLeagueGame ui_data;

    static SingleModeData LeagueData => League.m_data;

    protected override void Show(SingleLeagueGame game)
    {
        ui_data = game;
        SINGLE_MAIN_ITEM_STATE state = LeagueData.GetState(game);
        // rounds that will never open can't be selected
        Object.GetInChildren<Q4Button>(includeHidden: true)!.Interactable = state != SINGLE_MAIN_ITEM_STATE.NOT_OPEN
            || !LeagueData.IsPostSeasonComplete();
        if (LeagueCourses.GetStage(game) is { } stage)
        {
            LeagueCourses.Show(stage, m_mapImg);
            m_Facts?.text = game.game_rule == eGAME_RULE.NEARPIN ? CTextData.GetText("LEAGUE_THREE_BALLS") : LeagueCourses.GetFacts(stage);
        }
        m_textIndex.text = m_Facts is null || m_Finished is not null ? $"{game.game_order_index}" : LeagueTexts.RoundName(game);
        m_titleName.TextKey = game.game_name;
        m_Team?.text = $"{game.need_character_max}";
        m_Gear?.Active = game.league_gear_use && LeagueGear.m_GearData is not null && !LeagueData.PostSeasonMode;
        m_Bonus?.Show(game);
        m_Finished?.Active = state == SINGLE_MAIN_ITEM_STATE.COMPLETE;
        m_NotOpen?.Active = state == SINGLE_MAIN_ITEM_STATE.NOT_OPEN;
        m_NotOpenText?.text = LeagueTexts.OpeningCondition(game);
        if (m_Finished is not null && state == SINGLE_MAIN_ITEM_STATE.COMPLETE) ShowResult(game);
    }

    void ShowResult(SingleLeagueGame game)
    {
        SingleLeagueResult result = LeagueData.GetResult(game.game_index);
        int rank = game.IsStrokePlay ? LeagueData.MyPlayer?.GetRoundLastRank(game.game_index) ?? 0 : 0;
        m_achieveTxt?.text = GetResultText(game);
        m_achieveImg?.Object.Active = rank is >= 1 and <= 3;
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_PATH, $"ICON_RANK_{rank}", m_achieveImg);
        int points = LeagueData.MyPlayer?.GetRoundRankPoint(game.game_index) ?? 0;
        m_Ranked?.Active = points > 0;
        m_Points?.text = $"{points}";
        m_Points?.Color = LeagueColors.OfPoints(game, eSINGLE_EVENT_TYPE.RANK_POINT, LeagueColors.Mint);
        m_BirdPoints?.text = $"{result.BirdPoint:N0}";
        m_BirdPoints?.Color = LeagueColors.OfPoints(game, eSINGLE_EVENT_TYPE.BIRD, LeagueColors.Quiet);
        bool bringsGold = game.game_rule == eGAME_RULE.NEARPIN; // instead of points
        m_Earned?.Active = !bringsGold;
        m_Gold?.Active = bringsGold && result.Rank > 0;
        m_GoldText?.text = $"{GetGold(game, result):N0}";
    }

    /// <summary>The player may have changed from yards to metres.</summary>
    void IRefreshable.Refresh() => m_achieveTxt?.text = GetResultText(ui_data);

    static uint GetGold(SingleLeagueGame game, SingleLeagueResult result) =>
        League.GetSingleLeagueRewardInfo(game.game_reward, RoundedUpMetres.Of(result.Score))?.reward_count_1 ?? 0;

    /// <summary>The player's result in a round that has been played.</summary>
    public static string GetResultText(SingleLeagueGame game)
    {
        SingleLeagueResult result = LeagueData.Regular.Games.Contains(game)
            ? LeagueData.Season.Regular.GetValueOrDefault(game.game_index) ?? SingleLeagueResult.None
            : LeagueData.GetResult(game.game_index);
        SingleLeaguePlayer? ownPlayer = LeagueData.Regular.Games.Contains(game) ? LeagueData.MyPlayerForRegularResult : LeagueData.MyPlayer;
        return result.Rank == 0 ? "-"
            : game.game_rule == eGAME_RULE.NEARPIN ? UIMinigameDistanceInfo.FormatWithUnit(result.Metres)
            : game.IsMatchPlay ? CTextData.GetText(result.Rank == 1 ? "SINGLEMODE_030" : "SINGLEMODE_031")
            : LeagueTexts.Place(ownPlayer?.GetRoundLastRank(game.game_index) ?? 0);
    }

    /// <summary>
    /// A player who is out of the cup can only let it continue. When the finals are decided, their rounds just show the results.
    /// </summary>
    public void OnTouch()
    {
        if (ui_data.game_type == eSINGLE_GAME_TYPE.COMPETITION && LeagueData.GetState(ui_data) == SINGLE_MAIN_ITEM_STATE.PLAYING
            && LeagueData.IsOutOfCup)
            Windows.ShowMessagePopupConfirmReject(null, "LEAGUE_CUP", LeagueData.HasCupTriesLeft ? "SINGLEMODE_107" : "SINGLEMODE_108",
                "800040", ContinueCupProcess, "820103", static () => { });
        else if (LeagueData.IsPostSeasonComplete()) Windows.ShowSingleGameInfoPopup(ui_data);
        else
            Windows.ChangeMenu(ui_data.game_type switch
            {
                _ when ui_data.game_rule == eGAME_RULE.NEARPIN => eMENU_MODE.SINGLE_LEAGUE_MAIN_NEARPIN,
                eSINGLE_GAME_TYPE.POST => eMENU_MODE.SINGLE_LEAGUE_MAIN_OPEN_POST,
                eSINGLE_GAME_TYPE.COMPETITION => eMENU_MODE.SINGLE_LEAGUE_MAIN_CUP,
                _ => eMENU_MODE.SINGLE_LEAGUE_MAIN_OPEN,
            }, new Metadata { { "SingleLeagueGame", ui_data } });
    }

    void ContinueCupProcess() => Network.LeaveLeagueCup(ui_data, static () =>
    {
        Windows.GetMenu<UI_SingleLeagueMainNew>()?.SettingUI();
        Windows.ShowSingleLeagueCupResult(SINGLE_CUP_RESULT_TYPE.LOADING);
    });
}

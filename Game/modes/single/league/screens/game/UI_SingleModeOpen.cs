namespace Plumefrolic;

/// <summary>A round of the league before it starts: where, against whom, and with what.</summary>
public sealed partial class UI_SingleModeOpen : LeagueMenu
{
    public Image m_Course;
    public Q4Text m_Title;
    public Q4Text m_CourseName;
    public Q4Text m_Facts;
    public CourseHoles m_CourseHoles;
    public SceneObject m_Card;
    public SceneObject m_AutoPlay;
    public SceneObject m_AutoPlayOn;
    public UIHotTime m_HotTime;
    public Image m_Golfer;
    public SceneObject m_OneGolfer;
    public SceneObject m_TwoGolfers;
    public UIParticipateCharacter m_Second;
    public SceneObject m_Gear;
    public Image m_GearIcon;
    public Q4Text m_GearName;
    public Q4Text m_GearLevel;
    public SceneObject m_Treats;
    public Q4Text m_TreatsOn;

    /// <summary>Shown if a booster is active for the next round.</summary>
    public SceneObject m_TailwindOn;
    public Q4Text m_GroupTitle;
    public SceneObject m_GroupTurn;
    public Q4Text m_GroupNumber;
    public SceneObject m_Rivals;

    /// <summary>Shown while the players of a cup round or the groups of a closed round aren't known.</summary>
    public Q4Text m_MatchWaits;
    public SceneObject m_NearPinHelp;

    /// <summary>Names the skill that each ball is played with.</summary>
    public Q4Text m_NearPinTip;
    public Q4Text m_NearPinBest;
    public Q4Text m_PrizeTitle;
    public SceneObject m_Prizes;
    public Q4Button m_StartButton;
    public Q4Text m_StartText;
    public Image m_CostIcon;
    public Q4Text m_Cost;

    SingleLeagueGame m_curSingleGame;
    CStage stage;
    int groupIndex;
    SecondTicker ticker;

    /// <summary>
    /// The round is starting. The season already counts it, with equal results for all, so the screen isn't updated any more.
    /// </summary>
    bool isLeaving;

    bool IsNearPin => m_curSingleGame.game_rule == eGAME_RULE.NEARPIN;

    public override void OnEnter(Metadata? metadata)
    {
        m_curSingleGame = metadata?.Get<SingleLeagueGame>("SingleLeagueGame") ?? League.SelectedGame ?? LeagueData.Phase.Games[0];
        League.SelectedGame = m_curSingleGame;
        if (m_curSingleGame.need_character_max == 1) League.Guest = null;
        stage = LeagueCourses.GetStage(m_curSingleGame)!;
        groupIndex = League.GetMyGroupNum(m_curSingleGame);
        base.OnEnter(metadata);
        m_Title.TextKey = m_curSingleGame.game_name;
        m_CourseName.TextKey = stage.mName;
        LeagueCourses.Show(stage, m_Course);
        m_CourseHoles.Show(stage);
        Refresh();
        if (LeagueData.Division != 1 || m_curSingleGame.game_type != eSINGLE_GAME_TYPE.REGULAR) return;
        if (m_curSingleGame.game_order_index == 2) Quests.CheckTutorialStartType(eStartTutorialType.SINGLE_SECOND_GAME_OPEN);
        if (m_curSingleGame.game_order_index == LeagueData.Phase.Games.Count(static game => game.game_type == eSINGLE_GAME_TYPE.REGULAR))
            Quests.CheckTutorialStartType(eStartTutorialType.SINGLE_FINAL_GAME_OPEN);
    }

    /// <summary>What the player has chosen may have changed.</summary>
    public void Refresh()
    {
        m_HotTime.Refresh();
        m_Card.Active = !IsNearPin && (m_curSingleGame.IsStrokePlay || LeagueData.GetTryCount(m_curSingleGame.game_index) > 0);
        ShowAutoPlay();
        ShowTeam();
        ShowGear();
        int treatCount = League.Boosters.Count(static booster => booster.IsOn);
        m_Treats.Active = m_curSingleGame.league_item_use;
        m_TreatsOn.text = treatCount > 0 ? CTextData.GetTextFormat("LEAGUE_TREATS_ON", treatCount)
            : CTextData.GetText("LEAGUE_TREATS_NONE");
        ShowGroup();
        ShowPrizes();
        ShowStart();
        RefreshBoosterInfo();
    }

    public void RefreshBoosterInfo()
    {
        BoosterDataManager.Instance.CheckBoosterCount(stage.HoleCount, eTOTAL_GAME_MODE.LEAGUE);
        m_TailwindOn.Active = BoosterDataManager.Instance.IsAnyOn(stage.HoleCount, eTOTAL_GAME_MODE.LEAGUE);
    }

    /// <summary>Bonus hours may begin or end while the menu is open.</summary>
    protected override void OnFrame()
    {
        if (ticker.HasTicked()) m_HotTime.Refresh();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (!isLeaving) Refresh();
    }

    /// <summary>Where two may play, the second can be a friend's golfer.</summary>
    void ShowTeam()
    {
        List<eCHAR_TYPE> team = League.GetTeam(m_curSingleGame);
        UIUtil.ShowGolferIcon(team[0], m_Golfer);
        m_TwoGolfers.Active = m_curSingleGame.need_character_max > 1;
        m_OneGolfer.Active = !m_TwoGolfers.Active;
        m_Facts.text = IsNearPin ? CTextData.GetText("LEAGUE_THREE_BALLS")
            : team.Count > 1 || League.Guest is not null ? CTextData.GetTextFormat("LEAGUE_TAKING_TURNS", LeagueCourses.GetFacts(stage))
            : LeagueCourses.GetFacts(stage);
        m_Second.SetUI(League.Guest?.characterDeckInfo.charType ?? (team.Count > 1 ? team[1] : eCHAR_TYPE.NONE), League.Guest is not null);
    }

    void ShowGear()
    {
        SingleLeagueGearData? gear = LeagueGear.m_GearData;
        m_Gear.Active = gear is not null && m_curSingleGame.league_gear_use && !LeagueData.PostSeasonMode;
        if (gear is null) return;
        UIUtil.ChangeSprite("Icons/", gear.Look?.img_icon ?? "bag", m_GearIcon);
        m_GearName.TextKey = gear.Look?.name ?? "";
        m_GearLevel.text = LeagueData.Season.UsesGear ? CTextData.GetTextFormat("LEAGUE_GEAR_LEVEL", gear.ShownLevel)
            : CTextData.GetText("LEAGUE_GEAR_RESTS");
    }

    void ShowGroup()
    {
        int groupCount = League.GetMaxGroupNumber(m_curSingleGame);
        bool isStrokePlay = m_curSingleGame.IsStrokePlay; // its groups depend on the places, which may change before the round opens
        bool hasGroups = !IsNearPin && (!isStrokePlay || LeagueData.GetState(m_curSingleGame) != SINGLE_MAIN_ITEM_STATE.NOT_OPEN);
        m_GroupTurn.Active = groupCount > 1 && hasGroups;
        m_GroupNumber.text = $"{groupIndex + 1}/{groupCount}";
        IReadOnlyList<SingleLeaguePlayer> players = !hasGroups ? [] : League.GetGroupPlayers(m_curSingleGame, groupIndex);
        List<UI_SingleMainUserInfo> rows = UIUtil.ResizeChildren<UI_SingleMainUserInfo>(m_Rivals.Transform, Math.Max(players.Count, 1));
        rows[0].Object.Active = players.Count > 0;
        m_MatchWaits.Object.Active = !IsNearPin && players.Count == 0;
        m_MatchWaits.TextKey = isStrokePlay ? "LEAGUE_GROUP_WAITS" : "LEAGUE_MATCH_WAITS";
        bool isOwn = players.Count == 0 ? isStrokePlay || !LeagueData.IsOutOfCup : players.Any(static player => player.IsMyPlayer());
        m_GroupTitle.TextKey = m_curSingleGame switch
        {
            _ when IsNearPin => "LEAGUE_NEAREST",
            { IsMatchPlay: true } => isOwn ? "LEAGUE_YOUR_MATCH" : "LEAGUE_OTHER_MATCH",
            _ => isOwn ? "LEAGUE_GROUP" : "LEAGUE_OTHER_GROUP",
        };
        for (int i = 0; i < players.Count; i++) rows[i].SetUI(players[i]);
        m_NearPinHelp.Active = IsNearPin;
        if (!IsNearPin) return;
        m_NearPinTip.TextKey = NearPin.GetTipKey(stage);
        m_NearPinBest.text = NearPinBest is { } best
            ? CTextData.GetTextFormat("LEAGUE_PIN_BEST", UIMinigameDistanceInfo.FormatWithUnit(best)) : "";
    }

    /// <summary>
    /// The total distance of the player's best balls in metres. For balls played on another device, only the season has the result.
    /// </summary>
    float? NearPinBest => SingleModeManager.FindEntryInNearpinRecordDB(m_curSingleGame.game_index)
        ? SingleModeManager.GetEntryFromNearpinRecordDB(m_curSingleGame.game_index)
        : LeagueData.GetResult(m_curSingleGame.game_index) is { Rank: > 0 } result ? result.Metres : null;

    /// <summary>What the player's balls near the pin have earned; null before they are played.</summary>
    SingleLeagueReward? NearPinReward => IsNearPin && LeagueData.GetResult(m_curSingleGame.game_index) is { Rank: > 0 } result
        ? League.GetSingleLeagueRewardInfo(m_curSingleGame.game_reward, RoundedUpMetres.Of(result.Score)) : null;

    void ShowPrizes()
    {
        List<UISingleRoundPrize> tiles = UIUtil.ResizeChildren<UISingleRoundPrize>(m_Prizes.Transform, 4);
        IReadOnlyList<SingleLeagueReward> rewards = League.GetSingleLeagueRewardList(m_curSingleGame.game_reward);
        SingleLeagueReward? earnedReward = NearPinReward;
        m_PrizeTitle.text = GetPrizeTitle();
        int prizeCount = m_curSingleGame switch
        {
            _ when IsNearPin => rewards.Count,
            { rank_point: 0 } => 0,
            { IsMatchPlay: true } => 2,
            _ => LeagueData.Phase.GetPlaceCount(m_curSingleGame),
        };
        for (int i = 0; i < tiles.Count; i++)
        {
            if (i >= prizeCount) tiles[i].Object.Active = false;
            else if (IsNearPin) tiles[i].SetUI(FormatDistances(rewards[i]), $"{rewards[i].reward_count_1:N0}", rewards[i] == earnedReward);
            else tiles[i].SetUI($"{i + 1}", $"{League.GetRankPointAtGame(m_curSingleGame, (uint)i + 1)}",
                LeagueData.MyPlayer?.GetRoundLastRank(m_curSingleGame.game_index) == i + 1);
        }
    }

    string GetPrizeTitle()
    {
        if (IsNearPin) return CTextData.GetTextFormat("LEAGUE_DISTANCES_BRING", DistanceUnits.GetDistanceUnitString());
        if (LeagueData.Phase.IsEliminationRound(m_curSingleGame))
            return CTextData.GetTextFormat("LEAGUE_PLACES_GO_ON", m_curSingleGame.cut_off);
        if (m_curSingleGame.rank_point != 0) return CTextData.GetText("LEAGUE_PLACES_BRING");
        bool isFinal = LeagueData.GetCupMatchRoundName(m_curSingleGame.game_order_index) <= 2;
        return CTextData.GetText(isFinal ? "LEAGUE_WINNER_WINS" : "LEAGUE_WINNER_BRINGS");
    }

    static string FormatDistances(SingleLeagueReward reward) => reward.max < 999
        ? $"{DistanceUnits.GetDistance(reward.min):0}-{DistanceUnits.GetDistance(reward.max):0}"
        : $"{DistanceUnits.GetDistance(reward.min):0}+";

    public void OnClickPrevGroup() => TurnGroup(-1);

    public void OnClickNextGroup() => TurnGroup(1);

    void TurnGroup(int offset)
    {
        int groupCount = League.GetMaxGroupNumber(m_curSingleGame);
        groupIndex = (groupIndex + offset + groupCount) % groupCount;
        ShowGroup();
    }

    public void OnClickCharacterSet() => Windows.ShowCharacterSelectPopup(eDeckType.singlegame);

    public void OnClickFriend() => Windows.ShowFriendCharacterUsePopup();

    public void OnClickCard() => Windows.ShowSingleGameInfoPopup(m_curSingleGame);

    void ShowAutoPlay()
    {
        m_AutoPlay.Active = !IsNearPin && AutoSimulationManager.Instance.IsAutoSimulationControl(eTOTAL_GAME_MODE.LEAGUE);
        m_AutoPlayOn.Active = RoomManager.IsAutoPlaying(eTOTAL_GAME_MODE.LEAGUE);
    }

    /// <summary>The golfer will play alone. The player can take over at any time.</summary>
    public void OnClickAutoPlay()
    {
        RoomManager.SetAutoPlaying(eTOTAL_GAME_MODE.LEAGUE, !m_AutoPlayOn.Active);
        ShowAutoPlay();
        if (m_AutoPlayOn.Active) Windows.ShowInstancePopup("SINGLEMODE_112");
    }

    public void OnClickGearUse() => Windows.ShowSingleGearUse();

    public void OnClickBooster() => Windows.ShowSingleBoosters();

    public void OnClickTailwind() => Windows.ShowPopupBoosterControl(eTOTAL_GAME_MODE.LEAGUE, m_curSingleGame);
}

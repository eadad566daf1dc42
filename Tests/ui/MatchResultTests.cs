using System.Text.Json.Nodes;
using NetMessage;
using Q4;
using Q4.GAME;
using Record = Q4.GAME.Record;

namespace Plumefrolic.Tests;

/// <summary>What a match pays, and what is said about it.</summary>
public sealed class MatchResultTests : GolferTest
{
    [Fact]
    public void The_gear_bonus_is_separated_from_the_good_shots()
    {
        var points = RoundBirdPoints.FromServer(120f,
        [
            new SHOT_POINT_CNT { type = eSHOT_COMPENSATION.BIRDIE, cnt = 2 },
            new SHOT_POINT_CNT { type = eSHOT_COMPENSATION.BIRDPOINT_ABILITY, cnt = 15 },
            new SHOT_POINT_CNT { type = eSHOT_COMPENSATION.PAR, cnt = 0 },
        ]);
        Assert.Equal((105, 15), (points.Total, points.Bonus));
        Assert.Equal(2, Assert.Single(points.Lines).Count);
    }

    /// <summary>
    /// The game shows the points for the grade on their own line, not as a part of what gear adds. The server knows which grade has
    /// counted.
    /// </summary>
    [Fact]
    public void A_player_sees_everything_his_gear_added()
    {
        var bonus = new RoundBonus { GradePoints = 20 };
        bonus.Add(eABILITY_EFFECT.BIRDPOINT, 100);
        var hole = new Server.HolePlay { BirdPoints = 336f };
        hole.GoodShots.AddRange(Enumerable.Repeat(eSHOT_COMPENSATION.BIRDIE, 8)); // 42 each
        sGAME_NOT_CLUB_MATCH_MODE_REWARD notice = Server.WarWages.CreateNotice([hole], bonus);
        RoundBirdPoints shownPoints = RoundBirdPoints.FromServer(notice.birdPoint, notice.birdPointCntList, new BirdPointLine("", 1, 25f));
        Assert.Equal((356, 356, 20f), (shownPoints.Total, shownPoints.Bonus, shownPoints.Lines[^1].Points));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void Giving_up_forfeits_the_pay_for_scores(bool hasGivenUp, int lines)
    {
        var round = new RoundingRecord();
        round.mRecords.PushHoleRecord(new Record { mHole = 1, mPar = 4, mShotCount = 3, mHoleOut = true, mGreenOnCnt = 1 });
        Assert.Equal(lines, RoundBirdPoints.FromRound(round, CTerrain.Instance.mCurStage, hasGivenUp).Lines.Count);
    }

    /// <summary>A meal helps the golfer until the end of the round, but the server checks the time.</summary>
    [Theory]
    [InlineData(1, 20)]
    [InlineData(-1, 0)]
    public void A_meal_that_expired_during_the_round_adds_nothing_more(int minutesLeft, int percent)
    {
        int[] meals = [480004, 480005];
        AddMeals(minutes: 1);
        Golfer.SetAbility();
        AddMeals(minutesLeft);
        Assert.Equal((percent, (float)percent),
            (InGameDataManager.Instance.GetTotalBirdiePointIncreaseEffect(), Golfer.GetAbility(eABILITY_EFFECT.EXP)));

        void AddMeals(int minutes) => ItemManager.Instance.setServerRewardInfo(meals.Select(meal => new ITEM_INFO
        {
            itemType = (byte)eITEM_TYPE.BUFF, itemId = meal, expirationTime = TimeManager.Instance.GetCurrentTime()
                .AddMinutes(minutes).DBTIMESTAMP(),
        }));
    }

    [Fact]
    public void A_new_grade_counts_from_the_next_match_on()
    {
        MatchModeManager matches = MatchModeManager.Instance;
        RoomManager room = RoomManager.Instance;
        room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH;
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.SILVER, allTimeBestGrade = eMATCH_GRADE.SILVER },
            isUpdate: false);
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.GOLD, allTimeBestGrade = eMATCH_GRADE.GOLD },
            isUpdate: true);
        Assert.Equal(eMATCH_GRADE.SILVER, room.m_tMyPlayer.grade);
        Assert.Equal(matches.GetMatchGradeRule(eMATCH_GRADE.SILVER).birdPoint, StandingPoints.ForRound!.Points);
        Assert.True(matches.m_bIsShowGradeInfo);
        matches.SetPreviousMatchData();
        Assert.Equal(eMATCH_GRADE.GOLD, room.m_tMyPlayer.grade);
    }

    [Theory]
    [InlineData(eMATCH_GRADE.STONE, eMATCH_GRADE.IRON, true)]
    [InlineData(eMATCH_GRADE.BRONZE, eMATCH_GRADE.IRON, false)]
    [InlineData(eMATCH_GRADE.IRON, eMATCH_GRADE.IRON, false)]
    public void The_platform_learns_of_a_grade_when_a_match_has_reached_it(eMATCH_GRADE before, eMATCH_GRADE after, bool isReported)
    {
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { grade = before }, isUpdate: false);
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { grade = after }, isUpdate: true);
        Assert.Equal(isReported, Engine.Settings.Current.Has(nameof(eSINGULAR_EVENT.Grade_Match_Iron)));
    }

    [Theory]
    [InlineData(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH, true)]
    [InlineData(eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH, false)]
    public void Two_friends_hear_only_who_has_won(eMULTI_GAME_MODE mode, bool hasBoard)
    {
        UIRoundResultMatch result = ShowWholeResult(mode);
        Assert.Equal((true, hasBoard), (result.m_Title.Active, result.m_RoundResultBoard.Active));
    }

    /// <summary>Even if the player stays in the same grade.</summary>
    [Fact]
    public void A_ranked_matchs_points_are_counted_before_its_result_is_shown()
    {
        MatchModeManager matches = MatchModeManager.Instance;
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.SILVER, ladderPoint = 1040 }, isUpdate: false);
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.SILVER, ladderPoint = 1052 }, isUpdate: true);
        UIRoundResultMatch result = StartResult(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH);
        result.SetResultBoard();
        UI_MatchModeGradeChange? change = null;
        Pilot.WaitUntil("the points are shown", () => (change = UIWindowManager.Instance!.GetPopup<UI_MatchModeGradeChange>()) is not null);
        Pilot.WaitSeconds(3f);
        Assert.Equal(("+12", "1,052", "", false),
            (change!.m_Change.text, change.m_Emblem.m_Points!.text, change.m_Description.text, result.m_RoundResultBoard.Active));
        change.OnClickSkip();
        Pilot.WaitUntil("the result is shown", () => result.m_RoundResultBoard.Active);
        Assert.Equal("1,052", result.m_Points.m_rankPointCurrentText.Content);
    }

    /// <summary>The web server may send the new place when the result is already visible.</summary>
    [Fact]
    public void A_master_sees_his_new_rank()
    {
        MatchModeManager matches = MatchModeManager.Instance;
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.MASTER_2, ladderPoint = 2800 }, isUpdate: false);
        UIRoundResultMatch result = ShowWholeResult(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH);
        matches.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.MASTER_2, ladderPoint = 2825 }, isUpdate: true);
        result.SetResultBoard();
        Assert.DoesNotContain("40", result.m_Points.m_Name.text);
        matches.SetUserRank(isMyRank: true, JsonNode.Parse("""{"rank":40}"""));
        result.UpdateMasterRanking();
        Assert.Contains("40", result.m_Points.m_Name.text);
    }

    /// <summary>None of it is paid.</summary>
    [Theory]
    [InlineData(false, "5")]
    [InlineData(true, "0")]
    public void Good_shots_in_an_online_match_do_not_count_after_giving_up(bool hasGivenUp, string points)
    {
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.PushHoleRecord(
            new Record { mHole = 1, mPar = 4, mShotCount = 5, mHoleOut = true, mGreenOnCnt = 1 });
        if (hasGivenUp) MatchModeManager.Instance.giveUpPlayerVexaKey = RoomManager.Instance.m_tMyPlayer.userVexaKey;
        UIRoundResultMatch result = ShowWholeResult(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH);
        Pilot.WaitSeconds(1f);
        Assert.Equal(points, result.m_BirdPointBoard.m_BirdPointTotalText.Content);
    }

    [Fact]
    public void Late_payments_by_the_server_are_shown_too()
    {
        UIRoundResultMatch result = ShowWholeResult(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH);
        result.ReceiveReward(new sGAME_NOT_MATCH_MODE_REWARD
        {
            birdPoint = 84f, birdPointCntList = [new SHOT_POINT_CNT { type = eSHOT_COMPENSATION.BIRDIE, cnt = 2 }],
        });
        var levelUp = new sGAME_NOT_CHAR_LEVEL_UP();
        (levelUp.isCharUpdate[0], levelUp.charLevel[0], levelUp.charGainSkillPoint[0]) = (true, 1, 3);
        result.SetServerGameNotifyLevelUpData(levelUp);
        Assert.False(result.m_FirstReward.Object.Active);
        const int PlayOneMission = 3;
        foreach (bool isOfThisRound in (bool[])[false, true])
        {
            DateTime completionTime = isOfThisRound ? TimeManager.Instance.GetCurrentTime().AddSeconds(1)
                : CEngine.Instance!.RoundStartTime.AddSeconds(-1);
            MissionManager.Instance.SetMissions(eMISSION_LIST.DAILY,
                [new MISSION_DAILY_INFO { missionID = PlayOneMission, missionCount = 1, startDate = completionTime.DBTIMESTAMP() }]);
            result.OnMissionReceived();
            Assert.Equal(isOfThisRound, result.m_FirstReward.Object.Active);
        }
        Pilot.WaitSeconds(2f);
        Assert.Equal("84", result.m_BirdPointBoard.m_BirdPointTotalText.Content);
        Assert.Contains("3", result.m_RewardRoot.Object.GetAllInChildren<UIResultRewardInfo>()
            .Select(static entry => entry.m_itemCountText.text));
    }

    /// <summary>The gold for both is shown side by side. Without a good shot, there is only gold for the place.</summary>
    [Theory]
    [InlineData(195, "Bird points", "Place 1")]
    [InlineData(0, "Place 1", "Place 1")]
    public void The_league_separates_pay_for_good_shots_from_pay_for_the_rank(int birdPoints, params string[] reasons)
    {
        UIRoundResultMatch result = ShowWholeResult(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH);
        result.Count(birdPoints);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        result.ReceiveRewardItemData([.. reasons.Select(static _ => new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 300 })],
            []);
        Pilot.WaitSeconds(2f);
        Assert.Equal(reasons,
            result.m_RewardRoot.Object.GetAllInChildren<UIResultRewardInfo>().Select(static entry => entry.m_Reason.text));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_good_shots_are_listed_whether_or_not_they_are_counted_one_by_one(bool isSkipped)
    {
        UIResultBirdPointBoard board = ShowWholeResult(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH).m_BirdPointBoard;
        board.CheckBirdiePoints(
            new RoundBirdPoints([.. Enumerable.Range(1, 20).Select(static count => new BirdPointLine("", count, 1f))], 20, 0));
        if (isSkipped) board.Object.Get<Q4ClickHandler>()!.callback!();
        Pilot.WaitSeconds(4f);
        Assert.True(board.m_List.Range.Y > 0f);
        Assert.Equal(board.m_List.Range, board.m_List.Offset);
    }

    /// <summary>Otherwise, coins would fly across it.</summary>
    [Fact]
    public void A_new_level_is_celebrated_when_the_money_is_counted()
    {
        UIRoundResultMatch result = ShowWholeResult(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH);
        result.ReceiveReward(
            new sGAME_NOT_MATCH_MODE_REWARD { rewards = [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 300 }] });
        var levelUp = new sGAME_NOT_CHAR_LEVEL_UP();
        (levelUp.isCharUpdate[0], levelUp.charLevel[0], levelUp.charGainExp[0]) = (true, 2, 100);
        result.SetServerGameNotifyLevelUpData(levelUp);
        UIWindowManager windows = UIWindowManager.Instance!;
        Pilot.WaitUntil("the level is celebrated", () => windows.GetPopup<UIGolferLevelUp>() is not null);
        Assert.Null(windows.GetPopup<UI_MoneyAlarm>());
    }

    [Fact]
    public void Queued_results_wait_for_a_talking_player()
    {
        bool isNext = false;
        var queue = new WindowQueue(Golfer);
        queue.Add(static () => CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial("TALK_03", 0, null));
        queue.Add(() => { isNext = true; });
        Pilot.WaitSeconds(1f);
        Assert.False(isNext);
        CInGameDramaStarter.Instance!.EndDrama();
        Pilot.Step(2);
        Assert.True(isNext);
    }

    UIRoundResultMatch ShowWholeResult(eMULTI_GAME_MODE mode)
    {
        UIRoundResultMatch result = StartResult(mode);
        Pilot.WaitUntil("the exit buttons are shown", () => result.uiRoundResultComplete.Object.Active);
        return result;
    }

    static UIRoundResultMatch StartResult(eMULTI_GAME_MODE mode)
    {
        RoomManager room = RoomManager.Instance;
        (room.NetworkType, room.MultiGameMode, room.m_GameRuleType) = (eNETWORK_TYPE.MULTI, mode, eGAME_RULE.MATCH);
        Engine.UIRect menu = UIWindowManager.Instance!.GetRoot(UIWindowBase.EnumUIWindowType.menu);
        var result =
            CEngine.ShowPrefabUI(menu, "UI_RoundResult_MATCH", PathData.UI_PREFAB_PATH, setactive: true)!.Get<UIRoundResultMatch>()!;
        result.Init();
        result.StartUI();
        result.OnClickSkipAnimation();
        return result;
    }

    [Fact]
    public void A_consolation_cannot_be_closed_by_mistake_and_comes_once()
    {
        MatchModeManager.Instance.matchLoseRewardList = [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 300 }];
        UIWindowManager windows = UIWindowManager.Instance!;
        var popup = (UIRoundResultMatchLoseReward)windows.ShowRoundResultMatchLoseReward()!;
        Pilot.WaitSeconds(1.5f);
        popup.OnClickClose();
        Assert.NotNull(windows.GetPopup<UIRoundResultMatchLoseReward>());
        Pilot.WaitSeconds(1f);
        popup.OnClickClose();
        Pilot.WaitSeconds(0.5f);
        Assert.Null(windows.GetPopup<UIRoundResultMatchLoseReward>());
        Assert.Empty(MatchModeManager.Instance.matchLoseRewardList);
    }

    [Theory]
    [InlineData(3, 55, "4h")]
    [InlineData(3, 50, "3h")]
    [InlineData(27, 10, "27h")]
    public void A_buff_shows_its_hours(int hours, int minutes, string text) =>
        Assert.Equal(text, UIRoundResultMatchLoseRewardSlot.FormatRemainingHours(new TimeSpan(hours, minutes, 0)));
}

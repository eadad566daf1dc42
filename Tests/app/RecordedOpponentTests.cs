using NetMessage;
using Plumefrolic.Pilot;
using Q4;
using Q4.GAME;

namespace Plumefrolic.Tests;

/// <summary>Opponents are assembled from holes that players have recorded.</summary>
public sealed class RecordedOpponentTests : IDisposable
{
    const uint FrontNine = 1010;

    /// <summary>A stage with tees that no house golfer has played.</summary>
    const uint UnplayedStage = 10602;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    ReplayDownloadResult Download(ReplayAIDownloadInfo request)
    {
        List<ReplayDownloadResult> results = [];
        ReplayDataManager.Instance.RequestDownloadReplayRoundData(request, results.Add);
        pilot.WaitUntil("the download is over", () => results.Count > 0, 60f);
        pilot.WaitSeconds(1f);
        return Assert.Single(results);
    }

    [Fact]
    public void A_search_ends_with_a_round_or_the_news_that_there_is_none()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        pilot.TeeOff();
        int strokes = ScriptedGolfer.PlayHole(pilot, 1);
        pilot.WaitUntil("the next hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        ReplayHoleData recordedHole = ReplayDataManager.Instance.LoadFromFile()!.ReplayHoleDataList[0];
        sbyte score = recordedHole.HoleRecord.mScore;
        byte cupIndex = recordedHole.HoleLoadingInfo.envHolecupIndex;
        var leagueRequest = new ReplayAIDownloadInfo(FrontNine, 1) { m_fixedScores = [score], m_fiexdHoleCupIndexes = [cupIndex] };

        ReplayRoundData foundRound = Download(leagueRequest).Round!;
        Assert.Equal((recordedHole.HoleId, strokes),
            (foundRound.ReplayHoleDataList[0].HoleId, foundRound.ReplayHoleDataList[0].ShotTimelineList.Count));
        Assert.Null(ReplayInspection.FindFault(new ReplayRoundData
        {
            ReplayHoleDataList = foundRound.ReplayHoleDataList, DeckInfo = foundRound.ReplayHoleDataList[0].PlayerDeckInfo,
        }));
        Assert.Equal(new ReplayDownloadResult(null, Error: "NERR_NOTHING_ITEM"), Download(leagueRequest with { StageId = UnplayedStage }));
        Assert.Null(Download(leagueRequest with { m_fixedScores = [] }).Round);

        // Anybody can have sent this recording. If no opponent can be made from it, the player must not wait for ever.
        recordedHole.HoleId = CStageData.Instance.GetStage(UnplayedStage)!.GetHoleIDByIndex(1);
        PLAY_DECK_INFO golfer = recordedHole.PlayerDeckInfo.DeckInfoList[0];
        foreach (Action damageRecording in (Action[])[() => golfer.costumeRank = [], () => golfer.costume = null!,
            recordedHole.PlayerDeckInfo.DeckInfoList.Clear])
        {
            damageRecording();
            WebManager.Instance.GAME_REQ_SAVE_PLAYDATA_FOR_AI_DATA((int)recordedHole.HoleId, 200, score, cupIndex,
                Compression.Zip(ReplayJson.Write(recordedHole)));
            for (int randomKey = 1; randomKey <= 2; randomKey++)
                Assert.Equal(new ReplayDownloadResult(null, Error: ""),
                    Download(leagueRequest with { StageId = UnplayedStage, m_randKey = randomKey }));
        }

        // A match without regular holes only has the play-off, which nobody has to record.
        ReplayRoundData playOff = Download(new ReplayAIDownloadInfo(FrontNine, 1) { m_isMatchGame = true, m_matchLadderPoint = 0 }).Round!;
        Assert.True(playOff.ReplayHoleDataList[0].IsExtraTimeHole);
        Assert.Equal(2,
            Download(new ReplayAIDownloadInfo(1020, 2) { m_isMatchGame = true, m_matchLadderPoint = 0 }).Round?.ReplayHoleDataList.Count);
        ReplayDownloadResult matchResult = Download(new ReplayAIDownloadInfo(UnplayedStage, 2)
        {
            m_isMatchGame = true, m_matchLadderPoint = 0
        });
        Assert.Equal((null, true), (matchResult.Round, matchResult.CanRetry));
    }

    SingleLeagueGame BeginSeason(eSINGLE_LEAGUE_TYPE type = eSINGLE_LEAGUE_TYPE.HALF)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        SingleModeManager league = SingleModeManager.Instance;
        CNetwork.Instance.StartLeagueSeason(1, type, eGEAR_TYPE.PUTTER, static () => { }, static () => { });
        pilot.WaitSilently("the season begins", () => league.m_data.SeasonId != 0 && !CNetwork.Instance.mSeqProcess.IsWait);
        return league.m_data.Phase.Games.First(static game => game.IsStrokePlay);
    }

    [Fact]
    public void League_rivals_bring_as_many_golfers_as_the_player()
    {
        BeginSeason(eSINGLE_LEAGUE_TYPE.FULL);
        SingleModeManager league = SingleModeManager.Instance;
        SingleLeagueGame game = league.m_data.Phase.Games.First(static game => game is { IsStrokePlay: true, need_character_max: 2 });
        bool isSearchOver = false;
        league.FindOpponents(game, () => isSearchOver = true);
        pilot.WaitUntil("the rivals are found", () => isSearchOver, 60f);
        Assert.NotEmpty(AINPCManager.Instance.AIReplayRoundDataList);
        Assert.All(AINPCManager.Instance.AIReplayRoundDataList, rival => Assert.Equal(league.GetTeam(game).Count, rival.TagPlayCharCount));
    }

    /// <summary>Otherwise, the rivals would come to the match, too.</summary>
    [Fact]
    public void A_match_search_replaces_the_search_for_rivals()
    {
        SingleLeagueGame game = BeginSeason();
        bool isRivalSearchOver = false;
        MatchOpponent? opponent = null;
        SingleModeManager.Instance.FindOpponents(game, () => isRivalSearchOver = true);
        MatchOpponent.Search(foundOpponent => opponent = foundOpponent);
        pilot.WaitUntil("the opponent is there", () => opponent is not null, 30f);
        pilot.WaitSeconds(2f);
        Assert.True(isRivalSearchOver);
        Assert.Equal(opponent!.Name, Assert.Single(AINPCManager.Instance.AIReplayRoundDataList).NickName);
    }

    /// <summary>Otherwise, the rivals would come along if the server answered late.</summary>
    [Fact]
    public void Searching_for_invitational_company_cancels_the_search_for_rivals()
    {
        SingleModeManager.Instance.FindOpponents(BeginSeason(), static () => { });
        Assert.True(ReplayDataManager.Instance.IsReplayDataDownloading);
        OpenInvitationalManager.Instance.FindOpponents(static () => { });
        Assert.False(ReplayDataManager.Instance.IsReplayDataDownloading);
    }

    /// <summary>The game doesn't know how many holes the match had.</summary>
    [Fact]
    public void A_match_that_is_paid_in_the_lobby_has_used_up_tailwind()
    {
        BeginSeason();
        int ownedTailwind = BoosterDataManager.OwnedTailwind;
        InventoryManager.Instance.SetCount(InventoryManager.Instance.GetHaveSpend(eSPEND_TYPE.BOOSTER)!.server_idx, ownedTailwind + 3);
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_MATCH_MODE_REWARD
        {
            rewardApplyInfo = [new REWARD_APPLY_INFO { applyType = eREWARD_APPLY_TYPE.BOOSTER }],
        }, Interface.SESSION_TYPE.GAME);
        pilot.WaitUntil("the tailwind is counted again", () => BoosterDataManager.OwnedTailwind == ownedTailwind);
    }

    /// <summary>The player may have left the first search for a friend's round.</summary>
    [Fact]
    public void A_second_search_for_rivals_is_not_disturbed_by_the_first()
    {
        SingleLeagueGame game = BeginSeason();
        SingleModeManager league = SingleModeManager.Instance;
        string finishedSearches = "";
        league.FindOpponents(game, () => finishedSearches += "first ");
        league.FindOpponents(game, () => finishedSearches += "second ");
        pilot.WaitUntil("the rivals are there", () => finishedSearches.Contains("second"), 30f);
        pilot.WaitSeconds(2f);
        Assert.Equal("second ", finishedSearches);
        Assert.Distinct(AINPCManager.Instance.AIReplayRoundDataList.Select(static rival => rival.NickName));
    }

    /// <summary>At a normal cup, the last putt would run past.</summary>
    [Fact]
    public void Holes_played_to_a_wide_cup_are_not_reused()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, UnplayedStage, 1);
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(
            new InGameSpecialRuleData { ruleType = eSPECIAL_RULE_CATEGORY.HOLE_SIZEUP, ruleInfoCount = 2 });
        ScriptedGolfer.PlayHole(pilot, 1);
        pilot.WaitUntil("the next hole begins", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        ReplayHoleData recordedHole = ReplayDataManager.Instance.LoadFromFile()!.ReplayHoleDataList[0];
        Assert.True(recordedHole.IsHoleDataValidation(recordedHole.HoleRecord.mPar, recordedHole.HoleRecord.mScore));
        Assert.Null(Download(new ReplayAIDownloadInfo(UnplayedStage, 1)
        {
            m_fixedScores = [recordedHole.HoleRecord.mScore], m_fiexdHoleCupIndexes = [recordedHole.HoleLoadingInfo.envHolecupIndex],
        }).Round);
    }

    public static TheoryData<string, Action<RoomManager>, bool> Rounds => new()
    {
        { "practice", static _ => { }, true },
        { "three balls from the tee", static room => room.m_GameRuleType = eGAME_RULE.NEARPIN, false },
        { "a lesson", static room => room.IsGameTipMode = true, false },
        {
            "a storm that a room's rules keep away", static _ =>
            {
                SingleRoundingSave.Instance.SetHoleLoadingInfoWindChange(9d);
                CTerrain.Instance.SetWind(0d, 0);
            },
            false
        },
        {
            "a day on which nobody remembers his talents", static _ =>
                InGameSpecialRuleManager.Instance.AddSetSpecialRule(new() { ruleType = eSPECIAL_RULE_CATEGORY.BAN_CHARACTER_SKILL_TREE }),
            false
        },
    };

    /// <summary>
    /// Otherwise, an opponent would return to the tee after each ball, bring a storm along, or seem to hole a ball that has missed.
    /// </summary>
    [Theory]
    [MemberData(nameof(Rounds))]
    public void Unusual_holes_are_not_reused(string description, Action<RoomManager> changeRound, bool isReused) =>
        Assert.True(PlayHoleAndFindOpponent(() => changeRound(RoomManager.Instance)) is not null == isReused, description);

    public static TheoryData<string, Action, int> HolesWithoutBox => new()
    {
        { "luck", static () => { }, 0 },
        { "the luck of a recorded opponent", static () => CTerrain.Instance.SetSkillFieldEventSetting(0, 0), 0 },
        {
            "a room", static () =>
            {
                CTerrain.Instance.SetSkillFieldEventSetting(0, 0);
                RoomManager.Instance.NetworkType = eNETWORK_TYPE.MULTI;
            },
            CTerrain.ANY_FIELD_EVENT
        },
        {
            "a task", static () => InGameSpecialRuleManager.Instance.AddSetSpecialRule(new()
            {
                ruleType = eSPECIAL_RULE_CATEGORY.BAN_FIELD_SKILL,
                ruleInfoIndex = [.. CSkillData.Instance.GetSpecialSkillList().Select(static skill => (int)skill)],
            }),
            CTerrain.ANY_FIELD_EVENT
        },
    };

    /// <summary>Otherwise, there would be fewer and fewer boxes in matches, or more and more if bad luck didn't count.</summary>
    [Theory]
    [MemberData(nameof(HolesWithoutBox))]
    public void Holes_without_a_skill_box_leave_the_player_his_own_luck(string reason, Action preventBox, int expectedBoxPosition)
    {
        ReplayRoundData opponentRound = PlayHoleAndFindOpponent(() =>
        {
            CTerrain.Instance.SetSkillFieldEventSetting(CTerrain.ANY_FIELD_EVENT, CTerrain.ANY_FIELD_EVENT);
            SingleRoundingSave.Instance.SetHoleLoadingInfoSkillBox(0, 0);
            preventBox();
        })!;
        Assert.Equal((reason, expectedBoxPosition), (reason, opponentRound.ReplayHoleDataList[0].HoleLoadingInfo.fieldEventPos));
    }

    /// <summary>The player's own gear doesn't matter.</summary>
    [Fact]
    public void A_recorded_golfer_with_lent_gear_is_met_with_that_gear()
    {
        const int HeronGearId = 410051;
        ReplayRoundData opponentRound = PlayHoleAndFindOpponent(static () =>
        {
            InGameSpecialRuleManager.Instance.AddSetSpecialRule(
                new() { ruleType = eSPECIAL_RULE_CATEGORY.GEAR_EQUIP, ruleInfoIndex = [.. Enumerable.Range(HeronGearId, 7)] });
            RoomManager.Instance.NetworkType = eNETWORK_TYPE.MULTI;
        })!;
        Assert.Equal(Enumerable.Range(HeronGearId, 7),
            opponentRound.ReplayHoleDataList[0].PlayerDeckInfo.DeckInfoList[0].eqGearsInfo.Select(static gear => gear.itemId));
    }

    /// <summary>One player finishes the hole in three strokes, and another one looks for an opponent there.</summary>
    ReplayRoundData? PlayHoleAndFindOpponent(Action changeRound)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, UnplayedStage, 1);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
        changeRound();
        Records roundRecords = RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords;
        roundRecords.ShotTimelineList =
            [CreateStroke(eTERRAIN_TYPE.GREEN), CreateStroke(eTERRAIN_TYPE.GREEN), CreateStroke(eTERRAIN_TYPE.HOLE)];
        byte par = CTerrain.Instance.mCurHole!.mPar;
        roundRecords.PushShotRecord(new ShotRecord { mHole = 1, mPar = par, mShotCount = 3, mScore = (sbyte)(3 - par), mHoleOut = true });
        Assert.True(roundRecords.HoleEnd(0f));
        return Download(new ReplayAIDownloadInfo(UnplayedStage, 1)
        {
            m_fixedScores = [(sbyte)(3 - par)], m_fiexdHoleCupIndexes = [SingleRoundingSave.Instance.HoleLoadingInfo.envHolecupIndex],
        }).Round;
    }

    /// <summary>A single stroke from in front of the green isn't an ordinary hole.</summary>
    [Fact]
    public void A_play_off_is_announced_as_one()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, UnplayedStage, 1);
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
        CTerrain terrain = CTerrain.Instance;
        Assert.True(terrain.mCurStage.SetHoleList([terrain.mCurHole!.mID]));
        terrain.mCurStage.StartExtraHole();
        terrain.StartHole(2);
        Records roundRecords = RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords;
        roundRecords.ShotTimelineList = [CreateStroke(eTERRAIN_TYPE.GREEN)];
        roundRecords.PushShotRecord(new ShotRecord { mHole = terrain.GetHoleIndex(), mPar = 3, mShotCount = 1, mScore = -2 });
        Assert.True(roundRecords.HoleEnd(0f));
        string? playData = null;
        WebManager.Instance.GAME_REQ_GET_PLAYDATA_FOR_MATCH_AI_DATA((int)terrain.mCurHole!.mID, ReplayAIDownloadInfo.PlayOffScore,
            answer => playData = $"{answer!["playData"]}", static _ => { });
        pilot.WaitUntil("the web server has answered", () => playData is not null);
        Assert.True(ReplayJson.Read(Compression.Unzip(Convert.FromBase64String(playData!)))!.IsExtraTimeHole);
    }

    static ReplayShotTimeline CreateStroke(eTERRAIN_TYPE endTerrain) => new()
    {
        PlayerActionDataList = [new ReplayPlayerActionData(0.5f, new byte[ReplayPlayerActionData.Length])],
        PlayerShotData = new ReplayPlayerShotData
        {
            Time = 6f,
            ShotInfo1 = new SHOT_INFO1
            {
                ballspeed = 0.04f, Yangle = 20f, ballposx = 1f, balldstz = 90f, clubType = eCLUB_TYPE.CT_7I,
                skill = SKILL.COUNT, skill2 = SKILL.COUNT
            },
            ShotInfoEx = new SHOT_INFO_EX
            {
                ballposx = 1f, ballresultz = 80f, shotType = eSHOT_TYPE.NORMAL, endAreaType = (sbyte)endTerrain
            },
        },
    };

    /// <summary>The rivals' scores are known before they play.</summary>
    [Fact]
    public void Rivals_in_a_round_play_their_own_strokes_to_the_same_cups()
    {
        const uint LeagueStage = 20102;
        sbyte[] scores = [0, 0, 0];
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        var rivals = new List<ReplayRoundData>();
        while (rivals.Count < 2)
        {
            rivals.Add(Download(new ReplayAIDownloadInfo(LeagueStage, scores.Length)
            {
                m_fixedScores = scores, m_fiexdHoleCupIndexes = rivals.FirstOrDefault()?.Cups, m_randKey = 1, SimultaneousRounds = rivals,
            }).Round!);
            foreach (ReplayHoleData hole in rivals[0].ReplayHoleDataList) // now there is a recording with these scores, but only one
                WebManager.Instance.GAME_REQ_SAVE_PLAYDATA_FOR_AI_DATA((int)hole.HoleId, 200, hole.HoleRecord.mScore,
                    hole.HoleLoadingInfo.envHolecupIndex, Compression.Zip(ReplayJson.Write(hole)));
        }
        Assert.All(rivals, rival => Assert.Equal(scores, rival.ReplayHoleDataList.Select(static hole => hole.HoleRecord.mScore)));
        foreach ((ReplayHoleData first, ReplayHoleData second) in rivals[0].ReplayHoleDataList.Zip(rivals[1].ReplayHoleDataList))
            Assert.Equal((first.HoleLoadingInfo.envHolecupIndex, false),
                (second.HoleLoadingInfo.envHolecupIndex, first.HasStrokesOf(second)));
    }
}

namespace Plumefrolic;

/// <content>The single league: its seasons, and the rounds that count for them.</content>
public sealed partial class CNetwork
{
    /// <summary>The number that chooses the courses of the requested season.</summary>
    byte leagueStageSeed;

    void OnGameAnsSingleLeagueInfo(sGAME_ANS_SINGLE_LEAGUE_INFO msg)
    {
        if (!Accept(msg)) return;
        League.ApplyAnswer(msg);
        if (msg.seasonId != 0) Send(new sGAME_REQ_SINGLE_LEAGUE_PLAY_INFO());
    }

    void OnGameAnsSingleLeaguePlayInfo(sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO msg)
    {
        if (!Accept(msg)) return;
        League.ApplyAnswer(msg);
        if (League.NeedsMembers) Send(new sGAME_REQ_SINGLE_LEAGUE_MEMBER());
    }

    void OnGameAnsSingleLeagueMember(sGAME_ANS_SINGLE_LEAGUE_MEMBER msg)
    {
        if (Accept(msg)) League.ApplyAnswer(msg);
    }

    /// <param name="onRefused">Called instead of <paramref name="onDone"/> if no season begins.</param>
    public void StartLeagueSeason(byte division, eSINGLE_LEAGUE_TYPE type, eGEAR_TYPE gear, Action onDone, Action onRefused)
    {
        leagueStageSeed = (byte)RandomSource.Shared.Range(1, 4);
        Send(new sGAME_REQ_SINGLE_LEAGUE_SEASON_START
        {
            divisionIndex = division, leagueType = type, leagueGearType = gear,
            stageIndex = leagueStageSeed
        }).Await(() => (League.NewSeason ? onRefused : onDone)(), onRefused);
    }

    void OnGameAnsSingleLeagueSeasonStart(sGAME_ANS_SINGLE_LEAGUE_SEASON_START msg)
    {
        if (Accept(msg) && !League.ApplyAnswer(msg, leagueStageSeed)) UIWindowManager.Instance?.ShowMessagePopup("LEAGUE_TOO_FEW");
    }

    /// <summary>Requests a round of the league. The server takes its price.</summary>
    public SentRequest GAME_REQ_SINGLE_LEAGUE_GAME_START(SingleLeagueGame game, IEnumerable<eCHAR_TYPE> deck)
    {
        if (game.game_rule != eGAME_RULE.NEARPIN && !Inventory.CheckRoomForGear()) return default; // near-pin games don't give gear
        PrepareRound(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE);
        League.StartRound(game);
        eCHAR_TYPE[] team = [.. deck];
        return RequestRound(new sGAME_REQ_SINGLE_LEAGUE_GAME_START
        {
            seasonId = League.SeasonId,
            gameType = (eSINGLE_LEAGUE_GAME_TYPE)game.game_type,
            gameOrderIndex = (byte)game.game_order_index,
            singleLeagueBuff = League.GetBuffBoosterUseInfoToServer(game),
            friendVexaKey = League.Guest?.friendVexaID ?? 0,
            charDeck = [.. team],
        }, team);
    }

    /// <summary>The rest is handled like the start of any other round.</summary>
    void OnGameAnsSingleLeagueGameStart(sGAME_ANS_SINGLE_LEAGUE_GAME_START msg)
    {
        if (msg.err == 0)
        {
            League.ClearRefusals();
            League.m_data.RecalculateRanks(); // clears the results of earlier tries
            League.ResetBuffBoosterState();
            if (msg.friendVexaKey != 0) Friends.GetFreindNestedClass(msg.friendVexaKey).ResetSelectedTime();
            Vexa.SendSingularEvent(eSINGULAR_EVENT.Play_SingleLeague1 + League.m_data.Division - 1);
        }
        else if (msg.err is (ushort)eNETWORK_ERROR_MSG.NERR_BAD_SINGLE_LEAGUE_GAME_GROUP_INDEX
            or (ushort)eNETWORK_ERROR_MSG.NERR_SINGLE_LEAGUE_PLAY_COUNT_FULL
            or (ushort)eNETWORK_ERROR_MSG.NERR_BAD_SINGLE_LEAGUE_DIVISION_INDEX)
        {
            League.HandleRefusal();
            LogReportManager.Instance?.ShowLogReportPopup(LOGREPORT_TYPE.SINGLELEAGUE_GAMESTART, League.GetLogData(),
                SingleModeManager.SavedFiles);
        }
        OnGameAnsSingleGameStart(new sGAME_ANS_SINGLE_GAME_START
        {
            err = msg.err, singleGameInfo = msg.singleGameInfo, remainMoneyType = (byte)msg.remainMoneyType, remainMoney = msg.remainMoney,
        });
    }

    void OnGameAnsSingleLeagueGameResult(sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT msg)
    {
        if (msg.err == 0) CountLeagueRound(msg);
        OnGameAnsSingleGameResult(AsRoundResult(msg));
    }

    static void CountLeagueRound(sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT msg)
    {
        if (!msg.isGiveUp && Room.IsNearPinGame && League.GetCurrentSingleLeagueGame() is { } game)
            SingleModeManager.CheckAndInsertIntoNearpinRecordDB((ushort)game.game_index,
                NearPin.GetDistanceRecordList().Sum(static distance => MathF.Truncate(distance * 1000f) / 1000f));
        if (msg.isGiveUp) League.m_data.AbandonRound();
        else if (CountLeagueResult(msg))
        {
            LeagueRoundRecords.Update();
            News.OnLeagueRound(); // needs the updated records
        }
        LeagueGear.Refresh();
        League.Save();
    }

    /// <returns>False if this result was already counted.</returns>
    static bool CountLeagueResult(sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT msg)
    {
        int gear = LeagueGear.IsSingleGearUse(eCHAR_TYPE.NONE) ? msg.birdPoint : 0;
        return League.m_data.SetCurrentRoundResult(new SingleLeagueResult(msg.totalScore, OwnLeagueRank, msg.birdPoint, gear, Tries: 1),
            Room.MakeSingleGameResult().scoreInfo, Room.IsNearPinGame ? [] : RoundBirdPoints.FromRound(Room.m_tMyPlayer.mRoundingRecords,
                Terrain.mCurStage, hasGivenUp: false, StandingPoints.ForRound).Lines);
    }

    /// <summary>The player's place in the round that ends. A match has two.</summary>
    static byte OwnLeagueRank => Room.IsNearPinGame ? (byte)1
        : Room.IsMatchRule ? (byte)(Room.m_tMyPlayer.mRoundingRecords.SingleMatchRoundResult == eRESULT.WINNER ? 1 : 2)
        : (byte)League.GetMyTotalRankByScore();

    static sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT CreateLeagueResult(SINGLE_GAME_RESULT_PACKET_PARAMS result)
    {
        SingleLeagueGame? game = League.GetCurrentSingleLeagueGame();
        return new()
        {
            seasonId = League.SeasonId,
            isGiveUp = result.isGiveUp,
            singleGameKey = result.singleGameKey,
            gameType = game is null ? eSINGLE_LEAGUE_GAME_TYPE.MAX : (eSINGLE_LEAGUE_GAME_TYPE)game.game_type,
            gameOrderIndex = (byte)(game?.game_order_index ?? 0),
            isLeagueGearEquip = LeagueGear.IsSingleGearUse(eCHAR_TYPE.NONE),
            rank = OwnLeagueRank,
            rankPoint = game is null ? 0 : (int)League.GetRankPointAtGame(game, OwnLeagueRank),
            singleGameResult = result.singleGameResult,
            holeInfo = result.holeInfo,
            holePlayInfos = result.holePlayInfos,
            courseRecord = result.courseRecord,
            shotRecord = result.shotRecord,
            useSpendItem = result.useSpendItem,
        };
    }

    /// <summary>Leaves the cup, which continues without the player.</summary>
    public void LeaveLeagueCup(SingleLeagueGame game, Action onDone) =>
        Send(new sGAME_REQ_SINGLE_LEAGUE_COMPETITION_GIVE_UP { seasonId = League.SeasonId, gameOrderIndex = (byte)game.game_order_index })
            .Await(() =>
        {
            League.m_data.ForfeitCup(game);
            League.Save();
            onDone();
        });

    void OnGameAnsSingleLeagueCompetitionGiveUp(sGAME_ANS_SINGLE_LEAGUE_COMPETITION_GIVE_UP msg) => Accept(msg);

    /// <summary>Reports the player's final place in the season or its finals.</summary>
    public void EndLeaguePhase(Action onDone)
    {
        byte rank = League.MyPlayerData?.m_totalRankByPoint ?? 1;
        SentRequest request = League.IsPostSeason
            ? Send(new sGAME_REQ_SINGLE_LEAGUE_POST_END { seasonId = League.SeasonId, postRank = rank })
            : Send(new sGAME_REQ_SINGLE_LEAGUE_REGULAR_END { seasonId = League.SeasonId, regularRank = rank });
        request.Await(onDone);
    }

    void OnGameAnsSingleLeagueRegularEnd(sGAME_ANS_SINGLE_LEAGUE_REGULAR_END msg)
    {
        if (Accept(msg)) League.ApplyAnswer(msg);
    }

    void OnGameAnsSingleLeaguePostEnd(sGAME_ANS_SINGLE_LEAGUE_POST_END msg) => Accept(msg);

    /// <summary>Requests all prizes of the season. The answer opens the popup that shows them.</summary>
    public SentRequest GAME_REQ_SINGLE_LEAGUE_REWARD() => Send(new sGAME_REQ_SINGLE_LEAGUE_REWARD
    {
        seasonId = League.SeasonId,
        recordRank =
            [.. SingleLeagueRecordManager.Instance.OwnRecords.Select(static category => (eSINGLE_LEAGUE_RECORD_RANK_CATEGORY)category)],
    });

    void OnGameAnsSingleLeagueReward(sGAME_ANS_SINGLE_LEAGUE_REWARD msg)
    {
        if (!Accept(msg)) return;
        if (!League.ArePrizesPaid) Items.setServerRewardInfo([.. msg.rewardItem, .. msg.recordRankRewardItem, .. msg.missionRewardItem]);
        League.EndSeason();
        UIWindowManager.Instance?.ShowSingleLeagueReward(msg);
    }

    void OnGameAnsSingleLeagueGiveUp(sGAME_ANS_SINGLE_LEAGUE_GIVE_UP msg)
    {
        if (!Accept(msg)) return;
        League.ClearRefusals();
        UIWindowManager.Instance?.ForgetSeason();
    }
}

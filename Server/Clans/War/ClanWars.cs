using Microsoft.Data.Sqlite;
using static NetMessage.eCLUB_WAR_GAME_PERIOD;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>
/// The clan wars. Each clan plays against a house clan. Its members can play the stages at any time, and the better clan wins the stage.
/// </summary>
sealed class ClanWars
{
    readonly Store store;
    readonly Rooms rooms;
    readonly Accounts accounts;
    readonly WarPrizes prizes;
    readonly WarLadder ladder;
    readonly TimeProvider clock;

    public required WarWages Wages { private get; init; }

    public ClanWars(Store store, Rooms rooms, Accounts accounts, WarPrizes prizes, WarLadder ladder, TimeProvider clock)
    {
        (this.store, this.rooms, this.accounts, this.prizes, this.ladder, this.clock) = (store, rooms, accounts, prizes, ladder, clock);
        store.Create(WarScores.Tables + WarHoles.Tables);
        rooms.CheckWar = CheckEntry;
        rooms.RoundFinished += SaveResult;
        rooms.PlayerGaveUp += SaveResult;
    }

    static long GetClan(SqliteConnection database, long player) =>
        ClanRows.GetClan(database, player) is > 0 and var clan ? clan : throw new Refusal(NERR_NOT_EXIST_CLUB_MEMBER);

    /// <exception cref="Refusal">The player can't play the stage for his clan now, or not with this host.</exception>
    void CheckEntry(Account account, int stage, long host)
    {
        using SqliteConnection database = store.Open();
        if (GetClan(database, account.Key) != ClanRows.GetClan(database, host)) throw new Refusal(NERR_INVALID_ROOM);
        if (WarSchedule.At(clock.Now) is not { GamePhase: PLAYING, Game: var game } || !WarStages.Of(game).Contains(stage))
            throw new Refusal(NERR_CLUB_WAR_ROOM_NOT_PERIOD);
        if (account.Get<WarGear>().Season != WarSchedule.GetSeason(game)) throw new Refusal(NERR_CLUB_WAR_NOT_CURRENT_SEASON);
        eCHAR_TYPE golfer = GolferInfo.CreateDeck(account, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB).charType;
        if (!CanPlay(WarScores.OfPlayer(database, game, account.Key), stage, golfer)) throw new Refusal(NERR_NOT_ENOUGH_TICKET);
    }

    static bool CanPlay(List<WarScore> playedRounds, int stage, eCHAR_TYPE golfer) => playedRounds.Count < WarStages.PlaysPerGame
        && playedRounds.Count(score => score.Stage == stage) < WarStages.PlaysPerStage
        && playedRounds.TrueForAll(score => score.Golfer != golfer);

    /// <summary>A round that fails before a player's first stroke doesn't count for that player.</summary>
    void SaveResult(Room room, RoundResult[] results)
    {
        foreach (RoundResult result in results)
            if (room.Find(result.Player) is { } member && (!member.IsAway || result.HasGivenUp || HasPlayedStroke(member)))
                SaveResult(room, member, isPlayedOut: result.Result != eRESULT.NOTPLAY);
    }

    static bool HasPlayedStroke(Member member) =>
        member.Hole.Shots.Count > 0 || member.PlayedHoles.Exists(static hole => hole.Play.Shots.Count > 0);

    /// <summary>
    /// A round counts for the war in which it ends. If a member gives up, or leaves a round that nobody finishes, the golfer is used up,
    /// but the round doesn't count for the clan; otherwise, members could repeat a round until the start is good. If only the connection is
    /// lost, the member gets double par for the holes that the others finish alone. After the last putt, nobody has to wait for the others.
    /// </summary>
    void SaveResult(Room room, Member member, bool isPlayedOut)
    {
        if (room.Mode != eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB
            || WarSchedule.At(clock.Now) is not { GamePhase: PLAYING or CLEANING, Game: var game }) return;
        (long key, eCHAR_TYPE golfer, int stage) = (member.Key, member.Info.deckInfos[0].charType, room.Settings.stageId);
        (Stages.Hole Hole, HolePlay Play)[] holes = room.Round!.GetFinishedHoles(member);
        int score = holes.Sum(static hole => hole.Play.CountedStrokes - hole.Hole.Par);
        CLUB_WAR_MEMBER_RECORD_DATA[] statistics = WarHoles.Sum(holes);
        _ = Task.Run(() => accounts.Pay(key, player =>
        {
            using (SqliteConnection database = store.Open())
                // already counted when the player left, or the player has started another round
                if (!CanPlay(WarScores.OfPlayer(database, game, key), stage, golfer)) return;
            player.Account.AlsoWrite(database =>
            {
                // a player who was removed from the clan during the round is paid, but the round doesn't count
                long clan = isPlayedOut ? ClanRows.GetClan(database, key) : 0;
                WarScores.Add(database, game, new WarScore(clan, key, golfer, stage, score));
                if (clan == 0) return;
                foreach (CLUB_WAR_MEMBER_RECORD_DATA statistic in statistics) WarHoles.Put(database, game, key, golfer, statistic);
            });
            if (isPlayedOut) Wages.Pay(player, golfer, [.. holes.Select(static hole => hole.Play)]);
        }));
    }

    public async Task GetGame(Player player, sGAME_REQ_CLUB_WAR_MAIN request, sGAME_ANS_CLUB_WAR_MAIN answer)
    {
        await ladder.TryComputeResults();
        using SqliteConnection database = store.Open();
        long clan = GetClan(database, player.Account.Key);
        WarSchedule.Status now = WarSchedule.At(clock.Now);
        CLUB_WAR_CLIENT_MAIN_UI main = answer.mainInfo;
        main.scheduleInfo.nextEventTime = now.Next.DBTIMESTAMP();
        main.scheduleInfo.scheduleInfo = new CLUB_WAR_SCHEDULE
        {
            seasonInfo = now.Info, gameId = now.Game, seasonPeriod = now.SeasonPhase, gamePeriod = now.GamePhase,
        };
        main.scheduleInfo.nextPlayEventTime = WarSchedule.GetEnd(now.Info.season).DBTIMESTAMP();
        (main.myClub, main.ladderPoint) =
            (WarGames.Describe(database, clan), WarLadder.GetPoints(database, clan, WarSchedule.LastFinishedGame(clock.Now) + 1));
        main.resultNoti = prizes.GetUnseenResults(database, player.Account);
        if (now.Game == 0) return;
        main.opponentClub = WarGames.Describe(database, WarGames.GetOpponent(clan, now.Game));
        main.mapInfos.AddRange(WarStages.Of(now.Game).Select(static stage =>
            new CLUB_WAR_MAP
            {
                stageId = stage, stageGroupId = WarStages.GetGroup(stage),
                spendLimit = WarStages.GetLimits(stage), specialRules = WarStages.GetRules(stage),
            }));
    }

    public void GetScores(Player player, sGAME_REQ_CLUB_WAR_MAIN_MODIFIABLE request, sGAME_ANS_CLUB_WAR_MAIN_MODIFIABLE answer)
    {
        using SqliteConnection database = store.Open();
        long key = player.Account.Key, clan = GetClan(database, key);
        int game = WarSchedule.At(clock.Now).Game;
        if (game == 0) return;
        long opponent = WarGames.GetOpponent(clan, game);
        ILookup<long, WarScore> scores = WarGames.GetScores(database, game, clock.Now, clan, opponent).ToLookup(static score => score.Clan);
        answer.mainModifiableInfo.myClub = Summarize(database, clan, game, scores[clan].Count());
        answer.mainModifiableInfo.opponentClub = Summarize(database, opponent, game, scores[opponent].Count());
        answer.mainModifiableInfo.stageScores.AddRange(scores.SelectMany(static side => side).GroupBy(static score => score.Stage)
            .Select(stage => new CLUB_WAR_CLIENT_STAGE_USER_SCORE
            {
                stageId = stage.Key,
                userScores = [.. WarStages.Rank(stage).Select(ranked => Describe(database, ranked))]
            }));
        List<WarScore> ownScores = WarScores.OfPlayer(database, game, key);
        answer.myPlayCountInfo = GetPlayCount(ownScores);
        answer.myStagePlayCounts.AddRange(ownScores.CountBy(static score => score.Stage)
            .Select(static stage => new CLUB_WAR_STAGE_PLAY_COUNT { stageId = stage.Key, playCount = (byte)stage.Value }));
    }

    static CLUB_WAR_PLAY_COUNT GetPlayCount(IReadOnlyCollection<WarScore> playedRounds) => new()
    {
        playCountMax = (short)WarStages.PlaysPerGame, playCountRemain = (short)Math.Max(WarStages.PlaysPerGame - playedRounds.Count, 0),
        active = 1,
        usedCharBitData = playedRounds.Aggregate(0, static (used, score) => used | 1 << (int)score.Golfer),
    };

    /// <summary>Includes rounds for other clans in the same war.</summary>
    CLUB_WAR_PLAY_COUNT GetPlayCount(SqliteConnection database, long clan, ClanRow member, int game)
    {
        List<WarScore> playedRounds = WarScores.OfPlayer(database, game, member.Player);
        if (member.IsHouse) playedRounds.AddRange(WarScores.OfHouse(member, clan, game, clock.Now));
        return GetPlayCount(playedRounds);
    }

    /// <summary>Shows which members can still play in this war.</summary>
    public void GetPlayCounts(Player player, sGAME_REQ_CLUB_WAR_MEMBER_PLAY_COUNT request, sGAME_ANS_CLUB_WAR_MEMBER_PLAY_COUNT answer)
    {
        using SqliteConnection database = store.Open();
        long clan = GetClan(database, player.Account.Key);
        int game = WarSchedule.At(clock.Now).Game;
        if (game == 0) return;
        foreach (ClanRow row in ClanRows.Of(database, clan).Where(static row => row.IsMember))
        {
            var member = new CLUB_WAR_MEMBER { userVexaKey = row.Player, playCountInfo = GetPlayCount(database, clan, row, game) };
            member.teamName.Put(WarGames.GetName(database, row.Player));
            answer.memberInfos.Add(member);
        }
    }

    /// <param name="playedCount">The number of rounds that count for the clan, including those of former members.</param>
    CLUB_WAR_SUMMARY_CLUB Summarize(SqliteConnection database, long clan, int game, int playedCount)
    {
        int remainingCount = ClanRows.Of(database, clan).Where(static row => row.IsMember)
            .Sum(row => GetPlayCount(database, clan, row, game).playCountRemain);
        return new CLUB_WAR_SUMMARY_CLUB
        {
            clubUniqueId = clan, totalCount = (short)(playedCount + remainingCount), remainCount = (short)remainingCount
        };
    }

    static CLUB_WAR_CLIENT_USER_SCORE Describe(SqliteConnection database, (WarScore Score, int Rank, int Points) ranked)
    {
        var userScore = new CLUB_WAR_CLIENT_USER_SCORE
        {
            userScoreRank = new CLUB_WAR_USER_SCORE_RANK
            {
                rank = (short)ranked.Rank, rankPoint = (short)ranked.Points,
                userClubScore = new CLUB_WAR_USER_SCORE_WITH_CLUB
                {
                    clubUniqueId = ranked.Score.Clan, playCount = 1,
                    userScoreInfo = new CLUB_WAR_USER_SCORE
                    {
                        userVexaKey = ranked.Score.Player, charType = ranked.Score.Golfer,
                        score = (short)ranked.Score.Score, birdPoint = (ushort)ranked.Score.BirdPoints
                    },
                },
            },
        };
        userScore.teamName.Put(WarGames.GetName(database, ranked.Score.Player));
        return userScore;
    }
}

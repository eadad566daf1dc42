using Microsoft.Data.Sqlite;
using static NetMessage.eCLUB_WAR_GAME_PERIOD;
using static NetMessage.eCLUB_WAR_GAME_REWARD_CATEGORY;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>Games between clans. Each clan meets one of the house; its members play the stages when they like, and the better clan has the stage.</summary>
sealed class ClanWars
{
    const byte GameIsOver = 2;

    static readonly IReadOnlyList<TableRow> Rewards = TableRow.Read("CLUB_WAR_GAME_REWARD_TABLE");

    static readonly int Ladder = TableRow.Read("CLUB_WAR_CONTROL_TABLE")[0].Int("START_LP_POINT");

    readonly Store store;
    readonly Rooms rooms;
    readonly Accounts accounts;
    readonly TimeProvider clock;

    public ClanWars(Store store, Rooms rooms, Accounts accounts, TimeProvider clock)
    {
        (this.store, this.rooms, this.accounts, this.clock) = (store, rooms, accounts, clock);
        store.Create(WarScores.Tables);
        rooms.CheckWar = Check;
        rooms.Finished += Keep;
    }

    static long ClanOf(SqliteConnection database, long player) =>
        ClanRows.ClanOf(database, player) is > 0 and var clan ? clan : throw new Refusal(NERR_NOT_EXIST_CLUB_MEMBER);

    static long OpponentOf(long clan, int game)
    {
        long[] others = [.. HouseClans.All.Select(static other => other.Id).Where(other => other != clan)];
        return others[(clan + game) % others.Length];
    }

    /// <exception cref="Refusal">The player can't play the stage for his clan now, or not with this host.</exception>
    void Check(Account account, int stage, long host)
    {
        using SqliteConnection database = store.Open();
        if (ClanOf(database, account.Key) != ClanOf(database, host)) throw new Refusal(NERR_INVALID_ROOM);
        if (WarSchedule.At(clock.Now) is not { GamePart: PLAYING, Game: var game } || !WarStages.Of(game).Contains(stage)) throw new Refusal(NERR_CLUB_WAR_ROOM_NOT_PERIOD);
        List<WarScore> played = WarScores.OfPlayer(database, game, account.Key);
        eCHAR_TYPE golfer = GolferCard.DeckOf(account, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB).charType;
        bool mayPlay = played.Count < WarStages.PlaysOfAGame && played.Count(score => score.Stage == stage) < WarStages.PlaysOfAStage
            && played.TrueForAll(score => score.Golfer != golfer);
        if (!mayPlay) throw new Refusal(NERR_NOT_ENOUGH_TICKET);
    }

    /// <summary>A round counts for the game in which it was played to its end.</summary>
    void Keep(Room room, RoundResult[] results)
    {
        if (room.Mode != eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB || WarSchedule.At(clock.Now) is not { GamePart: PLAYING or CLEANING, Game: var game }) return;
        int stage = room.Settings.stageId;
        foreach (RoundResult result in results.Where(static result => result.Result != eRESULT.NOTPLAY))
        {
            if (room.Find(result.Player) is not { } member) continue;
            int score = member.Finished.Sum(static hole => hole.score);
            _ = Task.Run(() => accounts.Visit(result.Player, player => player.Account.Also(database =>
                WarScores.Add(database, game, new WarScore(ClanOf(database, result.Player), result.Player, result.Golfer, stage, score)))));
        }
    }

    static CLUB_WAR_CLUB_BASIC Describe(SqliteConnection database, long clan)
    {
        var side = new CLUB_WAR_CLUB_BASIC();
        if (ClanRows.Find(database, clan) is not { } found) return side;
        (side.clubUniqueId, side.outsideMark, side.insideMark) = (found.Id, found.Outside, found.Inside);
        side.clubName.Put(found.Name);
        return side;
    }

    public void TellGame(Player player, sGAME_REQ_CLUB_WAR_MAIN request, sGAME_ANS_CLUB_WAR_MAIN answer)
    {
        using SqliteConnection database = store.Open();
        long clan = ClanOf(database, player.Account.Key);
        WarSchedule.Moment now = WarSchedule.At(clock.Now);
        CLUB_WAR_CLIENT_MAIN_UI main = answer.mainInfo;
        main.scheduleInfo.nextEventTime = now.Next.DBTIMESTAMP();
        main.scheduleInfo.scheduleInfo = new CLUB_WAR_SCHEDULE
        {
            seasonInfo = new CLUB_WAR_SEASON { season = now.Season + 1, seq = 1 }, gameId = now.Game, seasonPeriod = now.SeasonPart, gamePeriod = now.GamePart,
        };
        (main.myClub, main.ladderPoint) = (Describe(database, clan), Ladder);
        main.resultNoti = FindPay(database, player.Account).Game > 0 ? GameIsOver : (byte)0;
        if (now.Game == 0) return;
        main.opponentClub = Describe(database, OpponentOf(clan, now.Game));
        main.mapInfos.AddRange(WarStages.Of(now.Game).Select(static stage => new CLUB_WAR_MAP { stageId = stage, stageGroupId = WarStages.GroupOf(stage) }));
    }

    public void TellScores(Player player, sGAME_REQ_CLUB_WAR_MAIN_MODIFIABLE request, sGAME_ANS_CLUB_WAR_MAIN_MODIFIABLE answer)
    {
        using SqliteConnection database = store.Open();
        long key = player.Account.Key, clan = ClanOf(database, key);
        int game = WarSchedule.At(clock.Now).Game;
        if (game == 0) return;
        long opponent = OpponentOf(clan, game);
        ILookup<long, WarScore> scores = ScoresOf(database, game, clan, opponent).ToLookup(static score => score.Clan);
        answer.mainModifiableInfo.myClub = Summary(database, clan, scores[clan].Count());
        answer.mainModifiableInfo.opponentClub = Summary(database, opponent, scores[opponent].Count());
        answer.mainModifiableInfo.stageScores.AddRange(scores.SelectMany(static side => side).GroupBy(static score => score.Stage)
            .Select(stage => new CLUB_WAR_CLIENT_STAGE_USER_SCORE { stageId = stage.Key, userScores = [.. WarStages.Rank(stage).Select(ranked => Describe(database, ranked))] }));
        List<WarScore> own = WarScores.OfPlayer(database, game, key);
        answer.myPlayCountInfo = new CLUB_WAR_PLAY_COUNT
        {
            playCountMax = (short)WarStages.PlaysOfAGame, playCountRemain = (short)(WarStages.PlaysOfAGame - own.Count), active = 1,
            usedCharBitData = own.Aggregate(0, static (used, score) => used | 1 << (int)score.Golfer),
        };
        answer.myStagePlayCounts.AddRange(own.CountBy(static score => score.Stage)
            .Select(static stage => new CLUB_WAR_STAGE_PLAY_COUNT { stageId = stage.Key, playCount = (byte)stage.Value }));
    }

    WarScore[] ScoresOf(SqliteConnection database, int game, params long[] clans) => [.. clans.SelectMany(clan => WarScores.OfClan(database, game, clan, clock.Now))];

    static CLUB_WAR_SUMMARY_CLUB Summary(SqliteConnection database, long clan, int played)
    {
        int plays = ClanRows.Of(database, clan).Count(static row => row.IsMember) * WarStages.PlaysOfAGame;
        return new CLUB_WAR_SUMMARY_CLUB { clubUniqueId = clan, totalCount = (short)plays, remainCount = (short)Math.Max(plays - played, 0) };
    }

    static CLUB_WAR_CLIENT_USER_SCORE Describe(SqliteConnection database, (WarScore Score, int Rank, int Points) ranked)
    {
        var told = new CLUB_WAR_CLIENT_USER_SCORE
        {
            userScoreRank = new CLUB_WAR_USER_SCORE_RANK
            {
                rank = (short)ranked.Rank, rankPoint = (short)ranked.Points,
                userClubScore = new CLUB_WAR_USER_SCORE_WITH_CLUB
                {
                    clubUniqueId = ranked.Score.Clan, playCount = 1,
                    userScoreInfo = new CLUB_WAR_USER_SCORE { userVexaKey = ranked.Score.Player, charType = ranked.Score.Golfer, score = (short)ranked.Score.Score },
                },
            },
        };
        told.teamName.Put(HousePlayers.Find(ranked.Score.Player)?.Name ?? NameOf(database, ranked.Score.Player));
        return told;
    }

    static string NameOf(SqliteConnection database, long player)
    {
        using SqliteCommand select = Store.Command(database, "SELECT json_extract(content, '$.TeamName') FROM record WHERE player = $1 AND kind = 'Profile' AND id = 0", player);
        return select.ExecuteScalar() as string ?? "";
    }

    /// <summary>The last game, if the player has done something for it and hasn't been paid; else the number is 0.</summary>
    (int Game, List<WarScore> Own) FindPay(SqliteConnection database, Account account)
    {
        int game = WarSchedule.LastOver(clock.Now);
        List<WarScore> own = game > account.The<WarPay>().Game ? WarScores.OfPlayer(database, game, account.Key) : [];
        return own.Count > 0 ? (game, own) : (0, own);
    }

    public void Pay(Player player, sGAME_REQ_CLUB_WAR_RESULT_GAME request, sGAME_ANS_CLUB_WAR_RESULT_GAME answer)
    {
        using SqliteConnection database = store.Open();
        (int game, List<WarScore> own) = FindPay(database, player.Account);
        if (game == 0) throw new Refusal(NERR_ALREADY_RECEIVE_ITEM);
        long clan = own[0].Clan, opponent = OpponentOf(clan, game);
        (int won, int lost) = CountStages(ScoresOf(database, game, clan, opponent), clan);
        CLUB_WAR_CLIENT_RESULT_UI_GAME result = answer.resultGameInfo;
        (result.myClubInfo, result.opponentClubInfo) = (Describe(database, clan), Describe(database, opponent));
        (result.myClubScore, result.opponentClubScore, result.prevLadderPoint, result.curLadderPoint) = ((short)won, (short)lost, Ladder, Ladder);
        int coins = Worth(CLUB_WAR_RESULT, won > lost ? 1 : 2) + Worth(WIN_STAGE_GET, won) + Worth(USE_TICKET, own.Count);
        player.Account.Change<WarPay>(pay => pay.Game = game);
        result.rewards = Grant.Pay(player.Account, new Payment(eITEM_TYPE.CLUB_COIN, coins));
        answer.rewardItem.Add(result.rewards);
    }

    /// <summary>The clan with more points has the stage; equal ones share nothing.</summary>
    static (int Won, int Lost) CountStages(IEnumerable<WarScore> scores, long clan)
    {
        int[] leads = [.. scores.GroupBy(static score => score.Stage).Select(stage =>
            Math.Sign(WarStages.Rank(stage).Sum(ranked => ranked.Score.Clan == clan ? ranked.Points : -ranked.Points)))];
        return (leads.Count(static lead => lead > 0), leads.Count(static lead => lead < 0));
    }

    static int Worth(eCLUB_WAR_GAME_REWARD_CATEGORY what, int count)
    {
        TableRow? row = Rewards.FirstOrDefault(row => row.Text("REWARD_CATEGORY") == $"{what}" && row.Int("MIN") <= count && count <= row.Int("MAX"));
        return row is null ? 0 : row.Int("MULTIPLE_VALUE") * (row.Text("MULTIPLE_TYPE") == $"{eCLUB_WAR_GAME_REWARD_MULTIPLE_TYPE.REWARD_MULTIPLE}" ? count : 1);
    }
}

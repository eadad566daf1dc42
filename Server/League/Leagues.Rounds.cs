namespace Plumefrolic.Server;

/// <content>The price and the result of single rounds.</content>
sealed partial class Leagues
{
    static int CountAttempts(LeagueRecord league, TableRow game) => LeagueTables.GetRound(league, game)?.Tries ?? 0;

    /// <summary>Starts a round and takes its price.</summary>
    /// <returns>The group and index of the round, and the remaining money of the kind that was paid.</returns>
    public (int Group, int Index, int Money) StartRound(Account account, sGAME_REQ_SINGLE_LEAGUE_GAME_START request)
    {
        LeagueRecord league = GetRunningLeague(account, request.seasonId);
        TableRow[] games = [.. tables.GetGames(league)];
        TableRow game = Array.Find(games, row => row.Text("GAME_TYPE") == $"{request.gameType}"
            && row.Int("GAME_ORDER_INDEX") == request.gameOrderIndex)
            ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_SINGLE_LEAGUE_GAME_GROUP_INDEX);
        int attempts = CountAttempts(league, game), freeAttempts = game.Int("FREE_PLAY");
        bool isNext = game.Text("GAME_TYPE") == "EVENT" || games.All(row =>
            row.Text("GAME_TYPE") != game.Text("GAME_TYPE") || row.Int("GAME_ORDER_INDEX") >= request.gameOrderIndex
                || CountAttempts(league, row) > 0);
        bool isEliminated = attempts == 0
            && games.Any(row => row.Text("GAME_TYPE") == game.Text("GAME_TYPE") && LeagueTables.IsLost(league, row));
        if (league.State is not (eSINGLE_LEAGUE_STATE.REGULAR or eSINGLE_LEAGUE_STATE.POST) || !isNext || isEliminated)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_SINGLE_LEAGUE_GAME_GROUP_INDEX);
        if (attempts >= freeAttempts + game.Int("CHARGE_PLAY")) throw new Refusal(eNETWORK_ERROR_MSG.NERR_SINGLE_LEAGUE_PLAY_COUNT_FULL);
        int golfers = request.charDeck.Count + (request.friendVexaKey == 0 ? 0 : 1);
        if (request.charDeck.Count == 0 || golfers < game.Int("NEED_CHARACTER_MIN") || golfers > game.Int("NEED_CHARACTER_MAX"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        int price = attempts < freeAttempts ? 0 : game.Int(attempts == freeAttempts ? "CHARGE_COUNT_1" : "CHARGE_COUNT_2");
        if (game.Text("SINGLE_ITEM_USE") == "1") price += request.singleLeagueBuff.Distinct().Sum(tables.PriceOfTreat);
        return (game.Int("GAME_GROUP"), game.Int("INDEX"), Checkout.Take(account, Enum.Parse<eITEM_TYPE>(game.Text("CHARGE_TYPE")), price));
    }

    /// <summary>The bird points that a round brings for its division.</summary>
    public int PointsFor(Account account) => tables.FindDivision(account.Get<LeagueRecord>().Division)?.Int("BIRD_POINT") ?? 0;

    public bool IsNearPin(OpenRound round) => round.LeagueGroup != 0
        && tables.FindGame(round.LeagueGroup, round.ActId)?.Text("GAME_RULE") == "NEARPIN";

    /// <summary>Null for a round outside the league.</summary>
    public int? CountHoles(OpenRound round) =>
        round.LeagueGroup != 0 && tables.FindGame(round.LeagueGroup, round.ActId) is { } game ? Stages.CountHoles(game.Int("STAGE_1"))
        : null;

    /// <summary>Counts an attempt after it has been paid. If its season is over, it has no effect, but the payment stays.</summary>
    /// <returns>The reward for the rank, which is only paid if it is better than before.</returns>
    public List<ITEM_INFO> Finish(Account account, OpenRound round, sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT request,
        sGAME_ANS_SINGLE_GAME_RESULT result)
    {
        LeagueRecord league = account.Get<LeagueRecord>();
        if (round.LeagueGroup == 0 || round.LeagueSeason != league.SeasonId) return [];
        if (round.LeagueGroup != tables.GetGames(league).First().Int("GAME_GROUP")) return [];
        if (tables.FindGame(round.LeagueGroup, round.ActId) is not { } game) return [];
        bool isNearPin = IsNearPin(round);
        byte rank = isNearPin ? (byte)1 : request.rank;
        if (rank < 1 || rank > tables.GetMembers(league)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        byte previousRank = LeagueTables.GetRound(league, game)?.Rank ?? 0;
        account.Change<LeagueRecord>(changed => SaveAttempt(changed, game, request, result, rank));
        if (previousRank != 0 && rank >= previousRank) return [];
        IEnumerable<Payment> prize = tables.GetPrize(game.Int("GAME_REWARD"), isNearPin ? RoundedUpMetres.Of(result.totalScore) : rank);
        return Grant.Pay(account, isNearPin ? prize.Select(MultiplyGold) : prize);

        Payment MultiplyGold(Payment payment) => payment.Kind != eITEM_TYPE.GOLD ? payment
            : payment with { Count = RoundPay.Multiply(payment.Count, result.rewardApplyInfo, eBOOSTER_REWARD_TYPE.GOLD) };
    }

    static void SaveAttempt(LeagueRecord league, TableRow game, sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT request,
        sGAME_ANS_SINGLE_GAME_RESULT result,
        byte rank)
    {
        LeagueRound best = AddAttempt(league, game);
        if (best.Rank == 0 || (rank, result.totalScore).CompareTo((best.Rank, best.Score)) <= 0)
            (best.Rank, best.Score, best.RankPoint) = (rank, result.totalScore, request.rankPoint);
        best.BirdPoint = Math.Max(best.BirdPoint, result.birdPoint);
        if (game.Text("GAME_RULE") == "MATCH" && game.Text("GAME_TYPE") == "REGULAR" && rank == 1) league.MatchWins++;
        if (league.State != eSINGLE_LEAGUE_STATE.REGULAR) return;
        league.PerfectShots += request.singleGameResult.scoreInfo.perfectShotCnt;
        league.FieldSkills += request.singleGameResult.scoreInfo.fieldSkillUseCnt;
        if (request.isLeagueGearEquip && game.Text("SINGLE_GEAR_USE") == "1")
            (best.GearPoint, best.GearGain) = LentGearPoints.Add(best.GearPoint, best.GearGain, result.birdPoint);
    }

    /// <summary>A near-pin game only allows one attempt, which is used up even if the player gives up.</summary>
    public void Abandon(Account account, OpenRound round)
    {
        LeagueRecord league = account.Get<LeagueRecord>();
        if (IsNearPin(round) && round.LeagueSeason == league.SeasonId)
            account.Change<LeagueRecord>(changed => AddAttempt(changed, tables.FindGame(round.LeagueGroup, round.ActId)!));
    }

    /// <summary>Adds an attempt to the player's record of a round.</summary>
    static LeagueRound AddAttempt(LeagueRecord league, TableRow game)
    {
        if (LeagueTables.GetRound(league, game) is not { } round)
            league.Rounds.Add(round = new LeagueRound { Group = game.Int("GAME_GROUP"), Index = game.Int("INDEX") });
        round.Tries++;
        return round;
    }

    /// <summary>The player gives up the cup, which continues without him.</summary>
    public void LeaveCup(Player player, sGAME_REQ_SINGLE_LEAGUE_COMPETITION_GIVE_UP request,
        sGAME_ANS_SINGLE_LEAGUE_COMPETITION_GIVE_UP answer)
    {
        LeagueRecord league = GetRunningLeague(player.Account, request.seasonId);
        TableRow game = tables.GetGames(league).FirstOrDefault(row => row.Text("GAME_TYPE") == "COMPETITION"
            && row.Int("GAME_ORDER_INDEX") == request.gameOrderIndex)
            ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_SINGLE_LEAGUE_GAME_GROUP_INDEX);
        if (CountAttempts(league, game) == 0) player.Account.Change<LeagueRecord>(changed => AddAttempt(changed, game));
        (answer.seasonId, answer.gameOrderIndex) = (request.seasonId, request.gameOrderIndex);
    }
}

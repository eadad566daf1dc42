namespace Plumefrolic.Server;

/// <content>The end of a season and of its finals, with their rewards. Repeated requests have no additional effect.</content>
sealed partial class Leagues
{
    /// <summary>Ends the regular season. A good rank qualifies for the finals, and unlocks the next division.</summary>
    public void EndRegular(Player player, sGAME_REQ_SINGLE_LEAGUE_REGULAR_END request, sGAME_ANS_SINGLE_LEAGUE_REGULAR_END answer)
    {
        LeagueRecord league = GetRunningLeague(player.Account, request.seasonId);
        if (league.State == eSINGLE_LEAGUE_STATE.REGULAR)
        {
            bool isPlayed = tables.GetRegularGames(league).All(game => game.Text("GAME_TYPE") != "REGULAR"
                || CountAttempts(league, game) > 0);
            if (!isPlayed) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_SINGLE_LEAGUE_END);
            RequireRank(league, request.regularRank);
            player.Account.Change<LeagueRecord>(changed =>
            {
                changed.RegularRank = request.regularRank;
                changed.State = request.regularRank <= tables.GetPostRank(league) ? eSINGLE_LEAGUE_STATE.POST : eSINGLE_LEAGUE_STATE.END;
                if (league.Division == league.MaxDivision && request.regularRank <= tables.GetOpenRank(league))
                    changed.MaxDivision = Math.Min(league.MaxDivision + 1, tables.LastDivision);
            });
        }
        (answer.seasonId, answer.regularRank) = (league.SeasonId, league.RegularRank);
    }

    void RequireRank(LeagueRecord league, byte rank)
    {
        if (rank < 1 || rank > tables.GetMembers(league)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
    }

    public void EndFinals(Player player, sGAME_REQ_SINGLE_LEAGUE_POST_END request, sGAME_ANS_SINGLE_LEAGUE_POST_END answer)
    {
        LeagueRecord league = GetRunningLeague(player.Account, request.seasonId);
        if (league.State == eSINGLE_LEAGUE_STATE.POST)
        {
            bool isPlayed = tables.GetGames(league).Any(game => CountAttempts(league, game) > 0);
            if (!isPlayed) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_SINGLE_LEAGUE_END);
            RequireRank(league, request.postRank);
            player.Account.Change<LeagueRecord>(changed => (changed.PostRank, changed.State) = (request.postRank,
                eSINGLE_LEAGUE_STATE.END));
        }
        (answer.seasonId, answer.postRank) = (league.SeasonId, league.PostRank);
    }

    /// <summary>Pays for a completed season, and closes it.</summary>
    public void Reward(Player player, sGAME_REQ_SINGLE_LEAGUE_REWARD request, sGAME_ANS_SINGLE_LEAGUE_REWARD answer)
    {
        Account account = player.Account;
        if (request.seasonId != 0 && account.Get<LeagueRecord>() is { } record && record.PaidSeason == request.seasonId)
        {
            PacketSerializer.Read(answer, record.PaidAnswer);
            return;
        }
        LeagueRecord league = GetRunningLeague(account, request.seasonId);
        if (league.State != eSINGLE_LEAGUE_STATE.END) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_SINGLE_LEAGUE_END);
        answer.seasonId = league.SeasonId;
        answer.rewardItem = Grant.Pay(account, tables.GetPrizes(league).Concat(tables.GearPrizes(league)));
        answer.recordRankRewardItem = Grant.Pay(account, tables.RecordPrizes(league, request.recordRank));
        int records = request.recordRank.Distinct().Count();
        answer.missionRewardItem = Grant.Pay(account, tables.GetMissions(league)
            .Where(mission => IsFulfilled(league, mission, records)).Select(tables.MissionPrize));
        account.Change<LeagueRecord>(changed => (changed.PaidSeason, changed.PaidAnswer) = (league.SeasonId,
            PacketSerializer.Serialize(answer)));
        EndSeason(account);
    }

    bool IsFulfilled(LeagueRecord league, TableRow mission, int records) =>
        mission.Int("MISSION_COUNT") <= mission.Text("MISSION_TYPE") switch
        {
            "REGULAR_GAME" => GetRounds(league, "REGULAR").Sum(static round => round.Tries),
            "EVENT_GAME" => GetRounds(league, "EVENT").Count(static round => round.Rank > 0),
            "REGULAR_MATCH_WIN" => league.MatchWins,
            "RECORD_RANKING_COUNT" => records,
            "COMPETITION_RANK" when GetRounds(league, "COMPETITION").ToArray() is { Length: > 0 } cupRounds =>
                cupRounds.Length - cupRounds.Count(static round => round.Rank == 1) + 1 <= mission.Int("MISSION_COUNT") ? int.MaxValue : 0,
            "POST_ENTER" => league.RegularRank > 0 && league.RegularRank <= tables.GetPostRank(league) ? 1 : 0,
            "PERFECTSHOT_COUNT" => league.PerfectShots,
            "FIELDSKILL_USE" => league.FieldSkills,
            "SINGLE_GEAR_LEVEL" => tables.GetGearLevel(league),
            _ => 0,
        };

    /// <summary>The player's results in the season's rounds of a type.</summary>
    IEnumerable<LeagueRound> GetRounds(LeagueRecord league, string type) => tables.GetRegularGames(league)
        .Where(game => game.Text("GAME_TYPE") == type).Select(game => LeagueTables.GetRound(league, game) ?? new LeagueRound());
}

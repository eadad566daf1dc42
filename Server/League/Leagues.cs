namespace Plumefrolic.Server;

/// <summary>
/// The league: a season of rounds against rivals, followed by finals for the best. The server stores the player's results and pays at the
/// end; the ranks are calculated by the game.
/// </summary>
sealed partial class Leagues
{
    readonly LeagueTables tables = new();

    static LeagueRecord GetLeague(Player player) => player.Account.Get<LeagueRecord>();

    /// <exception cref="Refusal">The player isn't in this season.</exception>
    static LeagueRecord GetRunningLeague(Account account, int season)
    {
        LeagueRecord league = account.Get<LeagueRecord>();
        return season != 0 && league.SeasonId == season ? league
            : throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EQUAL_SINGLE_LEAGUE_SEASONID);
    }

    public void GetInfo(Player player, sGAME_REQ_SINGLE_LEAGUE_INFO request, sGAME_ANS_SINGLE_LEAGUE_INFO answer) =>
        (answer.seasonId, answer.maxDivisionIndex) = (GetLeague(player).SeasonId, GetLeague(player).MaxDivision);

    /// <summary>Rounds of the regular season are identified by their index in it, and those of the finals by their own.</summary>
    public void GetInfo(Player player, sGAME_REQ_SINGLE_LEAGUE_PLAY_INFO request, sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO answer)
    {
        LeagueRecord league = GetLeague(player);
        answer.singleLeagueInfo = new SINGLE_LEAGUE_INFO
        {
            seasonId = league.SeasonId, maxDivisionIndex = league.MaxDivision, divisionIndex = league.Division, leagueType = league.Type,
            leagueGearType = league.Gear, stageIndex = league.Stage, leagueState = league.State, regularRank = league.RegularRank,
            postRank = league.PostRank, perfectShotCount = league.PerfectShots, fieldSkillUseCount = league.FieldSkills,
            regularMatchWinCount = league.MatchWins,
        };
        if (league.SeasonId == 0) return;
        answer.singleLeagueInfo.missionBit = GetMissions(league).Aggregate(0, static (bits, type) => bits | 1 << (int)type);
        foreach (bool isPost in (ReadOnlySpan<bool>)[false, true])
        {
            int group = league.Type == eSINGLE_LEAGUE_TYPE.POST && !isPost ? 0 : tables.GetGroup(league, isPost);
            List<LeagueRound> rounds = league.Rounds.FindAll(round => round.Group == group
                && tables.FindGame(group, round.Index) is not null);
            if (rounds.Count == 0) continue;
            answer.singleLeagueType.Add(isPost ? eSINGLE_LEAGUE_GAME_TYPE.POST : eSINGLE_LEAGUE_GAME_TYPE.REGULAR);
            answer.leaguePLayInfo.Add([.. rounds.Select(round => GetInfo(round, isPost ? round.BirdPoint : round.GearPoint))]);
        }
    }

    /// <param name="points">For the regular season, the points of the league's gear, from which a game without local data calculates the
    /// gear's level.</param>
    SINGLE_LEAGUE_PLAY_INFO GetInfo(LeagueRound round, int points) => new()
    {
        gameOrderIndex = (byte)round.Index,
        gameType = Enum.Parse<eSINGLE_LEAGUE_GAME_TYPE>(tables.FindGame(round.Group, round.Index)!.Text("GAME_TYPE")),
        totalScore = round.Score, birdPoint = points, rank = round.Rank, rankPoint = round.RankPoint, playCount = round.Tries,
    };

    List<eSINGLE_LEAGUE_MISSION> GetMissions(LeagueRecord league) =>
        [.. tables.GetMissions(league).Select(static row => Enum.Parse<eSINGLE_LEAGUE_MISSION>(row.Text("MISSION_TYPE")))];

    /// <summary>
    /// Only requested by a game without local data, which can't know the contributions of single attempts. From now on, both game and
    /// server treat them as one.
    /// </summary>
    public void GetInfo(Player player, sGAME_REQ_SINGLE_LEAGUE_MEMBER request, sGAME_ANS_SINGLE_LEAGUE_MEMBER answer)
    {
        if (GetLeague(player).SeasonId == 0) return;
        player.Account.Change<LeagueRecord>(static league => league.Rounds.ForEach(static round => round.GearGain = 0));
        answer.singleLeagueMembers = GetMembers(player.Account);
    }

    /// <summary>The members of the season, player first. The same season always has the same rivals, and each of them only once.</summary>
    List<SINGLE_LEAGUE_MEMBER> GetMembers(Account account)
    {
        LeagueRecord league = account.Get<LeagueRecord>();
        const int RivalStep = 13; // spreads the rivals over golfers and clans, which are neighbours in the list
        HousePlayer[] house = HousePlayers.All;
        int first = league.SeasonId % house.Length;
        return
        [
            Member(account.Key, account.Profile.TeamName),
            .. Enumerable.Range(1, tables.GetMembers(league) - 1).Select(number => house[(first + number * RivalStep) % house.Length])
                .Select(static rival => Member(rival.Key, rival.Name)),
        ];

        static SINGLE_LEAGUE_MEMBER Member(long key, string name)
        {
            var member = new SINGLE_LEAGUE_MEMBER { userVexaKey = key };
            member.teamName.Put(name);
            return member;
        }
    }

    public void StartSeason(Player player, sGAME_REQ_SINGLE_LEAGUE_SEASON_START request, sGAME_ANS_SINGLE_LEAGUE_SEASON_START answer)
    {
        LeagueRecord last = GetLeague(player);
        if (last.SeasonId != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_SINGLE_LEAGUE_NONE);
        if (tables.FindDivision(request.divisionIndex) is null || request.divisionIndex > last.MaxDivision)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_CAN_NOT_SELECT_SINGLE_LEAGUE_DIVISION_INDEX);
        if (request.leagueType >= eSINGLE_LEAGUE_TYPE.MAX) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_SINGLE_LEAGUE_TYPE);
        bool onlyFinals = request.leagueType == eSINGLE_LEAGUE_TYPE.POST;
        if (request.stageIndex is < 1 or > 3 || onlyFinals != (request.leagueGearType == eGEAR_TYPE.NONE)
            || request.leagueGearType == eGEAR_TYPE.MAX)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        int season = last.LastSeason + Random.Shared.Next(1, 1000);
        var next = new LeagueRecord
        {
            SeasonId = season, LastSeason = season, MaxDivision = last.MaxDivision, Division = request.divisionIndex,
            Type = request.leagueType, Gear = request.leagueGearType, Stage = request.stageIndex,
            State = onlyFinals ? eSINGLE_LEAGUE_STATE.POST : eSINGLE_LEAGUE_STATE.REGULAR, PaidSeason = last.PaidSeason,
            PaidAnswer = last.PaidAnswer, EarlierMatchWins = last.EarlierMatchWins,
        };
        player.Account.All<LeagueRecord>().Put(0, next);
        (answer.seasonId, answer.divisionIndex, answer.leagueType, answer.leagueGearType) =
            (next.SeasonId, next.Division, next.Type, next.Gear);
        (answer.singleLeagueMembers, answer.missionList) = (GetMembers(player.Account), GetMissions(next));
    }

    public void GiveUp(Player player, sGAME_REQ_SINGLE_LEAGUE_GIVE_UP request, sGAME_ANS_SINGLE_LEAGUE_GIVE_UP answer) =>
        EndSeason(player.Account);

    /// <summary>Ends the season. Unlocked divisions and paid rewards stay.</summary>
    static void EndSeason(Account account) => account.Change<LeagueRecord>(static league =>
    {
        (league.SeasonId, league.State, league.RegularRank, league.PostRank) = (0, eSINGLE_LEAGUE_STATE.NONE, 0, 0);
        league.EarlierMatchWins += league.MatchWins;
        (league.PerfectShots, league.FieldSkills, league.MatchWins) = (0, 0, 0);
        league.Rounds = [];
    });
}

namespace Plumefrolic.Server;

/// <summary>The public data of players: their golf records, the equipment of each golfer, and the number of mails.</summary>
sealed class PlayerPages(Store store, TimeProvider clock) : IWebPages
{
    public void Map(WebApplication app)
    {
        app.MapGet("/GAMERECORD/{team}/{player:long}", (long player) => DescribeGolfRecord(Find(player)));
        app.MapGet("/SHOTRECORD/{team}/{player:long}/{type:int}", (long player, int type) =>
            RecordJson.Write(Find(player).All<SHOT_RECORD>()[type] ?? new SHOT_RECORD()));
        app.MapGet("/COURSERECORD/{team}/{player:long}/{golfer:int}", (long player, int golfer) =>
            RecordJson.Write(Find(player).All<COURSE_RECORD>().Where(course => (int)course.charSlot == golfer)));
        app.MapGet("/charInfoRecord/{team}/{player:long}/{golfer:int}", (long player, int golfer) =>
            GolferPage.Of(Find(player), golfer));
        app.MapGet("/getGuestInfo/{player:long}", (long player) => Summarize(store.Load(player)));
        app.MapGet("/CheckNewMail/{player:long}", (long player) => $"{store.Load(player).All<MAIL_INFO>().Count}");
        app.MapGet("/gameModeRecord/{team}/{player:long}", (long player) => DescribeModes(Find(player)));
    }

    Account Find(long player) => HouseAccounts.Find(player) ?? store.Load(player);

    /// <summary>The season in whose ranking house teams are looked up.</summary>
    int TeamSeason => TeamSeasons.Times.SeasonAt(clock.Now);

    string DescribeModes(Account account)
    {
        HousePlayer? house = HousePlayers.Find(account.Key);
        TeamStanding team = account.Get<TeamStanding>();
        (int bestLadderPoint, int bestRank) = house is null
            ? (team.Info.bestLadderPoint, team.Info.bestRank) : TeamEntry.BestOfHouse(house, TeamSeason);
        MatchStanding matches = account.Get<MatchStanding>();
        bool hasPlayed = matches.Records.Count > 0;
        return RecordJson.Write(new
        {
            teamLevel = account.Profile.Level,
            match = new
            {
                totalSeasonBestLP = house?.LadderPoint ?? matches.Info.totalSeasonBestLP,
                totalSeasonBestGrade = house?.Grade ?? (hasPlayed ? matches.Info.totalSeasonBestGrade : eMATCH_GRADE.INVALID),
                totalMatchCnt = house?.Level * 9 ?? matches.CountRounds(),
                totalMatchWinCnt = house?.Level * 5 ?? matches.Info.totalWin,
                totalMatchDrawCnt = matches.Drawn,
            },
            teamRank = new
            {
                bestRank,
                bestLadderPoint,
                totalPlayCnt = team.TotalPlayed,
                totalWinCnt = team.TotalWon,
                totalLoseCnt = team.TotalLost,
            },
            singleLeague = GetLeague(account.Get<LeagueRecord>()),
        });
    }

    /// <summary>A player who has never played in the league has no division yet.</summary>
    static object GetLeague(LeagueRecord league)
    {
        int wonCount = league.EarlierMatchWins + league.MatchWins;
        return new { maxDivisionIndex = league.LastSeason > 0 || wonCount > 0 ? league.MaxDivision : 0, totalRegularWinCnt = wonCount };
    }

    string DescribeGolfRecord(Account account)
    {
        GAME_RECORD record = account.Get<GAME_RECORD>();
        record.leaderCharIndex = (byte)account.Profile.Leader;
        sCACHE_MATCH_INFO match = account.Get<MatchStanding>().Info;
        (record.matchGrade, record.ladderPoint) = (match.grade, match.ladderPoint);
        record.teamRankLadderPoint = HousePlayers.Find(account.Key) is { } house ? TeamEntry.OfHouse(house, TeamSeason).Points
            : account.Get<TeamStanding>() is { TotalPlayed: > 0 } team ? team.Info.ladderPoint : 0;
        return RecordJson.Write(record);
    }

    /// <summary>
    /// Describes an account, so that a player with two of them can tell them apart. Anybody who knows a player's key can request this, so
    /// it doesn't contain money. Empty for a player without a team.
    /// </summary>
    string Summarize(Account account) => account.Profile.TeamName == "" ? "{}" : RecordJson.Write(new
    {
        teamName = account.Profile.TeamName,
        matchGrade = account.Get<MatchStanding>().Info.grade,
        matchLevel = 1,
        disconnectMs = (long)(clock.Now - account.Profile.LastLogin).TotalMilliseconds,
    });
}

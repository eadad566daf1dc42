namespace Plumefrolic.Server;

/// <summary>What anybody may know of a player: the golf records, and how each golfer is equipped.</summary>
sealed class PlayerPages(Store store, TimeProvider clock) : IWebPages
{
    public void Map(WebApplication app)
    {
        app.MapGet("/GAMERECORD/{team}/{player:long}", (long player) => Game(store.Load(player)));
        app.MapGet("/SHOTRECORD/{team}/{player:long}/{type:int}", (long player, int type) =>
            RecordJson.Write(store.Load(player).All<SHOT_RECORD>()[type] ?? new SHOT_RECORD()));
        app.MapGet("/COURSERECORD/{team}/{player:long}/{golfer:int}", (long player, int golfer) =>
            RecordJson.Write(store.Load(player).All<COURSE_RECORD>().Where(course => (int)course.charSlot == golfer)));
        app.MapGet("/charInfoRecord/{team}/{player:long}/{golfer:int}", (long player, int golfer) =>
            GolferPage.Of(store.Load(player), golfer));
        app.MapGet("/getGuestInfo/{player:long}", (long player) => Summary(store.Load(player)));
        app.MapGet("/gameModeRecord/{team}/{player:long}", (long player) => Modes(store.Load(player)));
    }

    static string Game(Account account)
    {
        GAME_RECORD record = account.The<GAME_RECORD>();
        record.leaderCharIndex = (byte)account.Profile.Leader;
        return RecordJson.Write(record);
    }

    /// <summary>
    /// By which a player with two accounts tells them apart. Whoever knows a player's key can ask, so the purse stays out of it. There is
    /// nothing to say of one who has yet to begin.
    /// </summary>
    string Summary(Account account) => account.Profile.TeamName == "" ? "{}" : RecordJson.Write(new
    {
        teamName = account.Profile.TeamName,
        matchGrade = account.The<MatchStanding>().Info.grade,
        matchLevel = 1,
        disconnectMs = (long)(clock.Now - account.Profile.LastLogin).TotalMilliseconds,
    });

    /// <summary>Nobody has played a team match or a league yet.</summary>
    static string Modes(Account account)
    {
        MatchStanding matches = account.The<MatchStanding>();
        return RecordJson.Write(new
        {
            match = new
            {
                totalSeasonBestLP = matches.Info.totalSeasonBestLP,
                totalSeasonBestGrade = matches.Records.Count > 0 ? matches.Info.totalSeasonBestGrade : eMATCH_GRADE.INVALID,
                totalMatchCnt = matches.Records.Values.Sum(static season => season.Rounds),
                totalMatchWinCnt = matches.Info.totalWin,
            },
            teamRank = new { bestRank = 0, bestLadderPoint = 0, totalPlayCnt = 0, totalWinCnt = 0, totalLoseCnt = 0 },
            singleLeague = new { maxDivisionIndex = 0, totalRegularWinCnt = 0 },
        });
    }
}

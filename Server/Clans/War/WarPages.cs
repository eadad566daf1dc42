/*
 * Answers the read requests for clan wars. GetRecords and GetRanking first let the ladder bring
 * its results up to date and then read them from the database. GetStatistics doesn't need the
 * ladder: it joins the stored holes of the clan's members with the derived ones of house players
 * and sends a section of that list.
 */
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>The requests about clan wars: the ranking, the clan's results, and the statistics of its members.</summary>
sealed class WarPages(Store store, WarLadder ladder, TimeProvider clock)
{
    /// <summary>
    /// The longest ranking and the longest part of the statistics in one answer.
    /// </summary>
    const int MaxRanked = 100, MaxRecords = 500;

    /// <summary>
    /// Reads the clock at each use, so a method that needs the season more than once should keep it
    /// in a variable.
    /// </summary>
    int Season => WarSchedule.At(clock.Now).Info.season;

    public async Task GetRecords(Player player, sGAME_REQ_CLUB_WAR_SEASON_RECORD request, sGAME_ANS_CLUB_WAR_SEASON_RECORD answer)
    {
        await ladder.TryComputeResults();
        using SqliteConnection database = store.Open();
        int season = Season;
        // The sequence number counts from 1 within the season: if it starts with war 9, war 11 has
        // number 3.
        answer.seasonRecords.AddRange(WarLadder.GetResults(database, season, ClanRows.GetClan(database, player.Account.Key))
            .Select(result => new CLUB_WAR_SEASON_RECORD
            {
                seasonInfo = new CLUB_WAR_SEASON { season = season, seq = (short)(result.Game - WarSchedule.GetFirstGame(season) + 1) },
                clubMatchId = result.Game,
                score = (short)result.Won, opponentScore = (short)result.Lost,
                opppentClubInfo = WarGames.Describe(database, result.Opponent),
            }));
    }

    public async Task GetRanking(Player player, sGAME_REQ_CLUB_WAR_RANK request, sGAME_ANS_CLUB_WAR_RANK answer)
    {
        await ladder.TryComputeResults();
        using SqliteConnection database = store.Open();
        long clan = ClanRows.GetClan(database, player.Account.Key);
        // Ranks are assigned before the list is cut, so the player's clan can be shown at rank
        // 140. Clans with equal points get successive ranks.
        List<CLUB_WAR_RANK> ranking = [.. WarLadder.GetRanking(database, Season).Select((result, i) =>
            new CLUB_WAR_RANK { rank = i + 1, ladderPoint = result.Points, clubInfo = WarGames.Describe(database, result.Clan) })];
        answer.rankers.AddRange(ranking.Take(MaxRanked));
        // A clan without a result this season isn't in the ranking. It gets no rank, and the
        // points with which it enters the current war.
        answer.myClubRank = ranking.Find(entry => entry.clubInfo.clubUniqueId == clan)
            ?? new CLUB_WAR_RANK
            {
                ladderPoint = WarLadder.GetPoints(database, clan, WarSchedule.LastFinishedGame(clock.Now) + 1),
                clubInfo = WarGames.Describe(database, clan)
            };
    }

    /// <summary>Sends the members' statistics in parts, because all of them may not fit into one message.</summary>
    public void GetStatistics(Player player, sGAME_REQ_CLUB_WAR_MEMBER_RECORD2 request, sGAME_ANS_CLUB_WAR_MEMBER_RECORD2 answer)
    {
        using SqliteConnection database = store.Open();
        (int first, int last) = GetGames(request.recordType);
        // Built anew for each request. The requested index refers to this list, so parts only fit
        // together while it stays the same.
        List<CLUB_WAR_MEMBER_RECORD> all =
            [.. ClanRows.Of(database, ClanRows.GetClan(database, player.Account.Key)).Where(static row => row.IsMember)
                .SelectMany(row => WarHoles.Of(database, row.Player, first, last).Concat(row.IsHouse ? OfHouse(row, first, last) : []))];
        // With 1200 records, index 1000 yields the last 200. An index past the end yields none.
        answer.memberRecords.AddRange(all.Skip(request.reqIdx).Take(Math.Min((int)request.reqCount, MaxRecords)));
        // Names are sent only for players in this part, once each.
        foreach (long key in answer.memberRecords.Select(static record => record.userVexaKey).Distinct())
        {
            var member = new CLUB_WAR_MEMBER_NAME { userVexaKey = key };
            member.teamName.Put(WarGames.GetName(database, key));
            answer.memberNames.Add(member);
        }
        (answer.reqIdx, answer.reqCount, answer.totalCount) = (request.reqIdx, (ushort)answer.memberRecords.Count, (ushort)all.Count);
    }

    (int First, int Last) GetGames(eCLUB_WAR_MEMBER_RECORD_TYPE type)
    {
        // The current war follows the last finished one. If that is 7, CUR means 8, PRE means 7,
        // and other types cover 1 to 8.
        int game = WarSchedule.LastFinishedGame(clock.Now) + 1;
        return type switch
        {
            eCLUB_WAR_MEMBER_RECORD_TYPE.CUR => (game, game),
            eCLUB_WAR_MEMBER_RECORD_TYPE.PRE => (game - 1, game - 1),
            _ => (1, game),
        };
    }

    /// <summary>House players only have statistics for the last two wars. If one leaves the clan, earlier rounds have been saved.</summary>
    IEnumerable<CLUB_WAR_MEMBER_RECORD> OfHouse(ClanRow row, int first, int last) =>
        new[] { last - 1, last }.Where(game => game >= Math.Max(first, 1))
        .SelectMany(game => WarScores.OfHouse(row, 0, game, clock.Now)).SelectMany(WarHoles.OfHouse);
}

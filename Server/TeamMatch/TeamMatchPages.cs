using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Plumefrolic.Server;

/// <summary>The web pages of team matches: possible opponents, past matches and rankings.</summary>
sealed class TeamMatchPages(Store store, TeamRanking ranking, TeamRecords records, TeamSeasons seasons, Sessions sessions,
    TimeProvider clock) : IWebPages
{
    const int Opponents = 10, MaxRanks = 100, MaxRecordLength = 20_000;

    /// <summary>How far the points of opponents may differ from the player's own.</summary>
    static readonly (int Min, int Max)[] PointRanges = [.. Enumerable.Range(1, 3).Select(static section =>
        (TeamMatches.PointsRow.Int($"LP_LIST_SECTION{section}_MIN"), TeamMatches.PointsRow.Int($"LP_LIST_SECTION{section}_MAX")))];

    public required Clans Clans { get; init; }

    public void Map(WebApplication app)
    {
        app.MapGet("/teamRank/getOpponentList/{team}/{player:long}", (long player) => GetOpponents(store.Load(player)));
        app.MapGet("/teamRank/getCaddieInfo/{team}/{player:long}/{caddie:int}", (long player, int caddie) => Caddie(Find(player), caddie));
        app.MapPost("/teamRank/savePlayResult", (HttpRequest request) => WebAnswer.To(request, body => SaveRecord(request, body)));
        app.MapGet("/teamRank/getPlayRecordList/{team}/{player:long}/{season:int}/{count:int}", Matches);
        app.MapGet("/teamRank/getPlayRecordDetail/{team}/{player:long}/{season:int}/{match:long}", Match);
        app.MapGet("/teamRank/getRanking/{kind}/{season:int}/{count:int}", (int season, int count) => RecordJson.Write(ranking.Of(season)
            .Take(Math.Clamp(count, 0, MaxRanks))
            .Select(static entry =>
                new { vexaKey = $"{entry.Player}", userId = entry.Name, score = entry.Points, leaderCharIndex = (int)entry.Leader })));
        app.MapPost("/teamRank/getFriendRaking/{team}/{player:long}/{season:int}",
            (HttpRequest request, long player, int season) => WebAnswer.To(request, body =>
            {
                sessions.Check(request, player, body); // a player's friends are private
                return Friends(player, season);
            }));
        app.MapGet("/teamRank/getSeasonWinner",
            () => RecordJson.Write(Enumerable.Range(1, TeamSeasons.KeptSeasons).Select(seasonsAgo => seasons.CurrentSeason - seasonsAgo)
                .Where(static season => season > 0).Select(season => (Season: season, Winner: ranking.Of(season)[0]))
                .Select(static entry =>
                    new { seasonId = $"{entry.Season}", vexaKey = $"{entry.Winner.Player}", teamName = entry.Winner.Name })));
        app.MapGet("/teamRank/getCharWinRate/{course:int}", rates.OfGolfers);
        app.MapGet("/teamRank/getCaddieWinRate", rates.OfCaddies);
        app.MapGet("/OVR/getOVR/{team}/{player:long}", Strength);
        app.MapGet("/OVR/updateOVR/{team}/{player:long}/{overall:int}", Strength); // calculated by the server in any case
    }

    readonly TeamWinRates rates = new(records, clock);

    /// <summary>The opponents that each player was offered last.</summary>
    readonly ConcurrentDictionary<long, HashSet<long>> lastOffered = [];

    string Strength(long player) => RecordJson.Write(new { OVR = $"{TeamStrength.Of(Find(player))}" });

    Account Find(long player) => HouseAccounts.Find(player) ?? store.Load(player);

    /// <summary>
    /// Offers some opponents below the player, some above and some equally good, or the nearest if there are too few. A player who asks
    /// again gets others.
    /// </summary>
    string GetOpponents(Account account)
    {
        if (account.Profile.TeamName == "") return "[]";
        int ownPoints = account.Get<TeamStanding>().GetPoints();
        eCHAR_TYPE[] ownGolfers = [.. account.All<CHARACTER_INFO>().Select(static golfer => (eCHAR_TYPE)golfer.slotIndex)];
        HashSet<long> last = lastOffered.GetValueOrDefault(account.Key, []);
        TeamEntry[] allEntries =
            ranking.Of(seasons.CurrentSeason),
            others = [.. allEntries.Where(entry => entry.Player != account.Key && !last.Contains(entry.Player))];
        Random.Shared.Shuffle(others);
        var opponents = new HashSet<TeamEntry>();
        foreach ((int index, (int min, int max)) in PointRanges.Index())
            opponents.UnionWith(others.Where(entry => entry.Points - ownPoints >= min && entry.Points - ownPoints <= max)
                .Take(Opponents * (index + 1) / PointRanges.Length - opponents.Count));
        opponents.UnionWith(others.Except(opponents).OrderBy(entry => Math.Abs(entry.Points - ownPoints)).Take(Opponents - opponents.Count)
            .ToArray());
        lastOffered[account.Key] = [.. opponents.Select(static entry => entry.Player)];
        return RecordJson.Write(opponents.Select(entry => Opponent(entry, allEntries, ownGolfers)));
    }

    object Opponent(TeamEntry entry, TeamEntry[] allEntries, eCHAR_TYPE[] ownGolfers)
    {
        Account team = Find(entry.Player);
        TEAMRANKING_DEFENCE_INFO defence = TeamDefence.MeetingPlayer(team, ownGolfers);
        Clan? clan = Clans.Find(entry.Player);
        return new
        {
            userId = entry.Name,
            vexaKey = $"{entry.Player}",
            rank = TeamRanking.GetRankIn(allEntries, entry.Player, entry.Points),
            score = entry.Points,
            clubName = clan?.Name ?? "",
            clubOutsideMark = clan?.OutsideMark ?? 0,
            clubInsideMark = clan?.InsideMark ?? 0,
            OVR = $"{TeamStrength.Of(team)}",
            leaderCharIndex = (int)entry.Leader,
            defenceInfo =
                new { par5 = $"{defence.par5}", par4 = $"{defence.par4}", par3 = $"{defence.par3}", caddieType = $"{defence.caddieType}" },
        };
    }

    static string Caddie(Account team, int caddie) => team.All<CADDIE_INFO>()[caddie] is not { } info ? "{}"
        : RecordJson.Write(
            new { power = info.abt[0], control = info.abt[1], impact = info.abt[2], mental = info.abt[3], putt = info.abt[4] });

    /// <summary>Stores the course of a match. It must still be running, and the game must be the one that plays it.</summary>
    async Task<string> SaveRecord(HttpRequest request, JsonElement body)
    {
        long player = body.GetProperty("vexaKey").GetInt64();
        sessions.Check(request, player, body);
        Account account = store.Load(player);
        TeamRound match = account.Get<TeamRound>();
        string record = "";
        if (body.GetProperty("playRecord") is { ValueKind: JsonValueKind.Object } playRecord)
        {
            JsonObject content = JsonObject.Create(playRecord)!;
            content[TeamWinRates.Caddie] = $"{body.GetProperty("playCaddie")}";
            record = content.ToJsonString();
        }
        if (record.Length > MaxRecordLength) throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
        if (match.Key != "" && match.Key == account.Get<OpenRound>().Key && record != "")
            await records.SavePlayRecord(player, match, record);
        TEAMRANKING_INFO info = account.Get<TeamStanding>().Info;
        return RecordJson.Write(new { seasonId = match.Season, playLP = info.ladderPoint, playRank = info.rank });
    }

    /// <summary>
    /// Nobody attacks a team that has never played. A player who has started over doesn't see the matches of the former team.
    /// </summary>
    IEnumerable<TeamRecord> All(long player, int season)
    {
        Account account = store.Load(player);
        TeamStanding standing = account.Get<TeamStanding>();
        if (standing.TotalPlayed == 0) return [];
        bool hasHouseAttacks = standing.Info.seasonId == season && standing.Played > 0;
        DateTime seasonStart = TeamSeasons.Times.GetStart(season), attacksSince = standing.Founded > seasonStart ? standing.Founded
            : seasonStart;
        // times are stored in whole seconds
        return records.Of(player, season, int.MaxValue).Where(match => match.At.AddSeconds(1) > standing.Founded)
            .Concat(hasHouseAttacks ? HouseAttacks.Of(account, standing.FirstPoints, season, attacksSince, clock.Now) : [])
            .OrderByDescending(static match => match.At);
    }

    /// <summary>Leaves out matches against teams that no longer exist, because the opponent couldn't be shown.</summary>
    string Matches(long player, int season, int count)
    {
        TeamEntry[] allEntries = ranking.Of(season);
        return RecordJson.Write(All(player, season)
            .Select(match => (Match: match, Other: match.Player == player ? match.Opponent : match.Player))
            .Select(entry => (entry.Match, entry.Other, Team: sessions.Find(entry.Other)))
            .Where(static entry => entry.Team is not null).Take(Math.Clamp(count, 0, MaxRanks)).Select(entry =>
        {
            (TeamRecord match, long other, (string name, eCHAR_TYPE leader)) = (entry.Match, entry.Other, entry.Team!.Value);
            bool isAttacker = match.Player == player;
            int points = isAttacker ? match.OpponentPoints : match.Points;
            Clan? clan = Clans.Find(other);
            return new
            {
                dateString = $"{match.At:yyyy-MM-dd HH:mm:ss}",
                playType = isAttacker ? "offense" : "defense",
                playIndex = $"{match.Id}",
                opponentLP = $"{points}",
                opponentRank = $"{TeamRanking.GetRankIn(allEntries, other, points)}",
                opponentTeamName = name,
                opponentVexaKey = $"{other}",
                leaderCharIndex = (int)leader,
                opponentClubName = clan?.Name ?? "",
                opponentClubOutsideMark = $"{clan?.OutsideMark ?? 0}",
                opponentClubInsideMark = $"{clan?.InsideMark ?? 0}",
                LPChange = $"{(isAttacker ? match.PointsChange : 0)}",
                playResult = $"{(int)(isAttacker ? match.Result : Reverse(match.Result))}",
            };
        }));
    }

    static eRESULT Reverse(eRESULT result) => result switch { eRESULT.WINNER => eRESULT.LOSE, eRESULT.LOSE => eRESULT.WINNER, _ => result };

    /// <summary>The defender neither wins nor loses points.</summary>
    string Match(long player, int season, long match) =>
        All(player, season).FirstOrDefault(candidate => candidate.Id == match) is { Id: not 0 } found
        ? RecordJson.Write(new { opponentLPChange = $"{(found.Player == player ? 0 : found.PointsChange)}", playRecord = found.Record })
        : WebAnswer.Refuse(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);

    string Friends(long player, int season)
    {
        using var database = store.Open();
        HashSet<long> friends =
            [.. FriendRows.Of(database, player).Where(static row => row.List == eCOMMUNITY_FRIEND_LIST_TYPE.FRIEND)
                .Select(static row => row.Other)];
        return RecordJson.Write(ranking.Of(season).Where(entry => friends.Contains(entry.Player))
            .Select(static entry => new { vexaKey = $"{entry.Player}", lp = $"{entry.Points}", leaderCharIndex = (int)entry.Leader }));
    }
}

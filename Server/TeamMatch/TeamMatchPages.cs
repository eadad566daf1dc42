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
    static readonly (int Min, int Max)[] Distances = [.. Enumerable.Range(1, 3).Select(static section =>
        (TeamMatches.Points.Int($"LP_LIST_SECTION{section}_MIN"), TeamMatches.Points.Int($"LP_LIST_SECTION{section}_MAX")))];

    public required Clans Clans { get; init; }

    public void Map(WebApplication app)
    {
        app.MapGet("/teamRank/getOpponentList/{team}/{player:long}", (long player) => OpponentsOf(store.Load(player)));
        app.MapGet("/teamRank/getCaddieInfo/{team}/{player:long}/{caddie:int}", (long player, int caddie) => Caddie(Find(player), caddie));
        app.MapPost("/teamRank/savePlayResult", (HttpRequest request) => WebAnswer.To(request, body => Keep(request, body)));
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
            () => RecordJson.Write(Enumerable.Range(1, TeamSeasons.KeptSeasons).Select(back => seasons.Current - back)
            .Where(static season => season > 0).Select(season => (Season: season, Winner: ranking.Of(season)[0]))
            .Select(static entry =>
                new { seasonId = $"{entry.Season}", vexaKey = $"{entry.Winner.Player}", teamName = entry.Winner.Name })));
        app.MapGet("/teamRank/getCharWinRate/{course:int}", rates.OfGolfers);
        app.MapGet("/teamRank/getCaddieWinRate", rates.OfCaddies);
        app.MapGet("/OVR/getOVR/{team}/{player:long}", Strength);
        app.MapGet("/OVR/updateOVR/{team}/{player:long}/{told:int}", Strength); // calculated by the server in any case
    }

    readonly TeamWinRates rates = new(records);

    /// <summary>The opponents that each player was offered last.</summary>
    readonly ConcurrentDictionary<long, HashSet<long>> offered = [];

    string Strength(long player) => RecordJson.Write(new { OVR = $"{TeamStrength.Of(Find(player))}" });

    Account Find(long player) => HouseAccounts.Find(player) ?? store.Load(player);

    /// <summary>
    /// Offers some opponents below the player, some above and some equally good, or the nearest if there are too few. A player who asks
    /// again gets others.
    /// </summary>
    string OpponentsOf(Account account)
    {
        if (account.Profile.TeamName == "") return "[]";
        int own = account.The<TeamStanding>().PointsNow();
        eCHAR_TYPE[] known = [.. account.All<CHARACTER_INFO>().Select(static golfer => (eCHAR_TYPE)golfer.slotIndex)];
        HashSet<long> last = offered.GetValueOrDefault(account.Key, []);
        TeamEntry[] ranked =
            ranking.Of(seasons.Current), others = [.. ranked.Where(entry => entry.Player != account.Key && !last.Contains(entry.Player))];
        Random.Shared.Shuffle(others);
        var chosen = new HashSet<TeamEntry>();
        foreach ((int index, (int min, int max)) in Distances.Index())
            chosen.UnionWith(others.Where(entry => entry.Points - own >= min && entry.Points - own <= max)
                .Take(Opponents * (index + 1) / Distances.Length - chosen.Count));
        chosen.UnionWith(others.Except(chosen).OrderBy(entry => Math.Abs(entry.Points - own)).Take(Opponents - chosen.Count).ToArray());
        offered[account.Key] = [.. chosen.Select(static entry => entry.Player)];
        return RecordJson.Write(chosen.Select(entry => Opponent(entry, ranked, known)));
    }

    object Opponent(TeamEntry entry, TeamEntry[] ranked, eCHAR_TYPE[] known)
    {
        Account team = Find(entry.Player);
        TEAMRANKING_DEFENCE_INFO defence = TeamDefence.Against(team, known);
        Clan? clan = Clans.Find(entry.Player);
        return new
        {
            userId = entry.Name,
            vexaKey = $"{entry.Player}",
            rank = TeamRanking.PlaceIn(ranked, entry.Player, entry.Points),
            score = entry.Points,
            clubName = clan?.Name ?? "",
            clubOutsideMark = clan?.Outside ?? 0,
            clubInsideMark = clan?.Inside ?? 0,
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
    async Task<string> Keep(HttpRequest request, JsonElement body)
    {
        long player = body.GetProperty("vexaKey").GetInt64();
        sessions.Check(request, player, body);
        Account account = store.Load(player);
        TeamRound match = account.The<TeamRound>();
        string record = "";
        if (body.GetProperty("playRecord") is { ValueKind: JsonValueKind.Object } told)
        {
            JsonObject how = JsonObject.Create(told)!;
            how[TeamWinRates.Caddie] = $"{body.GetProperty("playCaddie")}";
            record = how.ToJsonString();
        }
        if (record.Length > MaxRecordLength) throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
        if (match.Key != "" && match.Key == account.The<OpenRound>().Key && record != "") await records.Keep(player, match, record);
        TEAMRANKING_INFO info = account.The<TeamStanding>().Info;
        return RecordJson.Write(new { seasonId = match.Season, playLP = info.ladderPoint, playRank = info.rank });
    }

    /// <summary>
    /// Nobody attacks a team that has never played. A player who has started over doesn't see the matches of the former team.
    /// </summary>
    IEnumerable<TeamRecord> All(long player, int season)
    {
        Account account = store.Load(player);
        TeamStanding standing = account.The<TeamStanding>();
        if (standing.TotalPlayed == 0) return [];
        bool isVisited = standing.Info.seasonId == season && standing.Played > 0;
        DateTime begin = TeamSeasons.Times.StartOf(season), first = standing.Founded > begin ? standing.Founded : begin;
        // times are stored in whole seconds
        return records.Of(player, season, int.MaxValue).Where(match => match.At.AddSeconds(1) > standing.Founded)
            .Concat(isVisited ? HouseAttacks.Of(account, standing.FirstPoints, season, first, clock.Now) : [])
            .OrderByDescending(static match => match.At);
    }

    /// <summary>Leaves out matches against teams that no longer exist, because the opponent couldn't be shown.</summary>
    string Matches(long player, int season, int count)
    {
        TeamEntry[] ranked = ranking.Of(season);
        return RecordJson.Write(All(player, season)
            .Select(match => (Match: match, Other: Find(match.Player == player ? match.Opponent : match.Player)))
            .Where(static entry => entry.Other.Profile.TeamName != "").Take(Math.Clamp(count, 0, MaxRanks)).Select(entry =>
        {
            (TeamRecord match, long other) = (entry.Match, entry.Other.Key);
            bool attacked = match.Player == player;
            int points = attacked ? match.OpponentPoints : match.Points;
            Clan? clan = Clans.Find(other);
            return new
            {
                dateString = $"{match.At:yyyy-MM-dd HH:mm:ss}",
                playType = attacked ? "offense" : "defense",
                playIndex = $"{match.Id}",
                opponentLP = $"{points}",
                opponentRank = $"{TeamRanking.PlaceIn(ranked, other, points)}",
                opponentTeamName = entry.Other.Profile.TeamName,
                opponentVexaKey = $"{other}",
                leaderCharIndex = (int)entry.Other.Profile.Leader,
                opponentClubName = clan?.Name ?? "",
                opponentClubOutsideMark = $"{clan?.Outside ?? 0}",
                opponentClubInsideMark = $"{clan?.Inside ?? 0}",
                LPChange = $"{(attacked ? match.Change : 0)}",
                playResult = $"{(int)(attacked ? match.Result : Turned(match.Result))}",
            };
        }));
    }

    static eRESULT Turned(eRESULT result) => result switch { eRESULT.WINNER => eRESULT.LOSE, eRESULT.LOSE => eRESULT.WINNER, _ => result };

    /// <summary>The defender neither wins nor loses points.</summary>
    string Match(long player, int season, long match) =>
        All(player, season).FirstOrDefault(known => known.Id == match) is { Id: not 0 } found
        ? RecordJson.Write(new { opponentLPChange = $"{(found.Player == player ? 0 : found.Change)}", playRecord = found.Record })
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

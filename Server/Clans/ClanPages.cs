using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>The web pages about clans: search, rankings and descriptions.</summary>
sealed class ClanPages(Store store, Sessions sessions, Clans clans, TimeProvider clock) : IWebPages
{
    const int MaxIntroductionsPerHour = 200;

    const int RecommendedCount = 12, MaxRanked = 100, MaxUncached = 20;

    const string Everywhere = "GLOBAL";

    readonly AddressRateLimiter rateLimiter = new(MaxIntroductionsPerHour, clock);

    /// <summary>The ranking, best clan first.</summary>
    readonly CachedQuery<ClanSummary[]> ranking = new(() =>
    {
        using SqliteConnection database = store.Open();
        return [.. ClanRows.All(database).Select(clan => Describe(database, clan, sessions))
            .OrderByDescending(static clan => clan.clubScore).ThenBy(static clan => clan.clubName)];
    }, static all => all.Length <= MaxUncached, clock);

    public void Map(WebApplication app)
    {
        app.MapGet("/getClubInfo/{clan:long}", (long clan) => DescribeClan(database => ClanRows.Find(database, clan)));
        app.MapGet("/getClubInfo/{team}/{player:long}", (long player) => DescribeClan(_ => clans.Find(player)));
        app.MapGet("/searchClubName/{name}", (string name) => DescribeClan(database => ClanRows.Search(database, name)));
        app.MapGet("/recommendClub/{country}/{score:int}", Recommend);
        app.MapGet("/clubRank/{country}/{year:int}/{month:int}/{day:int}/{count:int}", Rank);
        app.MapPost("/getJoinMemberIntroduction/{clan:long}",
            (HttpRequest request, long clan) => WebAnswer.To(request, body => ListApplicants(clan, Authenticate(request, body))));
        app.MapPost("/changeClubIntroduction", (HttpRequest request) => WebAnswer.To(request, body => ChangeClan(request, body,
            clan => clan with { Introduction = ReadIntroduction(body) })));
        app.MapPost("/changeClubMark", (HttpRequest request) => WebAnswer.To(request, body => ChangeClan(request, body,
            clan => clan with
            {
                InsideMark = body.GetProperty("insideMark").GetInt32(),
                OutsideMark = body.GetProperty("outsideMark").GetInt32()
            })));
        app.MapPost("/setJoinMemberIntroduction",
            (HttpRequest request) => WebAnswer.To(request, body => SetApplicationText(request, body)));
    }

    static string ReadIntroduction(JsonElement body) =>
        TextCleaner.Clean(body.GetProperty("introduction").GetString() ?? "", NameRule.MaxIntroductionLength);

    /// <exception cref="Refusal">The game isn't logged in as the given player.</exception>
    long Authenticate(HttpRequest request, JsonElement body)
    {
        long player = long.Parse(body.GetProperty("vexakey").GetString() ?? "", CultureInfo.InvariantCulture);
        sessions.Check(request, player, body);
        return player;
    }

    async Task<string> ChangeClan(HttpRequest request, JsonElement body, Func<Clan, Clan> change)
    {
        Clan changed = await clans.ChangePublicData(Authenticate(request, body), change);
        using SqliteConnection database = store.Open();
        return RecordJson.Write(Describe(database, changed));
    }

    async Task<string> SetApplicationText(HttpRequest request, JsonElement body)
    {
        long player = Authenticate(request, body);
        rateLimiter.Count(request.HttpContext.Connection.RemoteIpAddress); // this notifies all members
        await store.Write(database => ClanRows.SetApplicationText(database, player, ReadIntroduction(body)));
        clans.TellOfApplicationText(player);
        return "{}";
    }

    string DescribeClan(Func<SqliteConnection, Clan?> find)
    {
        using SqliteConnection database = store.Open();
        return find(database) is { } clan ? RecordJson.Write(Describe(database, clan)) : WebAnswer.Refuse(NERR_NOT_EXIST_CLUB_ID);
    }

    /// <summary>The data of a clan for the game.</summary>
    sealed record ClanSummary(string clubUniqueId, string clubName, string masterName, string introduction, string nationalCode,
        int clubScore, int memberSize,
        int joinOption, int joinScore, int outsideMark, int insideMark);

    ClanSummary Describe(SqliteConnection database, Clan clan) => Describe(database, clan, sessions);

    static ClanSummary Describe(SqliteConnection database, Clan clan, Sessions sessions)
    {
        List<ClanRow> members = ClanRows.Of(database, clan.Id).FindAll(static row => row.IsMember);
        string master = members is [var leader, ..] ? sessions.Find(leader.Player)?.Name ?? "" : "";
        return new ClanSummary($"{clan.Id}", clan.Name, master, clan.Introduction, clan.Country, Clans.GetScore(members),
            members.Count, clan.IsFree ? 1 : 0, clan.JoinScore,
            clan.OutsideMark, clan.InsideMark);
    }

    /// <summary>
    /// Recommends clans with free places, and clans of players before those of house players. The order is random, so that large lists
    /// vary.
    /// </summary>
    string Recommend(string country, int score)
    {
        using SqliteConnection database = store.Open();
        return RecordJson.Write(ClanRows.All(database).Where(clan => clan.JoinScore <= score)
            .OrderByDescending(clan => clan.Country.Equals(country, StringComparison.OrdinalIgnoreCase))
            .ThenBy(static clan => clan.IsOfHouse)
            .ThenBy(static _ => Random.Shared.Next())
            .Select(clan => Describe(database, clan)).Where(static summary => Clans.HasRoom(summary.memberSize)).Take(RecommendedCount));
    }

    string Rank(string country, int count) => RecordJson.Write(ranking.Find()
        .Where(clan => country.Equals(Everywhere, StringComparison.OrdinalIgnoreCase) || clan.nationalCode == ""
            || clan.nationalCode.Equals(country, StringComparison.OrdinalIgnoreCase))
        .Take(Math.Clamp(count, 0, MaxRanked)));

    /// <summary>Only members can read the applications.</summary>
    string ListApplicants(long clan, long reader)
    {
        using SqliteConnection database = store.Open();
        if (ClanRows.GetClan(database, reader) != clan) throw new Refusal(NERR_NOT_EXIST_CLUB_MEMBER);
        return RecordJson.Write(ClanRows.Of(database, clan).Where(static row => !row.IsMember)
            .Select(static row => new { vexakey = $"{row.Player}", introduction = row.ApplicationText }));
    }
}

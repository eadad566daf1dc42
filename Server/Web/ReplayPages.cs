using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Stores recordings of played holes, so that others can play against them. They are anonymous.</summary>
sealed class ReplayPages : IWebPages
{
    const int MaxPerKind = 20;
    const int MaxInTotal = 10_000;
    const int MaxPerHour = 300;

    /// <summary>The cup for which there are the most replays. Games that look for several opponents ask for it.</summary>
    const int MostPlayedCup = 0;

    const string Tables = """
        CREATE TABLE IF NOT EXISTS replay (id INTEGER PRIMARY KEY, hole INTEGER, score INTEGER, cup INTEGER, power INTEGER,
            content TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS hole ON replay (hole, score, cup);
        """;

    const string InsertReplay = "INSERT INTO replay (hole, score, cup, power, content) VALUES ($1, $2, $3, $4, $5)";

    const string DeleteOld = """
        DELETE FROM replay WHERE hole = $1 AND score = $2 AND cup = $3 AND id <=
            (SELECT id FROM replay WHERE hole = $1 AND score = $2 AND cup = $3 ORDER BY id DESC LIMIT 1 OFFSET $4)
        """;

    const string DeleteOldest = "DELETE FROM replay WHERE id <= (SELECT max(id) FROM replay) - $1";

    const string Condition = "FROM replay WHERE hole = $1 AND score = $2 AND ($3 IS NULL OR cup = $3)";
    const string Count = $"SELECT count(*) {Condition}";

    /// <summary>The nearest in strength come first.</summary>
    const string SelectReplay = $"SELECT content {Condition} ORDER BY abs(power - ifnull($4, power)), id LIMIT 1 OFFSET $5";

    readonly Store store;
    readonly AddressRateLimiter rateLimiter;

    public ReplayPages(Store store, TimeProvider clock)
    {
        (this.store, rateLimiter) = (store, new AddressRateLimiter(MaxPerHour, clock));
        store.Create(Tables);
    }

    public void Map(WebApplication app)
    {
        app.MapPost("/savePlayDataForAI", (HttpRequest request) => WebAnswer.To(request, body => SaveReplay(request, body)));
        foreach (string path in (string[])["/getAiPlayData", "/getAiPlayDataForSingle", "/getAiPlayDataForAuto"])
            app.MapPost(path, (HttpRequest request) => WebAnswer.To(request, FindReplay));
    }

    async Task<string> SaveReplay(HttpRequest request, JsonElement body)
    {
        rateLimiter.Count(request.HttpContext.Connection.RemoteIpAddress);
        PlayedHole hole = PlayedHole.Read(body);
        await store.Write(database =>
        {
            Store.Execute(database, InsertReplay, hole.Hole, hole.Score, hole.Cup, hole.DrivePower, hole.Content);
            Store.Execute(database, DeleteOld, hole.Hole, hole.Score, hole.Cup, MaxPerKind);
            Store.Execute(database, DeleteOldest, MaxInTotal);
        });
        return "{}";
    }

    /// <summary>
    /// Includes the replays of house golfers: otherwise, a player on a quiet server would meet their own strokes again and again. The
    /// opponents of a round are requested with different keys, and get different replays.
    /// </summary>
    string FindReplay(JsonElement body)
    {
        (int hole, int score) = (body.GetProperty("holeId").GetInt32(), body.GetProperty("score").GetInt32());
        int? cup = ReadOptional(body, "holeCupIDX") is var requested && requested == MostPlayedCup ? HouseRounds.GetCup(hole) : requested;
        object cupOrAny = (object?)cup ?? DBNull.Value;
        int offset = (ReadOptional(body, "randKey") ?? Random.Shared.Next()) & int.MaxValue;
        using SqliteConnection database = store.Open();
        using SqliteCommand count = Store.CreateCommand(database, Count, hole, score, cupOrAny);
        int playerReplays = Convert.ToInt32(count.ExecuteScalar(), CultureInfo.InvariantCulture);
        int total = playerReplays + HouseRounds.GetCount(hole, score, cup);
        if (total > 0) offset %= total;
        using SqliteCommand find =
            Store.CreateCommand(database, SelectReplay, hole, score, cupOrAny, (object?)ReadOptional(body, "powerStat") ?? DBNull.Value,
                offset);
        string? content = find.ExecuteScalar() as string ?? HouseRounds.Find(hole, score, cup, Math.Max(offset - playerReplays, 0));
        return content is not null ? RecordJson.Write(new { playData = content })
            : throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
    }

    static int? ReadOptional(JsonElement body, string name) =>
        body.TryGetProperty(name, out JsonElement requested) ? requested.GetInt32() : null;
}

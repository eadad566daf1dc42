using System.Buffers.Text;
using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Stores complete rounds of tours and invitationals, so that other players can watch them and play against them.</summary>
sealed class RoundReplays : IWebPages
{
    const int MaxReplayLength = 600_000;
    const int MaxDeckLength = 20_000;
    const int MaxPerPlayer = 10;
    const int MaxInTotal = 2000;
    const int MaxPerHour = 60;

    const string Table = """
        CREATE TABLE IF NOT EXISTS roundReplay (id INTEGER PRIMARY KEY, player INTEGER, round TEXT, deck TEXT NOT NULL,
            content TEXT NOT NULL, UNIQUE (player, round))
        """;

    const string InsertReplay = "REPLACE INTO roundReplay (player, round, deck, content) VALUES ($1, $2, $3, $4)";

    const string DeleteOldOfPlayer = """
        DELETE FROM roundReplay WHERE player = $1 AND id <=
            (SELECT id FROM roundReplay WHERE player = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)
        """;

    const string DeleteOldest = "DELETE FROM roundReplay WHERE id <= (SELECT max(id) FROM roundReplay) - $1";
    const string SelectReplay = "SELECT deck, content FROM roundReplay WHERE player = $1 AND round = $2";

    readonly Store store;
    readonly AddressRateLimiter rateLimiter;
    readonly Sessions sessions;

    public RoundReplays(Store store, Sessions sessions, TimeProvider clock)
    {
        (this.store, this.sessions, rateLimiter) = (store, sessions, new AddressRateLimiter(MaxPerHour, clock));
        store.Create(Table);
    }

    public void Map(WebApplication app)
    {
        app.MapPost("/saveTourReplay", (HttpRequest request) =>
            WebAnswer.To(request, body => SaveReplay(request, body, $"tour/{ReadNumber(body, "tourUniqueId")}")));
        app.MapPost("/OpenInvitational/SaveReplay", (HttpRequest request) =>
            WebAnswer.To(request, body =>
                SaveReplay(request, body,
                    $"invitational/{body.GetProperty("roundId").GetInt32()}/{body.GetProperty("stageId").GetInt32()}")));
        app.MapPost("/tourUserEquipItems", (HttpRequest request) => WebAnswer.To(request, DescribeDecks));
        app.MapGet("/tourReplay/{player:long}/{tour:long}", (long player, long tour) => GetReplay(player, $"tour/{tour}"));
        app.MapGet("/OpenInvitational/GetReplay/{player:long}/{round:int}/{stage:int}", (long player, int round, int stage) =>
            GetReplay(player, $"invitational/{round}/{stage}"));
    }

    /// <summary>Stores a round. The game must be logged in as the player.</summary>
    async Task<string> SaveReplay(HttpRequest request, JsonElement body, string round)
    {
        long player = ReadNumber(body, "userId");
        sessions.Check(request, player, body);
        rateLimiter.Count(request.HttpContext.Connection.RemoteIpAddress);
        string deck = body.GetProperty("equipItems").GetString() ?? "", content = body.GetProperty("replayData").GetString() ?? "";
        if (deck.Length > MaxDeckLength || content.Length is 0 or > MaxReplayLength || !Base64.IsValid(content))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
        await store.Write(database =>
        {
            Store.Execute(database, InsertReplay, player, round, deck, content);
            Store.Execute(database, DeleteOldOfPlayer, player, MaxPerPlayer);
            Store.Execute(database, DeleteOldest, MaxInTotal);
        });
        return "{}";
    }

    /// <summary>The golfers of a player in certain tours, with their equipment.</summary>
    string DescribeDecks(JsonElement body)
    {
        long player = ReadNumber(body, "userId");
        using SqliteConnection database = store.Open();
        var decks = new List<object>();
        foreach (JsonElement tour in body.GetProperty("tourUniqueIds").EnumerateArray().Take(MaxPerPlayer))
        {
            using SqliteCommand find = Store.CreateCommand(database, SelectReplay, player, $"tour/{tour.GetString()}");
            if (find.ExecuteScalar() is string deck) decks.Add(new { tourUniqueId = tour.GetString(), equipItems = deck });
        }
        return RecordJson.Write(decks);
    }

    string GetReplay(long player, string round)
    {
        using SqliteConnection database = store.Open();
        using SqliteCommand find = Store.CreateCommand(database, SelectReplay, player, round);
        using SqliteDataReader row = find.ExecuteReader();
        return row.Read() ? RecordJson.Write(new { equipItems = row.GetString(0), replayData = row.GetString(1) })
            : WebAnswer.Refuse(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
    }

    static long ReadNumber(JsonElement body, string name) =>
        long.Parse(body.GetProperty(name).GetString() ?? "", CultureInfo.InvariantCulture);
}

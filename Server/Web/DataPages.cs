using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Keeps small things that players set up for others to see. Only who is logged in as the player may change them.</summary>
sealed class DataPages(Store store, Accounts accounts, Sessions sessions) : IWebPages
{
    const int MostNames = 100, LongestText = 200, MostPlayers = 1000;

    const string OfAll = """
        SELECT record.player, entry.value FROM record, json_each(record.content, '$.Values') entry
            WHERE record.kind = 'DataSheet' AND entry.key = $1 LIMIT $2
        """;

    /// <summary>Players stand there as texts.</summary>
    const string OfSome = """
        SELECT record.player, entry.value FROM json_each($3) asked JOIN record ON record.player = CAST(asked.value AS INTEGER) AND record.kind = 'DataSheet',
            json_each(record.content, '$.Values') entry WHERE entry.key = $1 LIMIT $2
        """;

    const string Leaders = """
        SELECT record.player, json_extract(record.content, '$.Leader') FROM json_each($1) asked JOIN record
            ON record.player = CAST(asked.value AS INTEGER) AND record.kind = 'Profile' WHERE json_extract(record.content, '$.TeamName') <> '' LIMIT $2
        """;

    public void Map(WebApplication app)
    {
        app.MapPost("/dataStore/set", (HttpRequest request) => WebAnswer.To(request, body => Set(Check(request, body), body)));
        app.MapPost("/dataStore/get", (HttpRequest request) => WebAnswer.To(request, body =>
            RecordJson.Write(new { data = ValuesOf(Check(request, body)).GetValueOrDefault(NameIn(body)) ?? "" })));
        app.MapPost("/dataStore/getMyData", (HttpRequest request) => WebAnswer.To(request, body =>
            RecordJson.Write(new { myData = RecordJson.Write(ValuesOf(Check(request, body))) })));
        app.MapPost("/dataStore/getUsersData", (HttpRequest request) => WebAnswer.To(request, body =>
        {
            Check(request, body);
            return OfOthers(body);
        }));
    }

    long Check(HttpRequest request, JsonElement body)
    {
        long player = body.GetProperty("userId").GetInt64();
        sessions.Check(request, player, body);
        return player;
    }

    static string NameIn(JsonElement body) => body.GetProperty("key").GetString() ?? "";

    Dictionary<string, string> ValuesOf(long player) => store.Load(player).The<DataSheet>().Values;

    /// <summary>Sets one value or several. An empty one is forgotten.</summary>
    async Task<string> Set(long player, JsonElement body)
    {
        Dictionary<string, string> changes = body.TryGetProperty("data", out JsonElement data)
            ? JsonSerializer.Deserialize<Dictionary<string, string>>(data.GetString() ?? "") ?? [] : new() { [NameIn(body)] = body.GetProperty("value").GetString() ?? "" };
        if (changes.Any(static entry => entry.Key.Length is 0 or > LongestText || entry.Value is not { Length: <= LongestText }))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
        bool isKept = false;
        await accounts.Visit(player, visited =>
        {
            var sheet = new DataSheet { Values = new(visited.Account.The<DataSheet>().Values) };
            foreach ((string name, string value) in changes)
                if (value == "") sheet.Values.Remove(name);
                else sheet.Values[name] = value;
            if (sheet.Values.Count > MostNames) return;
            visited.Account.All<DataSheet>().Put(0, sheet);
            visited.Afterwards(() => isKept = true);
        });
        return isKept ? "{}" : throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
    }

    /// <summary>Of everybody, or of those who are asked about: then also who leads their teams, as whoever has kept nothing looks like that golfer.</summary>
    string OfOthers(JsonElement body)
    {
        using SqliteConnection database = store.Open();
        string key = NameIn(body);
        if (!body.TryGetProperty("players", out JsonElement players))
            return RecordJson.Write(new { key, usersData = Read(database, OfAll, key, MostPlayers) });
        string asked = players.GetRawText();
        return RecordJson.Write(new { key, usersData = Read(database, OfSome, key, MostPlayers, asked), leaders = Read(database, Leaders, asked, MostPlayers) });
    }

    /// <returns>A text with a value for each player.</returns>
    static string Read(SqliteConnection database, string query, params object[] values)
    {
        using SqliteCommand select = Store.Command(database, query, values);
        using SqliteDataReader rows = select.ExecuteReader();
        Dictionary<string, string> all = [];
        while (rows.Read()) all[$"{rows.GetInt64(0)}"] = rows.GetString(1);
        return RecordJson.Write(all);
    }
}

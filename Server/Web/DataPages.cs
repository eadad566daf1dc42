using System.Globalization;
using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>Stores small values that players set for others to see. Players must be logged in to change theirs.</summary>
sealed class DataPages(Store store, Accounts accounts, Sessions sessions) : IWebPages
{
    const int MaxNames = 100, MaxTextLength = 200, MaxSheetLength = 8000, MaxPlayers = 1000;

    readonly RecordCache<Dictionary<string, string>> sheets =
        new(store, nameof(DataSheet), static content => RecordJson.Read<DataSheet>(content).Values);

    public void Map(WebApplication app)
    {
        app.MapPost("/dataStore/set", (HttpRequest request) => WebAnswer.To(request, body => Set(Authenticate(request, body), body)));
        app.MapPost("/dataStore/get", (HttpRequest request) => WebAnswer.To(request, body =>
            RecordJson.Write(new { data = GetValues(Authenticate(request, body)).GetValueOrDefault(ReadKey(body)) ?? "" })));
        app.MapPost("/dataStore/getMyData", (HttpRequest request) => WebAnswer.To(request, body =>
            RecordJson.Write(new { myData = RecordJson.Write(GetValues(Authenticate(request, body))) })));
        app.MapPost("/dataStore/getUsersData", (HttpRequest request) => WebAnswer.To(request, body =>
        {
            Authenticate(request, body);
            return DescribeOthers(body);
        }));
    }

    long Authenticate(HttpRequest request, JsonElement body)
    {
        long player = body.GetProperty("userId").GetInt64();
        sessions.Check(request, player, body);
        return player;
    }

    static string ReadKey(JsonElement body) => body.GetProperty("key").GetString() ?? "";

    Dictionary<string, string> GetValues(long player) => store.Load(player).Get<DataSheet>().Values;

    /// <summary>Sets one or more values. An empty value is removed.</summary>
    async Task<string> Set(long player, JsonElement body)
    {
        Dictionary<string, string> changes = body.TryGetProperty("data", out JsonElement data)
            ? JsonSerializer.Deserialize<Dictionary<string, string>>(data.GetString() ?? "") ?? []
            : new() { [ReadKey(body)] = body.GetProperty("value").GetString() ?? "" };
        if (changes.Any(static entry => entry.Key.Length is 0 or > MaxTextLength || entry.Value is not { Length: <= MaxTextLength }))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
        bool isSaved = false;
        await accounts.Visit(player, owner =>
        {
            var sheet = new DataSheet { Values = new(owner.Account.Get<DataSheet>().Values) };
            foreach ((string name, string value) in changes)
                if (value == "") sheet.Values.Remove(name);
                else sheet.Values[name] = value;
            int length = sheet.Values.Sum(static entry => entry.Key.Length + entry.Value.Length);
            if (sheet.Values.Count > MaxNames || length > MaxSheetLength) return;
            owner.Account.All<DataSheet>().Put(0, sheet);
            owner.Afterwards(() => isSaved = true);
        });
        return isSaved ? "{}" : throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
    }

    /// <summary>
    /// One value of all players, or of the given ones. Then the answer also contains the leaders of their teams, because players without a
    /// value are shown as that golfer.
    /// </summary>
    string DescribeOthers(JsonElement body)
    {
        string key = ReadKey(body);
        if (!body.TryGetProperty("players", out JsonElement players))
            return RecordJson.Write(
                new { key, usersData = Write(sheets.All.Select(sheet => (sheet.Key.Player, sheet.Value.GetValueOrDefault(key)))) });
        IEnumerable<JsonElement> elements = players.EnumerateArray().Take(MaxPlayers);
        long[] requested = [.. elements.Select(static player => long.Parse($"{player}", CultureInfo.InvariantCulture)).Distinct()];
        return RecordJson.Write(new
        {
            key,
            usersData = Write(requested.Select(player => (player, sheets.Find(player)?.GetValueOrDefault(key)))),
            leaders =
                Write(requested.Select(player => (player,
                    store.Teams.Find(player) is { Name: not "" } team ? $"{(int)team.Leader}" : null))),
        });
    }

    /// <returns>The values by player. Players without a value are left out.</returns>
    static string Write(IEnumerable<(long Player, string? Value)> all) => RecordJson.Write(
        all.Where(static entry => entry.Value is not null).Take(MaxPlayers)
            .ToDictionary(static entry => $"{entry.Player}", static entry => entry.Value));
}

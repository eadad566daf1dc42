using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace vexa;

/// <summary>Small values that players store on the platform under a key. Other players can read them.</summary>
public static class DataStore
{
    public static void set(string key, string value, Action<ResultAPI> listener) =>
        Call(nameof(set), (result, _) => listener(result), ("key", key), ("value", value));

    public static void set(IReadOnlyDictionary<string, string> data, Action<ResultAPI> listener) =>
        Call(nameof(set), (result, _) => listener(result), ("data", JsonSerializer.Serialize(data)));

    public static void get(string key, Action<ResultAPI, string> listener) =>
        Call(nameof(get), (result, answer) => listener(result, (string?)answer["data"] ?? ""), ("key", key));

    /// <param name="listener">Receives all values of the player; null if they can't be read.</param>
    public static void getMyData(Action<ResultAPI, IReadOnlyDictionary<string, string>?> listener) =>
        Call(nameof(getMyData), (result, answer) => listener(result, Read((string?)answer["myData"])));

    /// <param name="listener">Receives each player's value for the key. Isn't called if the values can't be read.</param>
    public static void getUsersData(string key, Action<ResultAPI, string, IReadOnlyDictionary<long, string>> listener) =>
        Call(nameof(getUsersData), (result, answer) =>
        {
            if (Read((string?)answer["usersData"]) is not { } valuesByPlayer
                || !valuesByPlayer.Keys.All(static player => long.TryParse(player, CultureInfo.InvariantCulture, out _))) return;
            listener(result, (string?)answer["key"] ?? "",
                valuesByPlayer.ToDictionary(static entry => long.Parse(entry.Key, CultureInfo.InvariantCulture),
                    static entry => entry.Value));
        }, ("key", key));

    static void Call(string method, Action<ResultAPI, JsonObject> onAnswer, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Call(nameof(DataStore), method, onAnswer, parameters);

    /// <summary>Reads the texts, numbers and booleans of a JSON object as texts; null if the text isn't a JSON object.</summary>
    public static Dictionary<string, string>? Read(string? text)
    {
        try
        {
            return text is not null && JsonNode.Parse(text) is JsonObject data
                ? data.Where(static field => field.Value is JsonValue).ToDictionary(
                    static field => field.Key, static field => field.Value!.GetValueKind() switch
                    {
                        JsonValueKind.True => bool.TrueString,
                        JsonValueKind.False => bool.FalseString,
                        _ => $"{field.Value}",
                    }) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

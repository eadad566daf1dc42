using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Q4;

/// <content>The best three balls of each near-pin game of the season, in metres.</content>
public sealed partial class SingleModeManager
{
    public static string NearpinRecordDBName => $"{Login.playerID}_NEARPIN_RECORD";

    /// <summary>An array with one object that has a member for each game; null if nothing valid is saved.</summary>
    public static JsonArray? GetNearpinRecordDB()
    {
        try
        {
            return JsonNode.Parse(Settings.Current.GetString(NearpinRecordDBName)) as JsonArray;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static void CreateNearpinRecordDB() => Settings.Current.Set(NearpinRecordDBName, "[]");

    static string NameOf(ushort gameIndex) => gameIndex.ToString(CultureInfo.InvariantCulture);

    static JsonObject? FindIn(JsonArray? records, ushort gameIndex) =>
        records?.OfType<JsonObject>().FirstOrDefault(entry => entry.ContainsKey(NameOf(gameIndex)));

    public static bool FindEntryInNearpinRecordDB(ushort gameIndex)
    {
        JsonArray? records = GetNearpinRecordDB();
        if (records is null) CreateNearpinRecordDB();
        return FindIn(records, gameIndex) is not null;
    }

    /// <summary>0 if there is none.</summary>
    public static float GetEntryFromNearpinRecordDB(ushort gameIndex) =>
        FindIn(GetNearpinRecordDB(), gameIndex)?[NameOf(gameIndex)] is JsonValue value && value.TryGetValue(out float record) ? record : 0f;

    public static void CheckAndInsertIntoNearpinRecordDB(ushort gameIndex, float record)
    {
        JsonArray records = GetNearpinRecordDB() ?? [];
        if (FindIn(records, gameIndex) is not { } known) records.Add(new JsonObject { [NameOf(gameIndex)] = record });
        else if (record >= 0f && record < GetEntryFromNearpinRecordDB(gameIndex)) known[NameOf(gameIndex)] = record;
        Settings.Current.Set(NearpinRecordDBName, records.ToJsonString());
    }
}

using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Q4;

/// <content>The player's best total distance from the pin, in metres, in each near-pin game of the season.</content>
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

    static string GetRecordName(ushort gameIndex) => gameIndex.ToString(CultureInfo.InvariantCulture);

    static JsonObject? FindRecord(JsonArray? records, ushort gameIndex) =>
        records?.OfType<JsonObject>().FirstOrDefault(entry => entry.ContainsKey(GetRecordName(gameIndex)));

    public static bool FindEntryInNearpinRecordDB(ushort gameIndex)
    {
        JsonArray? records = GetNearpinRecordDB();
        if (records is null) CreateNearpinRecordDB();
        return FindRecord(records, gameIndex) is not null;
    }

    /// <summary>0 if there is none.</summary>
    public static float GetEntryFromNearpinRecordDB(ushort gameIndex) =>
        FindRecord(GetNearpinRecordDB(), gameIndex)?[GetRecordName(gameIndex)] is JsonValue value && value.TryGetValue(out float record)
        ? record : 0f;

    public static void CheckAndInsertIntoNearpinRecordDB(ushort gameIndex, float record)
    {
        JsonArray records = GetNearpinRecordDB() ?? [];
        if (FindRecord(records, gameIndex) is not { } existingRecord) records.Add(new JsonObject { [GetRecordName(gameIndex)] = record });
        else if (record >= 0f && record < GetEntryFromNearpinRecordDB(gameIndex)) existingRecord[GetRecordName(gameIndex)] = record;
        Settings.Current.Set(NearpinRecordDBName, records.ToJsonString());
    }
}

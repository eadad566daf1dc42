using System.Globalization;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>Reads the fields of a chat message. A value of the wrong type counts as missing.</summary>
static class ChatJson
{
    public static string? GetString(this JsonObject line, string name) =>
        line[name] is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    public static int GetNumber(this JsonObject line, string name, int defaultValue = 0) =>
        line[name] is JsonValue value && value.TryGetValue(out int number) ? number : defaultValue;

    /// <summary>A number that is written as text.</summary>
    public static long? GetNumberFromText(this JsonObject line, string name) =>
        long.TryParse(line.GetString(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out long number) ? number : null;

    public static IEnumerable<JsonNode> GetList(this JsonObject line, string name) =>
        line[name] is JsonArray list ? list.OfType<JsonNode>() : [];

    /// <summary>Null if the field contains no known name.</summary>
    public static T? GetEnum<T>(this JsonObject line, string name) where T : struct, Enum =>
        Enum.TryParse(line.GetString(name), out T value) && Enum.IsDefined(value) ? value : null;
}

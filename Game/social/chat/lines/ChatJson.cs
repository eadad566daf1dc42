using System.Globalization;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>Reads the fields of a chat message. A value of the wrong type counts as missing.</summary>
static class ChatJson
{
    public static string? Text(this JsonObject line, string name) =>
        line[name] is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    public static int Number(this JsonObject line, string name, int missing = 0) =>
        line[name] is JsonValue value && value.TryGetValue(out int number) ? number : missing;

    /// <summary>A number that is written as text.</summary>
    public static long? Key(this JsonObject line, string name) =>
        long.TryParse(line.Text(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out long key) ? key : null;

    public static IEnumerable<JsonNode> List(this JsonObject line, string name) =>
        line[name] is JsonArray list ? list.OfType<JsonNode>() : [];

    /// <summary>Null if the field contains no known name.</summary>
    public static T? Name<T>(this JsonObject line, string name) where T : struct, Enum =>
        Enum.TryParse(line.Text(name), out T value) && Enum.IsDefined(value) ? value : null;
}

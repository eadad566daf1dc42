using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace vexa;

/// <summary>Converts records to the platform's JSON and back.</summary>
static class BridgeJson
{
    static readonly JsonSerializerOptions WithoutNulls = new() { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    /// <summary>Null for an object without fields.</summary>
    public static T? Read<T>(JsonNode? json) where T : class => json is JsonObject { Count: > 0 } fields ? fields.Deserialize<T>() : null;

    public static List<T> ReadList<T>(JsonObject answer, string field) => answer[field]?.Deserialize<List<T>>() ?? [];

    /// <summary>Finds an enum value by name, ignoring case; returns <paramref name="defaultValue"/> for an unknown name.</summary>
    public static T ReadEnum<T>(JsonNode? name, T defaultValue) where T : struct, Enum =>
        Enum.GetNames<T>().Contains($"{name}", StringComparer.OrdinalIgnoreCase) ? Enum.Parse<T>($"{name}", ignoreCase: true)
        : defaultValue;

    /// <summary>Omits fields that aren't set.</summary>
    public static JsonNode? Write<T>(T value) => JsonSerializer.SerializeToNode(value, WithoutNulls);
}

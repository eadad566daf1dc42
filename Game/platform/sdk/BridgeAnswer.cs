using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace vexa;

/// <summary>How records travel to the platform and back.</summary>
static class BridgeAnswer
{
    static readonly JsonSerializerOptions WithoutNulls = new() { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    /// <summary>Null for an object without fields.</summary>
    public static T? Read<T>(JsonNode? known) where T : class => known is JsonObject { Count: > 0 } told ? told.Deserialize<T>() : null;

    public static List<T> ReadList<T>(JsonObject answer, string field) => answer[field]?.Deserialize<List<T>>() ?? [];

    /// <summary>The value of that name, in whichever letters; the other one for a name that isn't known.</summary>
    public static T ReadName<T>(JsonNode? name, T other) where T : struct, Enum =>
        Enum.GetNames<T>().Contains($"{name}", StringComparer.OrdinalIgnoreCase) ? Enum.Parse<T>($"{name}", ignoreCase: true) : other;

    /// <summary>What isn't set is left out.</summary>
    public static JsonNode? Write<T>(T value) => JsonSerializer.SerializeToNode(value, WithoutNulls);
}

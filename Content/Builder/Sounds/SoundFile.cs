using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>How the recipes and songs are read, and where in them a fault is.</summary>
static class SoundFile
{
    static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase, allowIntegerValues: false) },
    };

    public static T Read<T>(string json) => JsonSerializer.Deserialize<T>(json, Options) ?? throw new JsonException("The file is empty.");

    /// <summary>Lets a fault in a value be told with the value's own line.</summary>
    public static T Checked<T>(Func<string, T> parse, string text)
    {
        try
        {
            return parse(text);
        }
        catch (FormatException fault)
        {
            throw new JsonException(fault.Message + ".");
        }
    }

    /// <summary>The line of a member, given the names of all that it lies in.</summary>
    public static int LineOf(string json, params ReadOnlySpan<string> members)
    {
        int place = 0;
        foreach (string member in members) place = Math.Max(place, json.IndexOf($"\"{member}\":", place, StringComparison.Ordinal));
        return json.AsSpan(0, place).Count('\n') + 1;
    }
}

using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>Reads recipes and songs, and finds the lines of their errors.</summary>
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

    /// <summary>Turns the error of an invalid value into one that includes the value's line.</summary>
    public static T ParseValue<T>(Func<string, T> parse, string text)
    {
        try
        {
            return parse(text);
        }
        catch (FormatException exception)
        {
            throw new JsonException(exception.Message + ".");
        }
    }

    /// <summary>The line of a member, given the names of all members around it.</summary>
    public static int GetLine(string json, params ReadOnlySpan<string> members)
    {
        int position = 0;
        foreach (string member in members)
            position = Math.Max(position, json.IndexOf($"\"{member}\":", position, StringComparison.Ordinal));
        return json.AsSpan(0, position).Count('\n') + 1;
    }
}

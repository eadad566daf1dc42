using System.Collections.Frozen;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>
/// Reads a golfer from the server's answer: fields have the same names, arrays of numbers are objects, and some numbers are texts.
/// </content>
public sealed partial class FriendCharacterProfile
{
    static readonly FrozenDictionary<string, FieldInfo> Fields = typeof(FriendCharacterProfile)
        .GetFields(BindingFlags.Instance | BindingFlags.Public).Where(static field => field.Name != nameof(charType))
        .ToFrozenDictionary(static field => field.Name);

    /// <param name="golfer">The requested golfer, because the answer doesn't contain it.</param>
    public static FriendCharacterProfile Read(JsonObject answer, eCHAR_TYPE golfer)
    {
        var profile = new FriendCharacterProfile { charType = golfer };
        foreach ((string name, JsonNode? told) in answer)
        {
            if (told is null || !Fields.TryGetValue(name, out FieldInfo? field)) continue;
            object? value = field.GetValue(profile);
            if (value is int && told is JsonValue) field.SetValue(profile, (int)Number(told));
            else if (value is int[] row && told is JsonObject numbers) Fill(row, numbers);
            else if (value is List<long> ids && told is JsonValue) ids.AddRange(Ids($"{told}"));
        }
        return profile;
    }

    static void Fill(int[] row, JsonObject numbers)
    {
        foreach ((int index, KeyValuePair<string, JsonNode?> number) in numbers.Take(row.Length).Index())
            row[index] = (int)Number(number.Value);
    }

    static IEnumerable<long> Ids(string text) => text.Split(['"', '[', ']', ',', ' '], StringSplitOptions.RemoveEmptyEntries)
        .Select(static id => long.TryParse(id, CultureInfo.InvariantCulture, out long number) ? number : 0);

    /// <summary>0 if it isn't a number.</summary>
    static long Number(JsonNode? told) => told?.GetValueKind() is JsonValueKind.Number or JsonValueKind.String
        && double.TryParse($"{told}".Replace("\"", ""), CultureInfo.InvariantCulture, out double number) && double.IsFinite(number)
            ? (long)number : 0;
}

/*
 * Fills a profile by reflection: Read looks up the answer's names among the public fields and
 * converts each match by the type of value that the field already holds. CopyNumbers and ParseIds
 * handle arrays and lists of ids, and ParseNumber supplies the single numbers. Unknown names and
 * nulls are skipped, so such a field keeps its initial value.
 */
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
    /// <summary>
    /// A new public field is filled as soon as its name matches. charType is left out, so the
    /// answer can't replace the requested golfer.
    /// </summary>
    static readonly FrozenDictionary<string, FieldInfo> Fields = typeof(FriendCharacterProfile)
        .GetFields(BindingFlags.Instance | BindingFlags.Public).Where(static field => field.Name != nameof(charType))
        .ToFrozenDictionary(static field => field.Name);

    /// <param name="golfer">The requested golfer, because the answer doesn't contain it.</param>
    public static FriendCharacterProfile Read(JsonObject answer, eCHAR_TYPE golfer)
    {
        var profile = new FriendCharacterProfile { charType = golfer };
        foreach ((string name, JsonNode? node) in answer)
        {
            if (node is null || !Fields.TryGetValue(name, out FieldInfo? field)) continue;
            object? value = field.GetValue(profile);
            // The cast to int comes before the boxing, because SetValue throws if it gets a long
            // for an int field.
            if (value is int && node is JsonValue) field.SetValue(profile, (int)ParseNumber(node));
            else if (value is int[] array && node is JsonObject numbers) CopyNumbers(array, numbers);
            else if (value is List<long> ids && node is JsonValue) ids.AddRange(ParseIds($"{node}"));
        }
        return profile;
    }

    static void CopyNumbers(int[] array, JsonObject numbers)
    {
        // The order of the properties sets the index, not their names. Surplus ones are dropped,
        // and missing ones leave 0.
        foreach ((int index, KeyValuePair<string, JsonNode?> number) in numbers.Take(array.Length).Index())
            array[index] = (int)ParseNumber(number.Value);
    }

    /// <summary>
    /// The text "[12, x]" gives 12 and 0.
    /// </summary>
    static IEnumerable<long> ParseIds(string text) => text.Split(['"', '[', ']', ',', ' '], StringSplitOptions.RemoveEmptyEntries)
        .Select(static id => long.TryParse(id, CultureInfo.InvariantCulture, out long number) ? number : 0);

    /// <summary>0 if it isn't a number.</summary>
    static long ParseNumber(JsonNode? node) => node?.GetValueKind() is JsonValueKind.Number or JsonValueKind.String
        && double.TryParse($"{node}".Replace("\"", ""), CultureInfo.InvariantCulture, out double number) && double.IsFinite(number)
            ? (long)number : 0;
}

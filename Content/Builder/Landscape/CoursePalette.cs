using System.Text.Json;
using Engine;

namespace Plumefrolic.Content;

/// <summary>A course's own colours: fields of flowers with their light and dark dots, stone, wood, roofs, paths.</summary>
sealed class CoursePalette
{
    readonly Dictionary<string, Color[]> colors;

    CoursePalette(Dictionary<string, Color[]> colors) => this.colors = colors;

    public static CoursePalette Parse(string courseJson)
    {
        using JsonDocument course = JsonDocument.Parse(courseJson);
        return new CoursePalette(course.RootElement.GetProperty("palette").EnumerateObject()
            .ToDictionary(entry => entry.Name, entry => ReadColors(entry.Value)));
    }

    static Color[] ReadColors(JsonElement list) => [.. list.EnumerateArray().Select(color => Color.Parse(color.GetString()!))];

    public Color[] this[string thing] =>
        colors.TryGetValue(thing, out Color[]? found) ? found : throw new InvalidDataException($"The course's palette lacks '{thing}'.");
}

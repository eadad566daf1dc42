using System.Globalization;
using System.Numerics;

namespace Q4;

/// <summary>Parses the vectors and lists that tables store as text.</summary>
static class TextValues
{
    static readonly HashSet<Type> ElementTypes =
    [
        typeof(uint), typeof(int), typeof(ushort), typeof(short), typeof(float), typeof(byte), typeof(long), typeof(ulong), typeof(string),
        typeof(bool),
    ];

    /// <summary>Whether a list column can fill an array of this type.</summary>
    public static bool CanBeElement(Type type) => ElementTypes.Contains(type);

    /// <summary>The first and last characters are skipped as brackets, whatever they are.</summary>
    public static Vector3 ParseVector(string text)
    {
        string[] parts = text.Length < 2 ? [] : text[1..^1].Split(',');
        if (parts.Length != 3) throw new FormatException($"'{text}' isn't a vector");
        return new Vector3(ParseNumber(parts[0]), ParseNumber(parts[1]), ParseNumber(parts[2]));
    }

    static float ParseNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>An empty element or "null" counts as 0, so a list has at least one element.</summary>
    public static Array ParseList(string text, Type elementType)
    {
        string[] parts = text.Split(text.Contains(' ') ? ' ' : '\n');
        var values = Array.CreateInstance(elementType, parts.Length);
        for (int i = 0; i < parts.Length; i++)
        {
            string part = parts[i] == "" || parts[i].Equals("null", StringComparison.OrdinalIgnoreCase) ? "0" : parts[i];
            values.SetValue(Convert.ChangeType(part, elementType, CultureInfo.InvariantCulture), i);
        }
        return values;
    }
}

using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Reads the texts of templates as typed values.</summary>
static class ValueReader
{
    /// <summary>Returns false if the text doesn't fit the type, or the type can't be written as a text.</summary>
    public static bool TryRead(string text, Type type, PartLibrary parts, out object? value)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        value = null;
        if (type == typeof(string)) value = text;
        else if (type == typeof(bool)) value = text switch { "true" => true, "false" => false, _ => null };
        else if (type == typeof(Color))
            value = parts.Colors.TryGetValue(text, out Color named) ? named : Color.TryParse(text, out Color color) ? color : null;
        else if (type == typeof(Vector2)) value = ReadNumbers(text, 2) is { } v ? new Vector2(v[0], v[1]) : null;
        else if (type == typeof(Vector3)) value = ReadNumbers(text, 3) is { } v ? new Vector3(v[0], v[1], v[2]) : null;
        else if (type == typeof(Vector4)) value = ReadNumbers(text, 4) is { } v ? new Vector4(v[0], v[1], v[2], v[3]) : null;
        else if (type == typeof(Curve)) value = Curve.TryParse(text, out Curve? curve) ? curve : null;
        else if (type == typeof(Borders)) value = ReadNumbers(text, 4) is { } v ? new Borders(v[0], v[1], v[2], v[3]) : null;
        else if (type.IsEnum) value = Enum.IsDefined(type, text) ? Enum.Parse(type, text) : null;
        else if (type.IsPrimitive) value = ReadNumber(text, type);
        return value is not null;
    }

    static object? ReadNumber(string text, Type type)
    {
        if (!double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)) return null;
        try
        {
            if (type != typeof(float) && type != typeof(double) && number != Math.Floor(number)) return null;
            return Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is OverflowException or InvalidCastException)
        {
            return null;
        }
    }

    static float[]? ReadNumbers(string text, int count)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length != count) return null;
        var numbers = new float[count];
        for (int i = 0; i < count; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }
}

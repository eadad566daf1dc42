using System.Globalization;
using System.Numerics;
using System.Text;
using System.Xml;

namespace pv;

/// <summary>Parses values from tables and XML files. An invalid text gives the default, never an exception.</summary>
public static partial class XMLUtil
{
    public static bool ParseBool(string? strValue) => strValue?.ToUpperInvariant() is "TRUE" or "1" or "O";

    public static eUNION_TYPE ParseUnion(string? strValue) => StringToEnum(strValue, eUNION_TYPE.COUNT);

    /// <summary>A number, a bool or a character; the default if the text is invalid.</summary>
    public static T TryParse<T>(string? value, T d = default) where T : struct, IParsable<T> =>
        T.TryParse(value, CultureInfo.InvariantCulture, out T parsed) ? parsed : d;

    /// <summary>"NULL" gives the default; any other invalid text gives 0.</summary>
    public static T TryParseWithNull<T>(string? value, T d) where T : struct, IParsable<T> => value == "NULL" ? d : TryParse<T>(value);

    /// <summary>"x,y,z", with or without parentheses. Numbers before a faulty one are kept.</summary>
    public static bool ParseVector3(string strValue, out Vector3 kVector)
    {
        Span<float> numbers = stackalloc float[3];
        bool isValid = ParseParts(strValue.Replace("(", "").Replace(")", ""), numbers);
        kVector = new Vector3(numbers);
        return isValid;
    }

    public static bool ParseVector2(string strValue, out Vector2 kVector)
    {
        Span<float> numbers = stackalloc float[2];
        bool isValid = ParseParts(strValue.Replace("(", "").Replace(")", ""), numbers);
        kVector = new Vector2(numbers);
        return isValid;
    }

    /// <summary>"x,y,width,height".</summary>
    public static bool ParseRect(string strValue, out Area kRect)
    {
        Span<float> numbers = stackalloc float[4];
        bool isValid = ParseParts(strValue, numbers);
        kRect = isValid ? new Area(numbers[0], numbers[1], numbers[2], numbers[3]) : default;
        return isValid;
    }

    /// <summary>"r,g,b,a" from 0 to 1; white if the text is invalid.</summary>
    public static bool ParseColor(string? strValue, out Color kColor) => ParseColor(strValue, 1f, out kColor);

    /// <summary>"r,g,b,a" from 0 to 255.</summary>
    public static bool ParseColor32(string? strValue, out Color kColor) => ParseColor(strValue, 255f, out kColor);

    static bool ParseColor(string? strValue, float maxValue, out Color kColor)
    {
        Span<float> numbers = stackalloc float[4];
        bool isValid = ParseParts(strValue ?? "", numbers);
        kColor = isValid ? new Color(numbers[0] / maxValue, numbers[1] / maxValue, numbers[2] / maxValue, numbers[3] / maxValue)
            : Color.White;
        return isValid;
    }

    static bool ParseParts(string text, Span<float> numbers)
    {
        numbers.Clear();
        string[] texts = text.Split(',');
        if (texts.Length != numbers.Length) return false;
        for (int i = 0; i < numbers.Length; i++)
        {
            if (!float.TryParse(texts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out float number)) return false;
            numbers[i] = number;
        }
        return true;
    }

    public static string Vector3ToString(Vector3 kVector) =>
        $"{FormatNumber(kVector.X)},{FormatNumber(kVector.Y)},{FormatNumber(kVector.Z)}";

    public static string Vector2ToString(Vector2 kVector) => $"{FormatNumber(kVector.X)},{FormatNumber(kVector.Y)}";

    static string FormatNumber(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>The count, then each byte, each followed by a space.</summary>
    public static string ByteBufferToString(sbyte[] kStream)
    {
        var text = new StringBuilder().Append(kStream.Length).Append(' ');
        foreach (sbyte value in kStream) text.Append(value).Append(' ');
        return text.ToString();
    }

    /// <summary>Null if the text isn't in the format of <see cref="ByteBufferToString"/>.</summary>
    public static sbyte[]? StringToByteBuffer(string strData)
    {
        string[] numbers = strData.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (numbers.Length == 0 || !int.TryParse(numbers[0], CultureInfo.InvariantCulture, out int count) || count != numbers.Length - 1)
            return null;
        var values = new sbyte[count];
        for (int i = 0; i < count; i++)
            if (!sbyte.TryParse(numbers[i + 1], CultureInfo.InvariantCulture, out values[i])) return null;
        return values;
    }

    /// <summary>Keeps a document in the settings.</summary>
    public static void Save(string key, XmlDocument doc) =>
        Settings.Current.Set(key, $"<?xml version=\"1.0\" encoding=\"UTF-8\"?>{doc.DocumentElement?.OuterXml}");

    public static XMLDoc? Load(string key) =>
        Settings.Current.GetString(key) is { Length: > 0 } text ? new XMLDoc(text, textXML: true) : null;
}

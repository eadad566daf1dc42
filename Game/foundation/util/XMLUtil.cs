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
        Span<float> parts = stackalloc float[3];
        bool read = ParseParts(strValue.Replace("(", "").Replace(")", ""), parts);
        kVector = new Vector3(parts);
        return read;
    }

    public static bool ParseVector2(string strValue, out Vector2 kVector)
    {
        Span<float> parts = stackalloc float[2];
        bool read = ParseParts(strValue.Replace("(", "").Replace(")", ""), parts);
        kVector = new Vector2(parts);
        return read;
    }

    /// <summary>"x,y,width,height".</summary>
    public static bool ParseRect(string strValue, out Area kRect)
    {
        Span<float> parts = stackalloc float[4];
        bool read = ParseParts(strValue, parts);
        kRect = read ? new Area(parts[0], parts[1], parts[2], parts[3]) : default;
        return read;
    }

    /// <summary>"r,g,b,a" from 0 to 1; white if the text is invalid.</summary>
    public static bool ParseColor(string? strValue, out Color kColor) => ParseColor(strValue, 1f, out kColor);

    /// <summary>"r,g,b,a" from 0 to 255.</summary>
    public static bool ParseColor32(string? strValue, out Color kColor) => ParseColor(strValue, 255f, out kColor);

    static bool ParseColor(string? strValue, float full, out Color kColor)
    {
        Span<float> parts = stackalloc float[4];
        bool read = ParseParts(strValue ?? "", parts);
        kColor = read ? new Color(parts[0] / full, parts[1] / full, parts[2] / full, parts[3] / full) : Color.White;
        return read;
    }

    static bool ParseParts(string text, Span<float> parts)
    {
        parts.Clear();
        string[] texts = text.Split(',');
        if (texts.Length != parts.Length) return false;
        for (int i = 0; i < parts.Length; i++)
        {
            if (!float.TryParse(texts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out float part)) return false;
            parts[i] = part;
        }
        return true;
    }

    public static string Vector3ToString(Vector3 kVector) => $"{Short(kVector.X)},{Short(kVector.Y)},{Short(kVector.Z)}";

    public static string Vector2ToString(Vector2 kVector) => $"{Short(kVector.X)},{Short(kVector.Y)}";

    static string Short(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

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
        string[] parts = strData.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0 || !int.TryParse(parts[0], CultureInfo.InvariantCulture, out int count) || count != parts.Length - 1)
            return null;
        var values = new sbyte[count];
        for (int i = 0; i < count; i++)
            if (!sbyte.TryParse(parts[i + 1], CultureInfo.InvariantCulture, out values[i])) return null;
        return values;
    }

    /// <summary>Keeps a document in the settings.</summary>
    public static void Save(string key, XmlDocument doc) =>
        Settings.Current.Set(key, $"<?xml version=\"1.0\" encoding=\"UTF-8\"?>{doc.DocumentElement?.OuterXml}");

    public static XMLDoc? Load(string key) =>
        Settings.Current.GetString(key) is { Length: > 0 } text ? new XMLDoc(text, textXML: true) : null;
}

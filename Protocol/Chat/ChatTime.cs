using System.Globalization;

namespace NetMessage;

/// <summary>Formats times in chat lines, always in UTC and in the same format, regardless of the machine's language.</summary>
public static class ChatTime
{
    const string Pattern = "M/d/yyyy h:mm:ss tt";

    public static string Write(DateTime utc) => utc.ToString(Pattern, CultureInfo.InvariantCulture);

    /// <summary>Returns the earliest possible time if the text is invalid.</summary>
    public static DateTime Read(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out DateTime utc) ? utc : DateTime.MinValue;
}

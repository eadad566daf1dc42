using System.Globalization;

namespace NetMessage;

/// <summary>Times in lines of chat, always in UTC and in one pattern, whatever the machine's language.</summary>
public static class ChatTime
{
    const string Pattern = "M/d/yyyy h:mm:ss tt";

    public static string Write(DateTime utc) => utc.ToString(Pattern, CultureInfo.InvariantCulture);

    /// <summary>The earliest time there is for what is none.</summary>
    public static DateTime Read(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out DateTime utc) ? utc : DateTime.MinValue;
}

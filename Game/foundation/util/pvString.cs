using System.Globalization;

namespace pv;

/// <summary>Placeholders in table texts, and short texts made of numbers.</summary>
public static class pvString
{
    public const string TEXTURE_PATH = "Resource/UI/";

    /// <summary>The placeholder for a line break in table texts.</summary>
    public const string LineFeedMacro = "#$#$";

    public const string PlayerNameMacro = "#$PN";

    /// <summary>The two largest units: days and hours, or hours and minutes; below an hour, only minutes.</summary>
    public static string RemainTime(TimeSpan span) =>
        span.Days > 0 ? $"{span.Days} {span.Hours}"
        : span.Hours > 0 ? $"{span.Hours} {span.Minutes}"
        : $"{span.Minutes}";

    public static string GetMonth(int month) =>
        month is >= 1 and <= 12 ? CultureInfo.InvariantCulture.DateTimeFormat.GetMonthName(month) : "";

    public static string GetPeriod(int buyValue) => buyValue == -1 ? "???" : "";

    /// <summary>A score against par: "E" for even.</summary>
    public static string GetScoreString(int score) => score == 0 ? "E" : $"{score}";

    public static string ArchiveMarkImg(int index) => $"ios_img_achieve_{index}";
}

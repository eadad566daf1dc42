/*
 * Puts the time left until a moment, or a date, into words or digits for the screen. The instance
 * methods measure the time left on the server's clock and pass the span on to static ones, which
 * can also be called directly with a known span. For the worded formats, the largest unit that
 * isn't zero decides the text key, and CTextData fills the units into that text in a fixed order,
 * so a text's placeholders must follow the order of the arguments here. Units are cut off, not
 * rounded, except in BUY_REMAIN_SHORT.
 */
using System.Globalization;

namespace Q4;

/// <content>Dates, and how much time is left, in words.</content>
public sealed partial class TimeManager
{
    /// <summary>
    /// The extra minutes move the end itself before the server's current time is subtracted, so a
    /// negative number makes the countdown run out earlier.
    /// </summary>
    public string GetRemainTimeString(DateTime end, eTIME_FORMAT format, float addminute = 0f) =>
        GetRemainTimeString(GetRemainTime(AddMinutes(end, addminute)), format);

    /// <summary>
    /// Converts the stamp with SetTime and goes through the DateTime overload, so both treat the
    /// extra minutes and the clock alike.
    /// </summary>
    public string GetRemainTimeString(DBTIMESTAMP end, eTIME_FORMAT format, float addminute = 0f) =>
        GetRemainTimeString(SetTime(end), format, addminute);

    /// <summary>
    /// TYPE_COLON writes 1:05:09 from one hour up and 05:09 below; its guarded arm must stay ahead
    /// of the plain one. TIME_EVENT counts days as hours, so 1 day, 2 hours, 3 minutes and 4
    /// seconds give 26:03:04. BUY_REMAIN_SHORT cuts to whole hours, or to whole days from one day
    /// up, and adds 1, so that a started unit counts in full: 5.5 hours give 6, and 2 days 3 hours
    /// give 3. A value outside the enum falls back to TimeSpan's own notation.
    /// </summary>
    public static string GetRemainTimeString(TimeSpan span, eTIME_FORMAT format) => format switch
    {
        eTIME_FORMAT.MODE_COMMON =>
            FormatTwoUnits(span, "MATCHMODE_TEXT_020", "MATCHMODE_TEXT_021", "MATCHMODE_TEXT_022", "MATCHMODE_TEXT_023"),
        eTIME_FORMAT.BUY_REMAIN => FormatTwoUnits(span, "TIME_1", "TIME_2", "TIME_3", "MESSAGE_TIME_SEC"),
        eTIME_FORMAT.MODE_NEARPIN_SEASONEND =>
            FormatTwoUnits(span, "MINIGAME_MAIN_06", "MINIGAME_MAIN_07", "MINIGAME_MAIN_08", "MINIGAME_MAIN_09"),
        eTIME_FORMAT.PACKAGE_BUY_REMAIN => FormatTwoUnits(span, "CONDITION_PACKAGE_002", "CONDITION_PACKAGE_005", "CONDITION_PACKAGE_006"),
        eTIME_FORMAT.REMAIN_OPEN =>
            FormatTwoUnits(span, "OPEN_TIME_LEFT_01", "OPEN_TIME_LEFT_02", "OPEN_TIME_LEFT_03", "OPEN_TIME_LEFT_04"),
        eTIME_FORMAT.CLAN_WAR_MAIN_REMAIN => FormatTwoUnits(span, "CLUB_WAR_MAIN_TIME_1", "CLUB_WAR_MAIN_TIME_2", "CLUB_WAR_MAIN_TIME_3"),
        eTIME_FORMAT.REMAIN_TIME =>
            $"{CTextData.GetText("CLUB_WAR_TIME_LEFT")} {FormatTwoUnits(span, "TIME_1", "TIME_2", "TIME_3", "MESSAGE_TIME_SEC")}",
        eTIME_FORMAT.FRIEND_CONNECT => CTextData.GetTextFormat("FRIEND_ACCESS_1", FormatLargestUnit(span)),
        eTIME_FORMAT.TYPE_COLON when span.Hours >= 1 => $"{span.Hours}:{span.Minutes:00}:{span.Seconds:00}",
        eTIME_FORMAT.TYPE_COLON => $"{ClampToZero(span.Minutes):00}:{ClampToZero(span.Seconds):00}",
        eTIME_FORMAT.TIME_EVENT => $"{ClampToZero(span.TotalHours):00}:{ClampToZero(span.Minutes):00}:{ClampToZero(span.Seconds):00}",
        eTIME_FORMAT.BUY_REMAIN_SHORT =>
            CTextData.GetTextFormat("PERIOD_TIME_1", ClampToZero(Math.Truncate(span.Days < 1 ? span.TotalHours : span.TotalDays) + 1)),
        _ => span.ToString(),
    };

    /// <summary>
    /// Cuts the fraction, so 59.9 gives 59. The parts of an expired TimeSpan are negative (-90
    /// seconds has Minutes -1 and Seconds -30), and without this they would appear on screen with a
    /// minus sign.
    /// </summary>
    static int ClampToZero(double number) => Math.Max((int)number, 0);

    /// <summary>
    /// The largest unit that isn't zero, with as many smaller ones as the text has placeholders. Without a text for seconds alone, they
    /// follow 0 minutes.
    /// </summary>
    static string FormatTwoUnits(TimeSpan span, [TextKey] string days, [TextKey] string hours, [TextKey] string minutes,
        [TextKey] string? seconds = null) =>
        span.Days >= 1 ? CTextData.GetTextFormat(days, span.Days, span.Hours, span.Minutes)
        : span.Hours >= 1 ? CTextData.GetTextFormat(hours, span.Hours, span.Minutes, span.Seconds)
        : span.Minutes >= 1 || seconds is null ? CTextData.GetTextFormat(minutes, ClampToZero(span.Minutes), ClampToZero(span.Seconds))
        : CTextData.GetTextFormat(seconds, ClampToZero(span.TotalSeconds));

    /// <summary>
    /// Drops all smaller units: 1 day 23 hours reads as 1 day. An expired span passes the three
    /// checks and ends as 0 seconds.
    /// </summary>
    static string FormatLargestUnit(TimeSpan span) =>
        span.Days >= 1 ? CTextData.GetTextFormat("MESSAGE_TIME_DAY", span.Days)
        : span.Hours >= 1 ? CTextData.GetTextFormat("MESSAGE_TIME_HOUR", span.Hours)
        : span.Minutes >= 1 ? CTextData.GetTextFormat("MESSAGE_TIME_MIN", span.Minutes)
        : CTextData.GetTextFormat("MESSAGE_TIME_SEC", ClampToZero(span.Seconds));

    /// <summary>The countdown of a tour, which converts days to hours.</summary>
    public static string GetRemainTimeStringForCompetitionCount(TimeSpan span) =>
        span.TotalHours >= 1d ? CTextData.GetTextFormat("COMPETITIONMODE_TIMELIMIT_01", (int)span.TotalHours, span.Minutes)
        : span.Minutes >= 1 ? CTextData.GetTextFormat("COMPETITIONMODE_TIMELIMIT_02", span.Minutes, span.Seconds)
        : CTextData.GetTextFormat("COMPETITIONMODE_TIMELIMIT_03", ClampToZero(span.TotalSeconds));

    /// <summary>
    /// Measures on the server's clock; once the end has passed, the text for seconds shows 0.
    /// </summary>
    public string GetRemainTimeStringForCompetitionCount(DateTime end) => GetRemainTimeStringForCompetitionCount(GetRemainTime(end));

    /// <summary>A day with its year, such as 5 Mar 2026.</summary>
    public static string GetDateString(DateTime day) => day.ToString("d MMM yyyy", CultureInfo.InvariantCulture);

    /// <param name="format">0 writes the name of the month; anything else uses numbers only.</param>
    public static string GetTimeString(DateTime time, int format) => format == 0
        ? $"{pvString.GetMonth(time.Month)} , {time.Day} , {time.Year}"
        : $"{time.Year}/{time.Month}/{time.Day}/{time.Hour}/{time.Minute}/{time.Second}";

    /// <summary>
    /// Pads with zeros and uses the 24-hour clock, as in 2026/03/05 07:04. The invariant culture
    /// matters because "/" and ":" in a format stand for the culture's own separators.
    /// </summary>
    public static string GetTimeStringForClanLog(DateTime time) => time.ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);
}

using System.Globalization;

namespace Q4;

/// <summary>The schedule by which some content resets.</summary>
public sealed class CTimeResetInfo
{
    [ExcelKey("ID")] public ushort ID;
    [ExcelKey("CONTENT")] public eTIME_RESET_CONTENT timeResetContent;

    /// <summary>The time of day, such as "17:30"; for a period, its length.</summary>
    [ExcelKey("RESET_TIME")] public string strResetTime = "";

    [ExcelKey("CYCLE")] public eDateTimeUnit eResetCycle;

    /// <summary>The day of the month, or of the week from 0 for Sunday.</summary>
    [ExcelKey("SET")] public int set;

    /// <summary>Not for periods, which start with a purchase.</summary>
    public ResetSchedule Schedule => new(eResetCycle, set, Time);

    /// <summary>Hours and minutes; zero if the text isn't a time.</summary>
    public TimeSpan Time
    {
        get
        {
            string[] parts = strResetTime.Split(':');
            return parts.Length == 2 && int.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out int hours)
                && int.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out int minutes)
                ? new TimeSpan(hours, minutes, 0)
                : TimeSpan.Zero;
        }
    }
}

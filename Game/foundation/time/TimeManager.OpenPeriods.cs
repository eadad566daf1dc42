namespace Q4;

/// <content>Sales and events that open repeatedly: on a day of the month, or on a weekday of certain weeks.</content>
public sealed partial class TimeManager
{
    const int MonthsPerYear = 12;

    /// <summary>When the currently open window opened, or when the next one opens; the earliest possible date if there is none.</summary>
    /// <param name="months">The months of a year; empty for every month.</param>
    /// <param name="startTime">Only its time of day is used, and the same goes for the end.</param>
    public static DateTime GetStartTimebyAutoOpenMonth(DateTime now, int day, IReadOnlyList<int> months,
        DateTime startTime, int duringOpenDays, DateTime endTime)
    {
        if (day is < 1 or > 31) return DateTime.MinValue;
        IEnumerable<int> monthOffsets = months.Count == 0 ? [-1, 0, 1]
            : months.Select(month => month - now.Month - MonthsPerYear) // one that began last year may still be open
                .Concat(months.Select(month => month - now.Month));
        foreach (int monthOffset in monthOffsets)
        {
            DateTime start = CalendarDays.DayOfMonth(CalendarDays.FirstDayOfMonth(now).AddMonths(monthOffset), day) + startTime.TimeOfDay;
            if (GetWindowEnd(start, duringOpenDays, endTime) >= now) return start;
        }
        return DateTime.MinValue;
    }

    /// <param name="findDayOfWeeks">0 for Sunday to 6 for Saturday.</param>
    /// <param name="weeks">Which occurrences of the weekday in the month, from 1.</param>
    public static DateTime GetStartTimebyAutoOpenWeek(DateTime now, int findDayOfWeeks, IReadOnlyList<int> weeks, DateTime startTime,
        int duringOpenDays, DateTime endTime)
    {
        foreach (int week in weeks)
        {
            DateTime day = CUtil.FindWeekdayByListNormal(now, (DayOfWeek)findDayOfWeeks, week, duringOpenDays, endTime);
            if (day == DateTime.MinValue) continue;
            DateTime start = day.Date + startTime.TimeOfDay;
            if (GetWindowEnd(start, duringOpenDays, endTime) >= now) return start;
        }
        return DateTime.MinValue;
    }

    static DateTime GetWindowEnd(DateTime start, int days, DateTime endTime) =>
        start == DateTime.MinValue ? start : start.Date.AddDays(days) + endTime.TimeOfDay;

    public static DateTime GetEndTimebyAutoOpenMonth(DateTime now, int day, IReadOnlyList<int> months,
        DateTime startTime, int duringOpenDays, DateTime endTime) =>
        GetWindowEnd(GetStartTimebyAutoOpenMonth(now, day, months, startTime, duringOpenDays, endTime), duringOpenDays, endTime);

    public static DateTime GetEndTimebyAutoOpenWeek(DateTime now, int findDayOfWeeks, IReadOnlyList<int> weeks, DateTime startTime,
        int duringOpenDays, DateTime endTime) =>
        GetWindowEnd(GetStartTimebyAutoOpenWeek(now, findDayOfWeeks, weeks, startTime, duringOpenDays, endTime), duringOpenDays, endTime);

    /// <summary>How long the window stays open; zero while it is closed.</summary>
    /// <param name="unit">WEEK for a window on a weekday, MONTH for one on a day of the month.</param>
    /// <param name="openUnit">The weeks or months in which it opens.</param>
    public static TimeSpan GetRemainTimebyAutoOpen(DateTime now, eDateTimeUnit unit, int day, int week, IReadOnlyList<int> openUnit,
        DateTime startTime, int duringOpenDays, DateTime endTime)
    {
        DateTime start = unit switch
        {
            eDateTimeUnit.WEEK => GetStartTimebyAutoOpenWeek(now, week, openUnit, startTime, duringOpenDays, endTime),
            eDateTimeUnit.MONTH => GetStartTimebyAutoOpenMonth(now, day, openUnit, startTime, duringOpenDays, endTime),
            _ => DateTime.MinValue,
        };
        return start > DateTime.MinValue && start <= now ? GetWindowEnd(start, duringOpenDays, endTime) - now : TimeSpan.Zero;
    }

    public static bool IsOpenTimebyAutoOpen(DateTime now, eDateTimeUnit unit, int day, int week, IReadOnlyList<int> openUnit,
        DateTime startTime, int duringOpenDays, DateTime endTime) =>
        GetRemainTimebyAutoOpen(now, unit, day, week, openUnit, startTime, duringOpenDays, endTime) > TimeSpan.Zero;

    /// <summary>Whether a monthly window of some hours is open at the given time. Months without such a day have none.</summary>
    public static bool IsInPeriodMonth(DateTime time, int startday, int starthour, int startminute, int periodhour) =>
        MonthlyHours.IsOpen(time, startday, new TimeSpan(starthour, startminute, 0), periodhour);
}

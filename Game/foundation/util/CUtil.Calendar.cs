using System.Globalization;

namespace Plumefrolic;

/// <content>Weekdays and weeks of scheduled content. Weeks of a month count from 1.</content>
public static partial class CUtil
{
    public enum eWeek
    {
        PrevWeek,
        Week,
        NextWeek,
    }

    static readonly char[] DateSeparators = [' ', '_', ':', '-'];

    /// <summary>An invalid number gives Monday.</summary>
    public static DayOfWeek GetDayOfWeek(int day) => day is >= 0 and <= 6 ? (DayOfWeek)day : DayOfWeek.Monday;

    /// <summary>Reads year, month, day, hour, minute and second; "0" and an empty text give the earliest possible date.</summary>
    public static DateTime ParseDate(string text) => text is "" or "0"
        ? DateTime.MinValue
        : DateTime.ParseExact(string.Join(' ', text.Split(DateSeparators)), "yyyy M d H m s", CultureInfo.InvariantCulture);

    /// <summary>The given weekday in the week of a date, or the week before or after it. Weeks start on Sunday.</summary>
    public static DateTime GetWeekday(DateTime start, DayOfWeek day, eWeek week) =>
        start.AddDays((int)day - (int)start.DayOfWeek + ((int)week - (int)eWeek.Week) * 7);

    /// <summary>The first such weekday of the month.</summary>
    public static DateTime GetFirstWeekDateTime(DateTime start, DayOfWeek weekStart)
    {
        var firstOfMonth = CalendarDays.FirstDayOfMonth(start);
        return firstOfMonth.AddDays(((int)weekStart - (int)firstOfMonth.DayOfWeek + 7) % 7);
    }

    /// <summary>All dates of this weekday in the month.</summary>
    /// <param name="withLastMonth">Also includes the last one of the previous month if its week extends into this month.</param>
    public static List<DateTime> GetWeekStartDayList(DateTime start, DayOfWeek weekStart, bool withLastMonth)
    {
        DateTime day = GetFirstWeekDateTime(start, weekStart);
        List<DateTime> days = withLastMonth && weekStart < CalendarDays.FirstDayOfMonth(start).DayOfWeek ? [day.AddDays(-7)] : [];
        for (; day.Month == start.Month; day = day.AddDays(7)) days.Add(day);
        return days;
    }

    /// <summary>How many dates at weekly intervals, starting with the first day, lie in the month.</summary>
    public static int GetWeekCountinginMonth(DateTime firstDay, DateTime firstWeekDay)
    {
        int count = 0;
        for (DateTime day = firstDay; day.Month == firstWeekDay.Month; day = day.AddDays(7)) count++;
        return count;
    }

    /// <summary>The given weekday in a numbered week of the month.</summary>
    public static DateTime FindWeekdayByList(DateTime start, DayOfWeek weekday, int week, DayOfWeek weekStart)
    {
        List<DateTime> weeks = GetWeekStartDayList(start, weekStart, withLastMonth: true);
        int offset = ((int)weekday - (int)weekStart + 7) % 7;
        if (weeks[0].Month != start.Month && start < weeks[1]
            && week == GetWeekCountinginMonth(weeks[0], GetFirstWeekDateTime(weeks[0], weekStart))) return weeks[0].AddDays(offset);
        return weeks[Math.Min(week, weeks.Count) - 1].AddDays(offset);
    }

    /// <summary>
    /// The opening day of something that opens on the n-th weekday of each month for several days: last month's day while that window is
    /// still open, otherwise this month's; the earliest possible date if the month has no such day.
    /// </summary>
    public static DateTime FindWeekdayByListNormal(DateTime start, DayOfWeek weekday, int week, int duringOpenDays, DateTime endTime)
    {
        List<DateTime> lastMonthDays = GetWeekStartDayList(start.AddMonths(-1), weekday, withLastMonth: false);
        if (week <= lastMonthDays.Count && lastMonthDays[week - 1] is var lastOpening && lastOpening <= start
            && start <= lastOpening.AddDays(duringOpenDays) + endTime.TimeOfDay) return lastOpening;
        List<DateTime> thisMonthDays = GetWeekStartDayList(start, weekday, withLastMonth: false);
        return week <= thisMonthDays.Count ? thisMonthDays[week - 1] : DateTime.MinValue;
    }

    /// <summary>The given weekday in a numbered week, which may lie beyond the end of the month.</summary>
    public static DateTime FindWeekday(DateTime start, DayOfWeek weekday, int week, DayOfWeek weekStart) =>
        GetFirstWeekDateTime(start, weekStart).AddDays(((int)weekday - (int)weekStart + 7) % 7 + 7 * (Math.Clamp(week, 0, 10) - 1));

    public static string GetRemainTimeText(DateTime end) => GetRemainTimeText(ServerClock.GetRemainTime(end));

    public static string GetRemainTimeText(TimeSpan span) =>
        span.Days >= 1 ? CTextData.GetTextFormat("TIME_REMAINING_D_H", span.Days, span.Hours)
        : span.Hours >= 1 ? CTextData.GetTextFormat("TIME_REMAINING_H_M", span.Hours, span.Minutes)
        : span.Minutes >= 1 ? CTextData.GetTextFormat("TIME_REMAINING_M_S", span.Minutes, span.Seconds)
        : CTextData.GetTextFormat("TIME_REMAINING_S", Math.Max(span.Seconds, 0));
}

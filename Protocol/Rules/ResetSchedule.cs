namespace NetMessage;

/// <summary>When limits, stamps, missions and the like begin anew: each month, week or day. Game and server reckon alike.</summary>
/// <param name="Day">Of the month, or of the week from 0 for Sunday.</param>
/// <param name="Time">Of the day.</param>
public readonly record struct ResetSchedule(eDateTimeUnit Cycle, int Day, TimeSpan Time)
{
    /// <summary>The last reset until now.</summary>
    public DateTime Latest(DateTime now) => Near(now, 0) is var reset && reset <= now ? reset : Near(now, -1);

    public DateTime Next(DateTime now) => Near(now, 0) is var reset && reset > now ? reset : Near(now, 1);

    /// <param name="later">0 for the reset of this month, week or day.</param>
    DateTime Near(DateTime now, int later) => Cycle switch
    {
        eDateTimeUnit.MONTH => CalendarDays.DayOfMonth(CalendarDays.MonthOf(now).AddMonths(later), Day),
        eDateTimeUnit.WEEK => now.Date.AddDays(Day - (int)now.DayOfWeek + later * CalendarDays.Week),
        _ => now.Date.AddDays(later),
    } + Time;
}

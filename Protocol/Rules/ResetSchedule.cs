namespace NetMessage;

/// <summary>When limits, stamps, missions and the like are reset: once a month, week or day. Shared by game and server.</summary>
/// <param name="Day">The day of the month, or of the week with 0 for Sunday.</param>
/// <param name="Time">The time of day.</param>
public readonly record struct ResetSchedule(eDateTimeUnit Cycle, int Day, TimeSpan Time)
{
    /// <summary>The most recent reset.</summary>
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

namespace NetMessage;

/// <summary>When limits, stamps, missions and the like are reset: once a month, week or day. Shared by game and server.</summary>
/// <param name="Day">The day of the month, or of the week with 0 for Sunday.</param>
/// <param name="Time">The time of day.</param>
public readonly record struct ResetSchedule(eDateTimeUnit Cycle, int Day, TimeSpan Time)
{
    /// <summary>The most recent reset.</summary>
    public DateTime Latest(DateTime now) => GetReset(now, 0) is var reset && reset <= now ? reset : GetReset(now, -1);

    public DateTime Next(DateTime now) => GetReset(now, 0) is var reset && reset > now ? reset : GetReset(now, 1);

    /// <param name="offset">0 for the reset of this month, week or day.</param>
    DateTime GetReset(DateTime now, int offset) => Cycle switch
    {
        eDateTimeUnit.MONTH => CalendarDays.DayOfMonth(CalendarDays.FirstDayOfMonth(now).AddMonths(offset), Day),
        eDateTimeUnit.WEEK => now.Date.AddDays(Day - (int)now.DayOfWeek + offset * CalendarDays.DaysPerWeek),
        _ => now.Date.AddDays(offset),
    } + Time;
}

namespace NetMessage;

/// <summary>The season of ranked matches at a certain time.</summary>
public readonly record struct MatchSeason(DateTime Start, DateTime End)
{
    public static MatchSeason At(DateTime time, eMATCH_SEASON_CYCLE cycle) => cycle switch
    {
        eMATCH_SEASON_CYCLE.WEEK when CalendarDays.GetMonday(time) is var monday => new(monday, monday.AddDays(CalendarDays.DaysPerWeek)),
        eMATCH_SEASON_CYCLE.MONTH when CalendarDays.FirstDayOfMonth(time) is var first => new(first, first.AddMonths(1)),
        _ => new(time.Date, time.Date.AddDays(1)),
    };
}

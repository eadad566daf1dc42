namespace NetMessage;

/// <summary>Calculates weeks and months for schedules.</summary>
public static class CalendarDays
{
    public const int DaysPerWeek = 7;

    /// <summary>Returns the start of a week, which is its Monday.</summary>
    public static DateTime GetMonday(DateTime date) => date.Date.AddDays(-(((int)date.DayOfWeek + DaysPerWeek - 1) % DaysPerWeek));

    public static DateTime FirstDayOfMonth(DateTime date) => date.Date.AddDays(1 - date.Day);

    /// <summary>Returns a day of a month, or its last day if the month is too short.</summary>
    /// <param name="month">Any date in the month.</param>
    public static DateTime DayOfMonth(DateTime month, int day) =>
        FirstDayOfMonth(month).AddDays(Math.Clamp(day, 1, DateTime.DaysInMonth(month.Year, month.Month)) - 1);
}

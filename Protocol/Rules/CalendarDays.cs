namespace NetMessage;

/// <summary>Weeks and months, as schedules count them.</summary>
public static class CalendarDays
{
    public const int Week = 7;

    /// <summary>Weeks begin on Mondays.</summary>
    public static DateTime MondayOf(DateTime date) => date.Date.AddDays(-(((int)date.DayOfWeek + Week - 1) % Week));

    public static DateTime MonthOf(DateTime date) => date.Date.AddDays(1 - date.Day);

    /// <summary>A month that is too short for the day ends it with its last one.</summary>
    /// <param name="month">Any time in it.</param>
    public static DateTime DayOfMonth(DateTime month, int day) =>
        MonthOf(month).AddDays(Math.Clamp(day, 1, DateTime.DaysInMonth(month.Year, month.Month)) - 1);
}

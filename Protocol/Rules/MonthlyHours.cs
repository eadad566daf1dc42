namespace NetMessage;

/// <summary>A period of a few hours that opens once a month. Shared by game and server.</summary>
public static class MonthlyHours
{
    /// <summary>Never open in months without this day.</summary>
    public static bool IsOpen(DateTime now, int day, TimeSpan opensAt, int hours)
    {
        if (day < 1 || day > DateTime.DaysInMonth(now.Year, now.Month)) return false;
        DateTime start = new DateTime(now.Year, now.Month, day) + opensAt;
        return now > start && now < start.AddHours(hours);
    }
}

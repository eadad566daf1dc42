namespace NetMessage;

/// <summary>A window of some hours that opens once a month. Game and server go by the same rule.</summary>
public static class MonthlyHours
{
    /// <summary>Months without such a day go without it.</summary>
    public static bool IsOpen(DateTime now, int day, TimeSpan opensAt, int hours)
    {
        if (day < 1 || day > DateTime.DaysInMonth(now.Year, now.Month)) return false;
        DateTime start = new DateTime(now.Year, now.Month, day) + opensAt;
        return now > start && now < start.AddHours(hours);
    }
}

namespace NetMessage;

/// <summary>
/// The schedule of team match seasons: a short break, the season itself, and then the calculation of results. Shared by game and server,
/// and based on whole hours. The first hour of a cycle still belongs to the previous season.
/// </summary>
/// <param name="CycleHours">Hours from one season to the next.</param>
/// <param name="BreakHours">The hours of the break at the start.</param>
/// <param name="FinishHours">The hours for calculating the results at the end.</param>
public sealed record TeamMatchTimes(DateTime Start, int CycleHours, int BreakHours, int SeasonHours, int FinishHours)
{
    readonly int cycleHours = Math.Max(CycleHours, 1);

    static DateTime GetHour(DateTime now) => now.Date.AddHours(now.Hour);

    int HoursSince(DateTime now) => (int)Math.Floor((GetHour(now) - Start).TotalHours);

    /// <summary>The start of the next cycle, or of the current one during its first hour.</summary>
    DateTime NextCycle(DateTime now)
    {
        int hoursIntoCycle = HoursSince(now) % cycleHours;
        return GetHour(now).AddHours(hoursIntoCycle == 0 ? 0 : cycleHours - hoursIntoCycle);
    }

    public int SeasonAt(DateTime now) => (int)Math.Ceiling((double)HoursSince(now) / cycleHours);

    /// <summary>The start of any season, past or future.</summary>
    public DateTime GetStart(int season) => Start.AddHours((season - 1) * cycleHours + BreakHours);

    public DateTime FinishStart(DateTime now) => NextCycle(now).AddHours(-FinishHours);

    public DateTime BreakEnd(DateTime now) => NextCycle(now).AddHours(BreakHours);

    public bool IsFinishing(DateTime now) => HoursSince(now) % cycleHours == 0 || now >= FinishStart(now) && now <= BreakEnd(now);

    public bool IsOpen(DateTime now)
    {
        double hours = (now - Start).TotalHours, totalHours = BreakHours + SeasonHours + FinishHours;
        if (hours < 0 || totalHours <= 0) return false;
        if (hours > totalHours && (hours %= totalHours) == 0) hours = totalHours; // the last moment still belongs to the ending cycle
        return hours >= BreakHours && hours <= BreakHours + SeasonHours;
    }

    /// <param name="interval">Hours between two refreshes.</param>
    public DateTime NextRefresh(DateTime now, int interval) => LastRefresh(now, interval).AddHours(Math.Max(interval, 1));

    public DateTime LastRefresh(DateTime now, int interval) => GetHour(now).AddHours(-(HoursSince(now) % Math.Max(interval, 1)));
}

namespace NetMessage;

/// <summary>
/// The schedule of team match seasons: a short break, the season itself, and then the calculation of results. Shared by game and server,
/// and based on whole hours. The first hour of a cycle still belongs to the previous season.
/// </summary>
/// <param name="Cycle">Hours from one season to the next.</param>
/// <param name="Ready">The hours of the break at the start.</param>
/// <param name="Finish">The hours for calculating the results at the end.</param>
public sealed record TeamMatchTimes(DateTime Start, int Cycle, int Ready, int Open, int Finish)
{
    readonly int cycle = Math.Max(Cycle, 1);

    static DateTime HourOf(DateTime now) => now.Date.AddHours(now.Hour);

    int HoursSince(DateTime now) => (int)Math.Floor((HourOf(now) - Start).TotalHours);

    /// <summary>The start of the next cycle, or of the current one during its first hour.</summary>
    DateTime NextCycle(DateTime now)
    {
        int passed = HoursSince(now) % cycle;
        return HourOf(now).AddHours(passed == 0 ? 0 : cycle - passed);
    }

    public int SeasonAt(DateTime now) => (int)Math.Ceiling((double)HoursSince(now) / cycle);

    /// <summary>The start of any season, past or future.</summary>
    public DateTime StartOf(int season) => Start.AddHours((season - 1) * cycle + Ready);

    public DateTime FinishStart(DateTime now) => NextCycle(now).AddHours(-Finish);

    public DateTime ReadyEnd(DateTime now) => NextCycle(now).AddHours(Ready);

    public bool IsFinishing(DateTime now) => HoursSince(now) % cycle == 0 || now >= FinishStart(now) && now <= ReadyEnd(now);

    public bool IsOpen(DateTime now)
    {
        double hours = (now - Start).TotalHours, phases = Ready + Open + Finish;
        if (hours < 0 || phases <= 0) return false;
        if (hours > phases && (hours %= phases) == 0) hours = phases; // the last moment still belongs to the ending cycle
        return hours >= Ready && hours <= Ready + Open;
    }

    /// <param name="each">Hours between two refreshes.</param>
    public DateTime NextRefresh(DateTime now, int each) => LastRefresh(now, each).AddHours(Math.Max(each, 1));

    public DateTime LastRefresh(DateTime now, int each) => HourOf(now).AddHours(-(HoursSince(now) % Math.Max(each, 1)));
}

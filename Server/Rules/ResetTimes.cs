using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>When limits, stamps, login days and the like were last reset, according to the table of resets.</summary>
static class ResetTimes
{
    static readonly Dictionary<int, TableRow> Rows = TableRow.Read("TIME_RESET_TABLE").ToDictionary(static row => row.Int("ID"));

    /// <returns>The latest reset; <see cref="DateTime.MinValue"/> if there is none.</returns>
    public static DateTime PeriodStart(int id, DateTime now) =>
        Rows.TryGetValue(id, out TableRow? row) ? PeriodStart(row, now) : DateTime.MinValue;

    /// <param name="content">The name of something that has only one row in the table.</param>
    public static DateTime PeriodStart(string content, DateTime now) =>
        PeriodStart(Rows.Values.Single(row => row.Text("CONTENT") == content), now);

    /// <summary>
    /// The date on which the period of a time began. Periods are compared by date, so that neither hours nor a clock set back matter.
    /// </summary>
    public static DateTime GetDay(string content, DateTime time) => time == default ? default : PeriodStart(content, time).Date;

    static DateTime PeriodStart(TableRow row, DateTime now)
    {
        var schedule = new ResetSchedule(Enum.Parse<eDateTimeUnit>(row.Text("CYCLE")), row.Int("SET"),
            TimeSpan.Parse(row.Text("RESET_TIME"), CultureInfo.InvariantCulture));
        return schedule.Cycle == eDateTimeUnit.PERIOD ? DateTime.MinValue : schedule.Latest(now);
    }
}

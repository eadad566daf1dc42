using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>When limits, stamps, days of login and the like began to count anew, as the table of resets says.</summary>
static class ResetTimes
{
    static readonly Dictionary<int, TableRow> Rows = TableRow.Read("TIME_RESET_TABLE").ToDictionary(static row => row.Int("ID"));

    /// <returns>The latest reset; the earliest date of all for what never begins anew.</returns>
    public static DateTime Begun(int id, DateTime now) => Rows.TryGetValue(id, out TableRow? row) ? Begun(row, now) : DateTime.MinValue;

    /// <param name="content">For what has only one row.</param>
    public static DateTime Begun(string content, DateTime now) => Begun(Rows.Values.Single(row => row.Text("CONTENT") == content), now);

    /// <summary>Days that are told apart by their dates, so that neither hours nor a clock set back matter.</summary>
    public static DateTime DayOf(string content, DateTime time) => time == default ? default : Begun(content, time).Date;

    static DateTime Begun(TableRow row, DateTime now)
    {
        var schedule = new ResetSchedule(Enum.Parse<eDateTimeUnit>(row.Text("CYCLE")), row.Int("SET"),
            TimeSpan.Parse(row.Text("RESET_TIME"), CultureInfo.InvariantCulture));
        return schedule.Cycle == eDateTimeUnit.PERIOD ? DateTime.MinValue : schedule.Latest(now);
    }
}

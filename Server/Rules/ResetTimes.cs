namespace Plumefrolic.Server;

/// <summary>When limits, stamps and the like began to count anew, as the table of resets says.</summary>
static class ResetTimes
{
    const int Week = 7;

    static readonly Dictionary<int, TableRow> Rows = TableRow.Read("TIME_RESET_TABLE").ToDictionary(static row => row.Int("ID"));

    /// <returns>The latest reset; the earliest date of all for what never begins anew.</returns>
    public static DateTime Begun(int id, DateTime now) => Rows.TryGetValue(id, out TableRow? row) ? Begun(row, now) : DateTime.MinValue;

    /// <param name="content">For what has only one row.</param>
    public static DateTime Begun(string content, DateTime now) => Begun(Rows.Values.Single(row => row.Text("CONTENT") == content), now);

    static DateTime Begun(TableRow row, DateTime now)
    {
        int set = row.Int("SET");
        return Enum.Parse<eDateTimeUnit>(row.Text("CYCLE")) switch
        {
            eDateTimeUnit.DAY => now.Date,
            eDateTimeUnit.WEEK => now.Date.AddDays(-(((int)now.DayOfWeek - set + Week) % Week)),
            eDateTimeUnit.MONTH => new DateTime(now.Year, now.Month, set) is var day && day <= now ? day : day.AddMonths(-1),
            _ => DateTime.MinValue,
        };
    }
}

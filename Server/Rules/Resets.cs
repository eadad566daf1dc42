using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>Days of what begins anew at an hour of its own. They are told apart by their dates, so that neither hours nor a clock set back matter.</summary>
static class Resets
{
    static readonly Dictionary<string, TimeSpan> Times = TableRow.Read("TIME_RESET_TABLE").Where(static row => row.Text("CYCLE") == "DAY")
        .GroupBy(static row => row.Text("CONTENT"))
        .ToDictionary(static same => same.Key, static same => TimeSpan.Parse(same.First().Text("RESET_TIME"), CultureInfo.InvariantCulture));

    /// <param name="content">As the table calls it.</param>
    public static DateTime DayOf(string content, DateTime time) => time == default ? default : (time - Times.GetValueOrDefault(content)).Date;
}

using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>When an offer is sold: between two dates, or repeatedly on certain days.</summary>
/// <param name="Control">The id of the row with the recurring days; 0 for none.</param>
readonly record struct SaleTimes(string Start, string End, int Control)
{
    const int DaysPerWeek = 7;

    static readonly Dictionary<int, TableRow> Controls = TableRow.Read("SHOP_SALE_CONTROL_TABLE").ToDictionary(static row => row.Int("ID"));

    /// <summary>The season in which the offer is sold; 0 for all.</summary>
    public int Season { get; init; }

    public bool IsOpen(DateTime now) =>
        Season > 0 ? Server.Season.At(now)?.Page == Season : Controls.TryGetValue(Control, out TableRow? row) ? IsOpen(row, now)
        : (Start == "" || DateTime.Parse(Start, CultureInfo.InvariantCulture) <= now)
            && (End == "" || now < DateTime.Parse(End, CultureInfo.InvariantCulture));

    /// <summary>A sale may have opened last month and still be running.</summary>
    static bool IsOpen(TableRow row, DateTime now)
    {
        int[] units = [.. row.Text("OPEN_TERM").Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static unit => int.Parse(unit, CultureInfo.InvariantCulture))];
        TimeSpan openTime = GetTime(row, "OPEN_TIME"), closeTime = GetTime(row, "END_TIME");
        DateTime month = CalendarDays.FirstDayOfMonth(now);
        IEnumerable<DateTime> days = row.Text("CYCLE") == nameof(eDateTimeUnit.MONTH)
            ? new[] { month, month.AddMonths(-1) }.Where(first => units.Contains(0) || units.Contains(first.Month))
                .Select(first => CalendarDays.DayOfMonth(first, row.Int("OPEN_SET")))
            : new[] { month, month.AddMonths(-1) }.SelectMany(first => units.Select(week => GetWeekday(first, row.Int("OPEN_SET"), week)));
        return days.Any(day => day + openTime <= now && now < day.AddDays(row.Int("SALE_PERIOD")) + closeTime);
    }

    static TimeSpan GetTime(TableRow row, string column) => DateTime.Parse(row.Text(column), CultureInfo.InvariantCulture).TimeOfDay;

    static DateTime GetWeekday(DateTime month, int weekday, int number) =>
        month.AddDays((weekday - (int)month.DayOfWeek + DaysPerWeek) % DaysPerWeek + DaysPerWeek * (number - 1));
}

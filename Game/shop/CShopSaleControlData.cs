using System.Globalization;

namespace Plumefrolic;

/// <summary>A recurring sale, on a day of some months or on a weekday of some weeks.</summary>
public sealed class CShopSaleControlData
{
    const int MonthsOfAYear = 12;

    [ExcelKey("ID")] public int m_ControlID;
    [ExcelKey("CYCLE")] public eDateTimeUnit m_CycleType;

    /// <summary>Months, where 0 means all; or which of the month's weekdays, starting with 1.</summary>
    [ExcelKey("OPEN_TERM")] public string strOpenUnit = "";

    /// <summary>The day of the month, or the weekday, starting with 0 for Sunday.</summary>
    [ExcelKey("OPEN_SET")] public int m_OpenSet;
    [ExcelKey("OPEN_TIME")] public string strOpenTime = "";
    [ExcelKey("SALE_PERIOD")] public int m_OpenDays;
    [ExcelKey("END_TIME")] public string strEndTime = "";

    List<int> OpenUnits => field ??= ReadUnits();

    List<int> ReadUnits()
    {
        List<int> units = [.. strOpenUnit.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries)
            .Select(static unit => int.TryParse(unit, CultureInfo.InvariantCulture, out int number) ? number : -1)
            .Where(static unit => unit >= 0)];
        return m_CycleType == eDateTimeUnit.MONTH && units.Contains(0) ? [.. Enumerable.Range(1, MonthsOfAYear)] : units;
    }

    static DateTime Read(string time) =>
        DateTime.TryParse(time, CultureInfo.InvariantCulture, out DateTime read) ? read : DateTime.MinValue;

    /// <summary>The current sale, or the next one, which may be months away.</summary>
    public (DateTime Start, DateTime End) WindowAt(DateTime now) => Enumerable.Range(0, MonthsOfAYear + 1)
        .Select(later => WindowOfMonth(later == 0 ? now : CalendarDays.MonthOf(now).AddMonths(later)))
        .FirstOrDefault(window => window.End > now);

    /// <summary>The sale that begins in the month of this day, even if it is over.</summary>
    public (DateTime Start, DateTime End) WindowOfMonth(DateTime now)
    {
        (DateTime opens, DateTime closes) = (Read(strOpenTime), Read(strEndTime));
        return m_CycleType == eDateTimeUnit.WEEK
            ? (TimeManager.GetStartTimebyAutoOpenWeek(now, m_OpenSet, OpenUnits, opens, m_OpenDays, closes),
                TimeManager.GetEndTimebyAutoOpenWeek(now, m_OpenSet, OpenUnits, opens, m_OpenDays, closes))
            : (TimeManager.GetStartTimebyAutoOpenMonth(now, m_OpenSet, OpenUnits, opens, m_OpenDays, closes),
                TimeManager.GetEndTimebyAutoOpenMonth(now, m_OpenSet, OpenUnits, opens, m_OpenDays, closes));
    }
}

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

    static DateTime ParseTime(string time) =>
        DateTime.TryParse(time, CultureInfo.InvariantCulture, out DateTime result) ? result : DateTime.MinValue;

    /// <summary>The current sale, or the next one, which may be months away.</summary>
    public (DateTime Start, DateTime End) GetSaleAt(DateTime now) => Enumerable.Range(0, MonthsOfAYear + 1)
        .Select(monthOffset => GetSaleInMonth(monthOffset == 0 ? now : CalendarDays.FirstDayOfMonth(now).AddMonths(monthOffset)))
        .FirstOrDefault(sale => sale.End > now);

    /// <summary>The sale that begins in the month of this day, even if it is over.</summary>
    public (DateTime Start, DateTime End) GetSaleInMonth(DateTime now)
    {
        (DateTime openTime, DateTime closeTime) = (ParseTime(strOpenTime), ParseTime(strEndTime));
        return m_CycleType == eDateTimeUnit.WEEK
            ? (TimeManager.GetStartTimebyAutoOpenWeek(now, m_OpenSet, OpenUnits, openTime, m_OpenDays, closeTime),
                TimeManager.GetEndTimebyAutoOpenWeek(now, m_OpenSet, OpenUnits, openTime, m_OpenDays, closeTime))
            : (TimeManager.GetStartTimebyAutoOpenMonth(now, m_OpenSet, OpenUnits, openTime, m_OpenDays, closeTime),
                TimeManager.GetEndTimebyAutoOpenMonth(now, m_OpenSet, OpenUnits, openTime, m_OpenDays, closeTime));
    }
}

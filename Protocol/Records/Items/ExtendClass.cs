namespace NetMessage;

/// <summary>Dates as the wire writes them.</summary>
public static class ExtendClass
{
    public static DBTIMESTAMP DBTIMESTAMP(this DateTime time) => new()
    {
        year = (short)time.Year,
        month = (ushort)time.Month,
        day = (ushort)time.Day,
        hour = (ushort)time.Hour,
        minute = (ushort)time.Minute,
        second = (ushort)time.Second,
    };

    /// <summary>The earliest date for a stamp that is none.</summary>
    public static DateTime ToDateTime(this DBTIMESTAMP stamp)
    {
        bool real = stamp.year is >= 1 and <= 9999 && stamp.month is >= 1 and <= 12 && stamp.day >= 1 && stamp.day <= DateTime.DaysInMonth(stamp.year, stamp.month)
            && stamp.hour < 24 && stamp.minute < 60 && stamp.second < 60;
        return real ? new DateTime(stamp.year, stamp.month, stamp.day, stamp.hour, stamp.minute, stamp.second) : DateTime.MinValue;
    }
}

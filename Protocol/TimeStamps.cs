namespace NetMessage;

/// <summary>Converts the dates of the protocol.</summary>
public static class TimeStamps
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

    /// <summary>Returns the earliest possible date if the time stamp is invalid.</summary>
    public static DateTime ToDateTime(this DBTIMESTAMP stamp)
    {
        bool isValid = stamp is { year: >= 1 and <= 9999, month: >= 1 and <= 12, day: >= 1, hour: < 24, minute: < 60, second: < 60 }
            && stamp.day <= DateTime.DaysInMonth(stamp.year, stamp.month);
        return isValid ? new DateTime(stamp.year, stamp.month, stamp.day, stamp.hour, stamp.minute, stamp.second) : DateTime.MinValue;
    }
}

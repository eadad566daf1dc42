namespace NetMessage;

/// <summary>How often something may be made within a month, a week or a day; a cycle of none counts for good.</summary>
public readonly record struct CraftLimit(int Most, eDateTimeUnit? Cycle)
{
    public bool Exists => Most > 0;

    /// <param name="made">How often it was made until its last time.</param>
    /// <returns>How often it has been made in the present cycle.</returns>
    public int CountNow(int made, DateTime last, DateTime now) => made > 0 && (last == default || Cycle switch
    {
        eDateTimeUnit.MONTH => (last.Year, last.Month) == (now.Year, now.Month),
        eDateTimeUnit.WEEK => CalendarDays.MondayOf(last) == CalendarDays.MondayOf(now),
        eDateTimeUnit.DAY => last.Date == now.Date,
        _ => true,
    }) ? made : 0;
}

namespace NetMessage;

/// <summary>How often something can be made per month, week or day. Without a cycle, the limit applies forever.</summary>
public readonly record struct CraftLimit(int MaxCount, eDateTimeUnit? Cycle)
{
    public bool Exists => MaxCount > 0;

    /// <param name="made">The number made up to the last time.</param>
    /// <returns>The number made in the current cycle.</returns>
    public int CountInCycle(int made, DateTime last, DateTime now) => made > 0 && (last == default || Cycle switch
    {
        eDateTimeUnit.MONTH => (last.Year, last.Month) == (now.Year, now.Month),
        eDateTimeUnit.WEEK => CalendarDays.GetMonday(last) == CalendarDays.GetMonday(now),
        eDateTimeUnit.DAY => last.Date == now.Date,
        _ => true,
    }) ? made : 0;
}

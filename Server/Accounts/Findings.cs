namespace Plumefrolic.Server;

/// <summary>
/// What a question finds among all players or clans. A little is found anew for each question. Much takes its time, so it is good for a
/// while, and one question at a time finds it anew: the others still get the last.
/// </summary>
sealed class Findings<T>(Func<T> find, Func<T, bool> isLittle, TimeProvider clock) where T : class
{
    static readonly TimeSpan Fresh = TimeSpan.FromSeconds(10);

    sealed record Found(long Since, T What);

    readonly Lock looking = new();
    volatile Found? last;

    bool IsFresh(Found? found) => found is not null && clock.GetElapsedTime(found.Since) < Fresh;

    /// <summary>It is shared: read it only.</summary>
    public T Find()
    {
        Found? known = last;
        if (IsFresh(known)) return known!.What;
        if (!looking.TryEnter())
        {
            if (known is not null) return known.What;
            looking.Enter();
        }
        try
        {
            if (IsFresh(last)) return last!.What; // found while this question waited
            T found = find();
            last = isLittle(found) ? null : new Found(clock.GetTimestamp(), found);
            return found;
        }
        finally
        {
            looking.Exit();
        }
    }
}

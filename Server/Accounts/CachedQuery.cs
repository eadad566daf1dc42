namespace Plumefrolic.Server;

/// <summary>
/// Caches the result of a search among all players or clans. Small results are searched again for each request. Large ones are kept for a
/// while, and then renewed by one request, while the others still get the old result.
/// </summary>
sealed class CachedQuery<T>(Func<T> find, Func<T, bool> isLittle, TimeProvider clock) where T : class
{
    static readonly TimeSpan Fresh = TimeSpan.FromSeconds(10);

    sealed record Found(long Since, T What);

    readonly Lock looking = new();
    volatile Found? last;

    bool IsFresh(Found? found) => found is not null && clock.GetElapsedTime(found.Since) < Fresh;

    /// <summary>The result is shared and must not be changed.</summary>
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
            if (IsFresh(last)) return last!.What; // found while this request was waiting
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

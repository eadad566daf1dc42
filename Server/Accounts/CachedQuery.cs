namespace Plumefrolic.Server;

/// <summary>
/// Caches the result of a search among all players or clans. Small results are searched again for each request. Large ones are kept for a
/// while, and then renewed by one request, while the others still get the old result.
/// </summary>
sealed class CachedQuery<T>(Func<T> find, Func<T, bool> isSmall, TimeProvider clock) where T : class
{
    static readonly TimeSpan CacheDuration = TimeSpan.FromSeconds(10);

    sealed record CachedResult(long Timestamp, T Value);

    readonly Lock searchLock = new();
    volatile CachedResult? lastResult;

    bool IsFresh(CachedResult? found) => found is not null && clock.GetElapsedTime(found.Timestamp) < CacheDuration;

    /// <summary>The result is shared and must not be changed.</summary>
    public T Find()
    {
        CachedResult? cached = lastResult;
        if (IsFresh(cached)) return cached!.Value;
        if (!searchLock.TryEnter())
        {
            if (cached is not null) return cached.Value;
            searchLock.Enter();
        }
        try
        {
            if (IsFresh(lastResult)) return lastResult!.Value; // found while this request was waiting
            T found = find();
            lastResult = isSmall(found) ? null : new CachedResult(clock.GetTimestamp(), found);
            return found;
        }
        finally
        {
            searchLock.Exit();
        }
    }
}

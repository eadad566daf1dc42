using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class CachedQueryTests
{
    readonly ManualClock clock = new();

    /// <summary>Otherwise, many requests at the same time would each go through all players, and nobody could play.</summary>
    [Fact]
    public async Task Large_queries_run_one_at_a_time_while_others_get_the_last_result()
    {
        using var queryStarted = new SemaphoreSlim(0);
        using var queryMayEnd = new SemaphoreSlim(1);
        int queryCount = 0;
        var query = new CachedQuery<string>(() =>
        {
            queryStarted.Release();
            queryMayEnd.Wait();
            return $"{++queryCount}";
        }, static _ => false, clock);
        Assert.Equal(("1", "1"), (query.Find(), query.Find()));
        clock.Advance(TimeSpan.FromSeconds(11));
        await queryStarted.WaitAsync();
        Task<string> nextResult = Task.Run(query.Find);
        await queryStarted.WaitAsync();
        Assert.Equal("1", query.Find());
        queryMayEnd.Release();
        Assert.Equal(("2", "2"), (await nextResult, query.Find()));
    }

    [Fact]
    public void Small_queries_are_always_current()
    {
        int queryCount = 0;
        var query = new CachedQuery<string>(() => $"{++queryCount}", static _ => true, clock);
        Assert.Equal(("1", "2"), (query.Find(), query.Find()));
    }
}

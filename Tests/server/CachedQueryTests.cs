using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class CachedQueryTests
{
    readonly ManualClock clock = new();

    /// <summary>Otherwise, many requests at the same time would each go through all players, and nobody could play.</summary>
    [Fact]
    public async Task Large_queries_run_one_at_a_time_while_others_get_the_last_result()
    {
        using var isFinding = new SemaphoreSlim(0);
        using var mayEnd = new SemaphoreSlim(1);
        int times = 0;
        var board = new CachedQuery<string>(() =>
        {
            isFinding.Release();
            mayEnd.Wait();
            return $"{++times}";
        }, static _ => false, clock);
        Assert.Equal(("1", "1"), (board.Find(), board.Find()));
        clock.Pass(TimeSpan.FromSeconds(11));
        await isFinding.WaitAsync();
        Task<string> next = Task.Run(board.Find);
        await isFinding.WaitAsync();
        Assert.Equal("1", board.Find());
        mayEnd.Release();
        Assert.Equal(("2", "2"), (await next, board.Find()));
    }

    [Fact]
    public void Small_queries_are_always_current()
    {
        int times = 0;
        var board = new CachedQuery<string>(() => $"{++times}", static _ => true, clock);
        Assert.Equal(("1", "2"), (board.Find(), board.Find()));
    }
}

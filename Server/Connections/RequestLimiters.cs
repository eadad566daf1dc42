using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>Limits how often a player can notify others, separately for each kind of request, and across connections.</summary>
sealed class RequestLimiters(TimeProvider clock)
{
    /// <summary>The limit per second for each kind, which is higher than anyone can click.</summary>
    const int MaxPerSecond = 10;

    readonly ConcurrentDictionary<MessageId, RateLimiter> limiters = [];

    /// <summary>Waits until another request of this kind is allowed.</summary>
    public async ValueTask WaitForTurn(MessageId kind, CancellationToken disconnected)
    {
        RateLimiter limiter = limiters.GetOrAdd(kind, _ => new RateLimiter(MaxPerSecond, clock));
        while (!limiter.TryCount()) await Task.Delay(limiter.TimeLeft, clock, disconnected);
    }
}

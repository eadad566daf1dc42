namespace Plumefrolic.Server;

/// <summary>Limits the number of actions per second.</summary>
sealed class RateLimiter(int max, TimeProvider clock)
{
    static readonly TimeSpan Second = TimeSpan.FromSeconds(1), MinDelay = TimeSpan.FromMilliseconds(1);

    long secondStart;
    int count;

    /// <summary>The time left until the end of the second.</summary>
    public TimeSpan TimeLeft => Second - clock.GetElapsedTime(secondStart) is var left && left > MinDelay ? left : MinDelay;

    public bool TryCount()
    {
        if (count == 0 || clock.GetElapsedTime(secondStart) >= Second) (secondStart, count) = (clock.GetTimestamp(), 0);
        return ++count <= max;
    }
}

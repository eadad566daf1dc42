namespace Plumefrolic.Server;

/// <summary>Limits the number of actions per second.</summary>
sealed class RateLimiter(int max, TimeProvider clock)
{
    static readonly TimeSpan Second = TimeSpan.FromSeconds(1), Moment = TimeSpan.FromMilliseconds(1);

    long begun;
    int count;

    /// <summary>The time left until the end of the second.</summary>
    public TimeSpan Rest => Second - clock.GetElapsedTime(begun) is var rest && rest > Moment ? rest : Moment;

    public bool Allows()
    {
        if (count == 0 || clock.GetElapsedTime(begun) >= Second) (begun, count) = (clock.GetTimestamp(), 0);
        return ++count <= max;
    }
}

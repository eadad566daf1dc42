namespace Plumefrolic.Server;

/// <summary>A clock that testers can set. Delays aren't affected.</summary>
sealed class TestersClock(TimeProvider real) : TimeProvider
{
    long ahead;

    public override TimeZoneInfo LocalTimeZone => real.LocalTimeZone;

    public override long TimestampFrequency => real.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => real.GetUtcNow().AddTicks(Interlocked.Read(ref ahead));

    public override long GetTimestamp() => real.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        real.CreateTimer(callback, state, dueTime, period);

    public void Set(DateTime now) => Interlocked.Exchange(ref ahead, (now - real.GetUtcNow().UtcDateTime).Ticks);
}

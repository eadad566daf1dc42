namespace Plumefrolic.Server;

/// <summary>A clock that testers can set. Delays aren't affected.</summary>
sealed class TestersClock(TimeProvider systemClock) : TimeProvider
{
    long offsetTicks;

    public override TimeZoneInfo LocalTimeZone => systemClock.LocalTimeZone;

    public override long TimestampFrequency => systemClock.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => systemClock.GetUtcNow().AddTicks(Interlocked.Read(ref offsetTicks));

    public override long GetTimestamp() => systemClock.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        systemClock.CreateTimer(callback, state, dueTime, period);

    public void Set(DateTime now) => Interlocked.Exchange(ref offsetTicks, (now - systemClock.GetUtcNow().UtcDateTime).Ticks);
}

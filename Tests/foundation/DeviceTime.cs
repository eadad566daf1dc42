using System.Globalization;
using Engine;

namespace Plumefrolic.Tests;

/// <summary>A device clock that shows the time given by a test.</summary>
sealed class DeviceTime : TimeProvider, IDisposable
{
    readonly TimeProvider previousClock = Clock.Device;

    public DeviceTime(string now)
    {
        Set(now);
        Clock.Device = this;
    }

    public DateTime Now { get; set; }

    public TimeZoneInfo TimeZone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => TimeZone;

    public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);

    public void Set(string now) => Now = DateTime.Parse(now, CultureInfo.InvariantCulture);

    public void Dispose() => Clock.Device = previousClock;
}

namespace Plumefrolic.Pilot;

/// <summary>A clock that can leap ahead.</summary>
public sealed class AdjustableClock : TimeProvider
{
    public TimeSpan Offset { get; set; }

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + Offset;

    /// <summary>For things that can't be played every day.</summary>
    public static AdjustableClock StartingOn(DayOfWeek day)
    {
        var clock = new AdjustableClock();
        clock.AdvanceTo(day);
        return clock;
    }

    /// <summary>For visits to all menus, because the dome is closed on Sunday nights.</summary>
    public static AdjustableClock WithOpenDome() => StartingOn(DayOfWeek.Wednesday);

    /// <summary>Leaps to the next such weekday, or stays if it is today.</summary>
    public void AdvanceTo(DayOfWeek day) => Offset += TimeSpan.FromDays(((int)day - (int)GetUtcNow().DayOfWeek + 7) % 7);
}

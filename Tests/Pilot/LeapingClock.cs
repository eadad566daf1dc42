namespace Plumefrolic.Pilot;

/// <summary>A clock that can leap ahead.</summary>
public sealed class LeapingClock : TimeProvider
{
    public TimeSpan Leap { get; set; }

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + Leap;

    /// <summary>For things that can't be played every day.</summary>
    public static LeapingClock On(DayOfWeek day)
    {
        var clock = new LeapingClock();
        clock.LeapTo(day);
        return clock;
    }

    /// <summary>For visits to all menus, because the dome is closed on Sunday nights.</summary>
    public static LeapingClock WithOpenDome() => On(DayOfWeek.Wednesday);

    /// <summary>Leaps to the next such weekday, or stays if it is today.</summary>
    public void LeapTo(DayOfWeek day) => Leap += TimeSpan.FromDays(((int)day - (int)GetUtcNow().DayOfWeek + 7) % 7);
}

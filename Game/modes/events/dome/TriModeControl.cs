namespace Q4;

/// <summary>The present week: when it opens, closes, and has its easier hours.</summary>
public sealed class TriModeControl(TriModeControlData data)
{
    DateTime? firstWeekStart;

    /// <summary>Counted from 1; 0 until the server has sent it.</summary>
    public int CurrentWeek { get; private set; }

    public int CurrentSeasonGroupID { get; private set; }

    static DateTime Now => ServerClock.GetCurrentTime();

    DateTime WeekStart =>
        (firstWeekStart ??= TimeManager.SetTime(data.startTimestring))
            .AddHours((double)(data.timeCycleHour + data.timeToReadyHour) * (CurrentWeek - 1));

    DateTime EventStart => WeekStart.AddHours(data.timeEventStartHour);

    DateTime EventEnd => EventStart.AddHours(data.timeEventCycleHour);

    public void SetInfo(int week, int group) => (CurrentWeek, CurrentSeasonGroupID) = (week, group);

    (MODE_STATE State, TimeSpan Remaining) CurrentPhase
    {
        get
        {
            if (CurrentWeek == 0) return (MODE_STATE.CLOSED, TimeSpan.Zero);
            DateTime now = Now, opening = WeekStart, closing = opening.AddHours(data.timeCycleHour),
                nextOpening = closing.AddHours(data.timeToReadyHour);
            return now < opening ? (MODE_STATE.CLOSED, opening - now)
                : now < closing ? (MODE_STATE.OPENED, closing - now)
                : now < nextOpening ? (MODE_STATE.READY, nextOpening - now)
                : (MODE_STATE.CLOSED, TimeSpan.Zero);
        }
    }

    /// <summary>The time until the week's next state.</summary>
    public TimeSpan GetRemaintime() => CurrentPhase.Remaining;

    public MODE_STATE CheckCurrentState() => CurrentPhase.State;

    /// <summary>Whether the next week has begun, so that the server must be asked for it.</summary>
    public bool IsOver => CurrentWeek > 0 && CurrentPhase is (MODE_STATE.CLOSED, { Ticks: 0 });

    /// <summary>Testers can force the easier hours on or off.</summary>
    public bool? ForcedEvent { private get; set; }

    public bool isEventTime() => ForcedEvent ?? CurrentWeek > 0 && Now is var now && EventStart <= now && now <= EventEnd;

    public TimeSpan GetEventRemainTime() => isEventTime() ? EventEnd - Now : TimeSpan.Zero;

    public TimeSpan GetEventNextRemainTime() => CurrentWeek > 0 && EventStart > Now ? EventStart - Now : TimeSpan.Zero;
}

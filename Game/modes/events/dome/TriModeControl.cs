namespace Q4;

/// <summary>The present week: when it opens, closes, and has its easier hours.</summary>
public sealed class TriModeControl(TriModeControlData data)
{
    DateTime? start;

    /// <summary>Counted from 1; 0 until the server has sent it.</summary>
    public int CurrentWeek { get; private set; }

    public int CurrentSeasonGroupID { get; private set; }

    static DateTime Now => ServerClock.GetCurrentTime();

    DateTime Begin =>
        (start ??= TimeManager.SetTime(data.startTimestring))
            .AddHours((double)(data.timeCycleHour + data.timeToReadyHour) * (CurrentWeek - 1));

    DateTime EventStart => Begin.AddHours(data.timeEventStartHour);

    DateTime EventEnd => EventStart.AddHours(data.timeEventCycleHour);

    public void SetInfo(int week, int group) => (CurrentWeek, CurrentSeasonGroupID) = (week, group);

    (MODE_STATE State, TimeSpan Left) Phase
    {
        get
        {
            if (CurrentWeek == 0) return (MODE_STATE.CLOSED, TimeSpan.Zero);
            DateTime now = Now, begin = Begin, swept = begin.AddHours(data.timeCycleHour), end = swept.AddHours(data.timeToReadyHour);
            return now < begin ? (MODE_STATE.CLOSED, begin - now)
                : now < swept ? (MODE_STATE.OPENED, swept - now)
                : now < end ? (MODE_STATE.READY, end - now)
                : (MODE_STATE.CLOSED, TimeSpan.Zero);
        }
    }

    /// <summary>The time until the week's next state.</summary>
    public TimeSpan GetRemaintime() => Phase.Left;

    public MODE_STATE CheckCurrentState() => Phase.State;

    /// <summary>Whether the next week has begun, so that the server must be asked for it.</summary>
    public bool IsOver => CurrentWeek > 0 && Phase is (MODE_STATE.CLOSED, { Ticks: 0 });

    /// <summary>Testers can force the easier hours on or off.</summary>
    public bool? ForcedEvent { private get; set; }

    public bool isEventTime() => ForcedEvent ?? CurrentWeek > 0 && Now is var now && EventStart <= now && now <= EventEnd;

    public TimeSpan GetEventRemainTime() => isEventTime() ? EventEnd - Now : TimeSpan.Zero;

    public TimeSpan GetEventNextRemainTime() => CurrentWeek > 0 && EventStart > Now ? EventStart - Now : TimeSpan.Zero;
}

namespace Q4;

/// <summary>A fair, and when it opens and closes.</summary>
public sealed class EventModeScheduleTable
{
    [ExcelKey("GROUP_ID")] public int group_id;
    [ExcelKey("INDEX")] public int index;
    [ExcelKey("BANNER_IMG")] public string banner_img = "";
    [ExcelKey("TITLE_KEY")] public string title = "";
    [ExcelKey("DESC_KEY")] public string desc = "";
    [ExcelKey("IMAGE_NAME")] public string bg_image = "";
    [ExcelKey("TIME_OPEN_READY")] public string time_open_ready = "";
    [ExcelKey("TIME_OPEN")] public string time_open = "";
    [ExcelKey("TIME_CLOSE_READY")] public string time_close_ready = "";
    [ExcelKey("TIME_CLOSE")] public string time_close = "";

    static readonly TimeSpan Year = TimeSpan.FromDays(365);

    /// <summary>The times at which its state changes. Cached because screens ask every second.</summary>
    DateTime[] StateChangeTimes =>
        field ??= [.. new[] { time_open_ready, time_open, time_close_ready, time_close }.Select(TimeManager.SetTime)];

    static DateTime Now => ServerClock.GetCurrentTime();

    /// <summary>Each state begins at its bound and ends just before the next.</summary>
    public eEVENTMODE_STATE GetState(DateTime now)
    {
        for (int i = 0; i < StateChangeTimes.Length - 1; i++)
            if (StateChangeTimes[i] <= now && now < StateChangeTimes[i + 1]) return (eEVENTMODE_STATE)i;
        return eEVENTMODE_STATE.CLOSE;
    }

    /// <summary>When the present state began, and when the next one begins. For a fair that is over, those of its first state.</summary>
    public (DateTime Start, DateTime End) GetCurTimes()
    {
        int state = (int)GetState(Now);
        if (state == (int)eEVENTMODE_STATE.CLOSE) state = 0;
        return (StateChangeTimes[state], StateChangeTimes[state + 1]);
    }

    /// <summary>The time until the next state; zero when the fair is over.</summary>
    public TimeSpan RemainTime() => GetState(Now) == eEVENTMODE_STATE.CLOSE ? TimeSpan.Zero : GetCurTimes().End - Now;

    /// <summary>Whether the fair stays so long that its remaining days aren't shown.</summary>
    public bool IsAllYear => RemainTime() > Year;

    public string RemainTimeString(eTIME_FORMAT format) => TimeManager.GetRemainTimeString(RemainTime(), format);
}

namespace Q4;

/// <summary>The weekly challenge in the dome: a way up of ten stops, another one each week.</summary>
public sealed partial class TriModeManager : Singleton<TriModeManager>
{
    const float TickInterval = 1f, RequestInterval = 10f;

    ILookup<int, TriModeInfoData> stages = Enumerable.Empty<TriModeInfoData>().ToLookup(static stage => stage.groupID);
    IReadOnlyList<TriModeEventData> events = [];
    float m_updateTime;

    /// <summary>The earliest time for the next request for a new week.</summary>
    double nextRequestTime;

    public TriModeControl triModeControl { get; private set; } = new(new TriModeControlData());

    public int CurrentCycleIndex => triModeControl.CurrentWeek;

    public int CurrentGroupId => triModeControl.CurrentSeasonGroupID;

    protected override void OnInstance() => UpdateCaller.AddUpdateCallback(Tick);

    public void ParseData()
    {
        foreach (TriModeControlData row in BinaryParser.StartLoadData<TriModeControlData>("TRI_SCHEDULE_TABLE_data").Take(1))
            triModeControl = new TriModeControl(row);
        stages = BinaryParser.StartLoadData<TriModeInfoData>("TRI_STAGE_TABLE_data").ToLookup(static stage => stage.groupID);
        events = [.. BinaryParser.StartLoadData<TriModeEventData>("EVENT_TICKER_TABLE_data").DistinctBy(static entry => entry.index)];
    }

    public MODE_STATE CheckCurrentState() => triModeControl.CheckCurrentState();

    public bool IsOpened() => CheckCurrentState() == MODE_STATE.OPENED;

    /// <summary>How long until the week opens or closes.</summary>
    public TimeSpan GetRemaintime() => triModeControl.GetRemaintime();

    /// <summary>The rule of the easier hours; null outside these hours.</summary>
    public TriModeEventData? GetEvent() => triModeControl.isEventTime() ? EasierHoursRule : null;

    /// <summary>The time until the easier hours begin; zero if this week has none left.</summary>
    public TimeSpan GetNextEventRemainTime() => EasierHoursRule is null ? TimeSpan.Zero : triModeControl.GetEventNextRemainTime();

    TriModeEventData? EasierHoursRule => events.FirstOrDefault(static entry => entry.GetSpecialRuleData() is { isEventRule: true });

    public bool IsTriModeEvent() => GetEvent() is not null;

    /// <summary>Updates the time left and the sign for the easier hours, which the campus also shows.</summary>
    void Tick()
    {
        m_updateTime += Clock.RealDelta;
        if (m_updateTime < TickInterval) return;
        m_updateTime = 0f;
        RequestNewWeekIfDue();
        TickerModel.Instance.SetEvent("Campus_Dome", IsTriModeEvent());
    }

    /// <summary>
    /// Requests the new week if the player stays in the lobby while it begins. The server's old week may last a moment longer.
    /// </summary>
    void RequestNewWeekIfDue()
    {
        if (!triModeControl.IsOver || Clock.RealTime < nextRequestTime || CSceneMgr.Instance.CurrentScene is not SceneDemo
            || !Network.IsConnectToGameServer()) return;
        nextRequestTime = Clock.RealTime + RequestInterval;
        Network.RequestAgain(eSERVER_GAME_REQ.GAME_REQ_TRI_MODE_INFO);
    }
}

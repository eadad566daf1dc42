namespace Q4;

/// <summary>Knows which of the tours' menus are open today.</summary>
public sealed class TourEntranceManager : Singleton<TourEntranceManager>
{
    List<TourSchedule> m_tourScheduleList = [];

    public IReadOnlyList<TourSchedule> TourScheduleList => m_tourScheduleList;

    public void Parse()
    {
        m_tourScheduleList = BinaryParser.StartLoadData<TourSchedule>("TOUR_LIST_TABLE_data");
        foreach (TourSchedule schedule in m_tourScheduleList) schedule.Prepare();
    }

    /// <summary>Only the first row of a menu counts.</summary>
    public TourSchedule? GetSchedule(eMENU_MODE menuMode) => m_tourScheduleList.Find(schedule => schedule.menuMode == menuMode);

    public bool IsOpenMode(eMENU_MODE menuMode)
    {
        DateTime now = ServerClock.GetCurrentTime();
        return GetSchedule(menuMode) is { } schedule && now >= schedule.openTime && now <= schedule.closeTime;
    }
}

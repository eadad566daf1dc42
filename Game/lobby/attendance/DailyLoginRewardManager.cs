namespace Q4;

/// <summary>
/// The prizes for daily logins, and how many the player has received. The server does the counting; the game only shows the boards.
/// </summary>
public sealed class DailyLoginRewardManager : Singleton<DailyLoginRewardManager>
{
    ILookup<int, CDailyLoginRewardInfo> dailyRewardFromTable = Array.Empty<CDailyLoginRewardInfo>().ToLookup(static row => row.ID);
    ILookup<int, CEventLoginRewardInfo> eventRewardFromTable = Array.Empty<CEventLoginRewardInfo>().ToLookup(static row => row.ID);

    ILookup<int, CEventLoginRewardInfo> careRewardFromTable = Array.Empty<CEventLoginRewardInfo>().ToLookup(static row => row.ID);

    /// <summary>Days received on this month's board; 0 after a change of month.</summary>
    public int LoginCount
    {
        get => GetDay(LastCheckTime) is var lastDay && (lastDay.Year, lastDay.Month) == (Today.Year, Today.Month) ? field : 0;
        private set;
    }

    public int EventLoginCount { get; private set; }

    /// <summary>When a day was last added to the event's board. The month's board continues long after the event's board is full.</summary>
    DateTime lastEventDay;

    /// <summary>Days received since the player joined or returned.</summary>
    public int CareLoginCount { get; private set; }

    DateTime LastCareCheckDate { get; set; }

    public DateTime LastCheckTime { get; private set; }

    /// <summary>Whether the lobby has already checked for a prize since the game started.</summary>
    public bool isOpened { get; set; }

    /// <summary>Called when another player is about to log in.</summary>
    public void ResetMemoryData()
    {
        isOpened = false;
        (LoginCount, EventLoginCount, CareLoginCount) = (0, 0, 0);
        LastCheckTime = LastCareCheckDate = lastEventDay = default;
    }

    /// <summary>The current day. It begins at the hour given by the table, and belongs to the month in which it began.</summary>
    public static DateTime Today => GetDay(ServerClock.GetServerCurrentTime());

    /// <summary>The day that has certainly begun on the server, too. Before that, the server gives no prize for it.</summary>
    public static DateTime ConfirmedDay => GetDay(ServerClock.SafeServerTime);

    public static DateTime GetDay(DateTime time) =>
        time == DateTime.MinValue ? time : (time - ServerClock.GetResetTimeSpan(eTIME_RESET_CONTENT.DAILY_LOGIN)).Date;

    public void Parse()
    {
        eventRewardFromTable = BinaryParser.StartLoadData<CEventLoginRewardInfo>("EVENTLOGIN_REWARD_data").ToLookup(static row => row.ID);
        careRewardFromTable = BinaryParser.StartLoadData<CEventLoginRewardInfo>("DAILYLOGIN_USER_CRITERION_REWARD_TABLE_data")
            .ToLookup(static row => row.ID);
        dailyRewardFromTable = BinaryParser.StartLoadData<CDailyLoginRewardInfo>("DAILYLOGIN_REWARD_data").ToLookup(static row => row.ID);
    }

    /// <summary>Empty for a month without a board. February only has its last prize every four years.</summary>
    public List<LoginPrize> GetMonth()
    {
        DateTime today = Today;
        IEnumerable<CDailyLoginRewardInfo> rows = dailyRewardFromTable[today.Month];
        return rows.Any(static row => row.isEventOff) ? []
            : [.. rows.Where(row => row.day <= DateTime.DaysInMonth(today.Year, today.Month)).OrderBy(static row => row.day)
                .Select(static row => new LoginPrize(row.day, row.rewardType, row.rewardID, row.count, row.background))];
    }

    /// <summary>Empty while no event runs.</summary>
    public List<LoginPrize> GetEvent() =>
        EventManager.Instance.GetCurrentEventInfo(eEVENT_TYPE.DAILY_LOGIN) is { } currentEvent
        ? CreatePrizes(eventRewardFromTable[currentEvent.ID]) : [];

    /// <summary>The board for new and returning players. Empty for all others, and when the welcome period is over.</summary>
    public List<LoginPrize> GetCare() => ServerClock.IsTimePast(Login.careEndTime) ? []
        : CreatePrizes(careRewardFromTable[(int)Login.careType].Where(static row => row.careGroupId == Login.careId));

    static List<LoginPrize> CreatePrizes(IEnumerable<CEventLoginRewardInfo> rows) =>
        [.. rows.Select(static row => new LoginPrize(row.day, row.rewardType, row.rewardID, row.count, row.background))
            .OrderBy(static prize => prize.Day)];

    /// <summary>Whether today's prize is waiting.</summary>
    public bool IsDue => GetDay(LastCheckTime) < ConfirmedDay && (LoginCount < GetMonth().Count || EventLoginCount < GetEvent().Count);

    public bool IsCareDue => GetDay(LastCareCheckDate) < ConfirmedDay && CareLoginCount < GetCare().Count;

    /// <summary>A full board stays for the rest of the day that filled it.</summary>
    public bool HasEvent => GetEvent().Count is var days && days > 0 && (EventLoginCount < days || lastEventDay == Today);

    /// <summary>The board stays visible as long as the player counts as new or returning.</summary>
    public bool HasCare => GetCare().Count > 0;

    public void SetServerInfo(int loginCount, int eventLoginCount, DateTime lastTime)
    {
        if (eventLoginCount == EventLoginCount + 1) lastEventDay = GetDay(lastTime);
        (LoginCount, EventLoginCount, LastCheckTime) = (loginCount, eventLoginCount, lastTime);
        Changes.Mark();
    }

    public void SetCareInfo(USER_CRITERION_DAILY_LOGIN_INFO info)
    {
        (CareLoginCount, LastCareCheckDate) = (info.loginCount, TimeManager.SetTime(info.lastLoginDate));
        Changes.Mark();
    }
}

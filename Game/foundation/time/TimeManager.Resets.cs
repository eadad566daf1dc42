namespace Q4;

/// <content>When daily missions, shop limits and the like begin anew.</content>
public sealed partial class TimeManager
{
    public const ushort SHOP_DAILY_RESET_TABLE_ID_NUMBER = 3;

    readonly Dictionary<eTIME_RESET_CONTENT, CTimeResetInfo> timeResetInfo = [];
    readonly Dictionary<ushort, CTimeResetInfo> timeResetInfoDic = [];

    public void Parse()
    {
        foreach (CTimeResetInfo row in BinaryParser.StartLoadData<CTimeResetInfo>("TIME_RESET_TABLE_data"))
            timeResetInfo[row.timeResetContent] = timeResetInfoDic[row.ID] = row;
    }

    public CTimeResetInfo? GetTimeResetInfoTable(eTIME_RESET_CONTENT content) => timeResetInfo.GetValueOrDefault(content);

    public CTimeResetInfo? GetTimeResetInfoTable(ushort id) => timeResetInfoDic.GetValueOrDefault(id);

    /// <summary>The next reset. What has no schedule is due since this midnight; the near-pin game without a season, since ever.</summary>
    public DateTime GetResetTime(eTIME_RESET_CONTENT content)
    {
        DateTime now = GetCurrentTime();
        if (content == eTIME_RESET_CONTENT.WEEKLY_MISSION) return NextMonday(now);
        CTimeResetInfo? info = GetTimeResetInfoTable(content);
        if (content == eTIME_RESET_CONTENT.MINIGAME)
            return info is null || NearPin.GetPeriodEnd() is not { } end ? DateTime.MinValue : end + info.Time;
        if (info is null) return now.Date;
        if (content is not (eTIME_RESET_CONTENT.GACHA_POINT or eTIME_RESET_CONTENT.COSTUME_GACHA_POINT))
            return LatestDaily(now, info.Time).AddDays(1);
        return info.eResetCycle switch
        {
            eDateTimeUnit.MONTH => NextMonthly(now, info.set, TimeSpan.Zero),
            eDateTimeUnit.WEEK => NextMonday(now),
            _ => now.AddDays(1),
        };
    }

    public DateTime GetResetStartTime(eTIME_RESET_CONTENT content) =>
        GetResetTime(content).AddDays(content == eTIME_RESET_CONTENT.WEEKLY_MISSION ? -7 : -1);

    /// <summary>The time of day of the next reset.</summary>
    public TimeSpan GetResetTimeSpan(eTIME_RESET_CONTENT content) =>
        GetResetTime(content) is var time ? new TimeSpan(time.Hour, time.Minute, 0) : default;

    /// <param name="buyTime">Where a period begins that runs from a purchase.</param>
    public DateTime GetResetTime(ushort id, DBTIMESTAMP? buyTime = null)
    {
        DateTime now = GetCurrentTime();
        if (GetTimeResetInfoTable(id) is not { } info) return now.Date;
        return info.eResetCycle switch
        {
            eDateTimeUnit.WEEK => LatestWeekly(now, info.set, info.Time).AddDays(7),
            eDateTimeUnit.MONTH => NextMonthly(now, info.set, info.Time),
            eDateTimeUnit.PERIOD when buyTime is not null => SetTime(buyTime) + info.Time,
            _ => LatestDaily(now, info.Time).AddDays(1),
        };
    }

    /// <summary>The latest reset: what was bought or done before it no longer counts.</summary>
    public DateTime GetResetStartTime(ushort id, DBTIMESTAMP? buyTime = null)
    {
        DateTime now = GetCurrentTime();
        if (GetTimeResetInfoTable(id) is not { } info) return now.Date;
        return info.eResetCycle switch
        {
            eDateTimeUnit.WEEK => LatestWeekly(now, info.set, info.Time),
            eDateTimeUnit.MONTH => LatestMonthly(now, info.set, info.Time),
            eDateTimeUnit.PERIOD when buyTime is not null => SetTime(buyTime),
            _ => LatestDaily(now, info.Time),
        };
    }

    public static DateTime GetResetStartTime(DateTime from, eDateTimeUnit unit, int addTime) => unit switch
    {
        eDateTimeUnit.MONTH => from.AddMonths(addTime),
        eDateTimeUnit.WEEK => from.AddDays(7 * addTime),
        eDateTimeUnit.DAY => from.AddDays(addTime),
        _ => from,
    };

    /// <summary>The last day on which a package pays its daily reward.</summary>
    public static DateTime GetResetTimePeriod(DBTIMESTAMP buyTime, int rewardTypeID)
    {
        DateTime bought = SetTime(buyTime);
        return CPackageShop.Instance.GetPeriodPackageReward(rewardTypeID) is { } days
            ? bought.Date.AddDays(days.Select(day => (int)day.m_dailyRewardCnt).DefaultIfEmpty(0).Max() - 1)
            : bought;
    }

    static DateTime NextMonday(DateTime now) => now.Date.AddDays(now.DayOfWeek == DayOfWeek.Sunday ? 1 : 8 - (int)now.DayOfWeek);

    static DateTime LatestDaily(DateTime now, TimeSpan time) => now.Date + time is var today && today <= now ? today : today.AddDays(-1);

    static DateTime LatestWeekly(DateTime now, int day, TimeSpan time)
    {
        DateTime latest = now.Date.AddDays(-(((int)now.DayOfWeek - day + 7) % 7)) + time;
        return latest <= now ? latest : latest.AddDays(-7);
    }

    static DateTime LatestMonthly(DateTime now, int day, TimeSpan time) =>
        DayOfMonth(now, 0, day) + time is var latest && latest <= now ? latest : DayOfMonth(now, -1, day) + time;

    static DateTime NextMonthly(DateTime now, int day, TimeSpan time) =>
        DayOfMonth(now, 0, day) + time is var next && next > now ? next : DayOfMonth(now, 1, day) + time;

    /// <summary>A month that is too short for the day ends it with its last one.</summary>
    static DateTime DayOfMonth(DateTime now, int months, int day)
    {
        DateTime first = new DateTime(now.Year, now.Month, 1).AddMonths(months);
        return first.AddDays(Math.Clamp(day, 1, DateTime.DaysInMonth(first.Year, first.Month)) - 1);
    }
}

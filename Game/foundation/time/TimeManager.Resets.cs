namespace Q4;

/// <content>When daily missions, shop limits and the like reset.</content>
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

    /// <summary>
    /// The next reset. Content without a schedule was due last midnight; the near-pin game outside a season, at the earliest possible date.
    /// </summary>
    public DateTime GetResetTime(eTIME_RESET_CONTENT content)
    {
        DateTime now = GetCurrentTime();
        DateTime nextMonday = CalendarDays.GetMonday(now).AddDays(CalendarDays.DaysPerWeek);
        if (content == eTIME_RESET_CONTENT.WEEKLY_MISSION) return nextMonday;
        CTimeResetInfo? info = GetTimeResetInfoTable(content);
        if (content == eTIME_RESET_CONTENT.MINIGAME)
            return info is null || NearPin.GetPeriodEnd() is not { } end ? DateTime.MinValue : end + info.Time;
        if (info is null) return now.Date;
        if (content is not (eTIME_RESET_CONTENT.GACHA_POINT or eTIME_RESET_CONTENT.COSTUME_GACHA_POINT))
            return (info.Schedule with { Cycle = eDateTimeUnit.DAY }).Next(now);
        return info.eResetCycle switch
        {
            eDateTimeUnit.MONTH => (info.Schedule with { Time = TimeSpan.Zero }).Next(now),
            eDateTimeUnit.WEEK => nextMonday,
            _ => now.AddDays(1),
        };
    }

    public DateTime GetResetStartTime(eTIME_RESET_CONTENT content) =>
        GetResetTime(content).AddDays(content == eTIME_RESET_CONTENT.WEEKLY_MISSION ? -7 : -1);

    /// <summary>The time of day of the next reset.</summary>
    public TimeSpan GetResetTimeSpan(eTIME_RESET_CONTENT content) =>
        GetResetTime(content) is var time ? new TimeSpan(time.Hour, time.Minute, 0) : default;

    /// <param name="buyTime">The start of a period that begins with a purchase.</param>
    public DateTime GetResetTime(ushort id, DBTIMESTAMP? buyTime = null)
    {
        DateTime now = GetCurrentTime();
        if (GetTimeResetInfoTable(id) is not { } info) return now.Date;
        return info.eResetCycle == eDateTimeUnit.PERIOD && buyTime is not null ? SetTime(buyTime) + info.Time : info.Schedule.Next(now);
    }

    /// <summary>The latest reset; earlier purchases and actions no longer count.</summary>
    public DateTime GetResetStartTime(ushort id, DBTIMESTAMP? buyTime = null)
    {
        DateTime now = GetCurrentTime();
        if (GetTimeResetInfoTable(id) is not { } info) return now.Date;
        return info.eResetCycle == eDateTimeUnit.PERIOD && buyTime is not null ? SetTime(buyTime) : info.Schedule.Latest(now);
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
        DateTime purchaseTime = SetTime(buyTime);
        return CPackageShop.Instance.GetPeriodPackageReward(rewardTypeID) is { } days
            ? purchaseTime.Date.AddDays(days.Select(day => (int)day.m_dailyRewardCnt).DefaultIfEmpty(0).Max() - 1)
            : purchaseTime;
    }
}

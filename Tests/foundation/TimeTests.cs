using System.Globalization;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TimeTests : WorldTest
{
    readonly DeviceTime device = new("2024-03-06 09:30");

    public override void Dispose()
    {
        device.Dispose();
        base.Dispose();
    }

    static DateTime ParseTime(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);

    [Fact]
    public void The_server_clock_goes_on_with_the_device()
    {
        TimeManager time = TimeManager.Instance;
        time.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(ParseTime("2024-03-06 12:00")));
        device.Now += TimeSpan.FromMinutes(10);
        // summer time has just begun
        device.TimeZone = TimeZoneInfo.CreateCustomTimeZone("summer", TimeSpan.FromHours(1), "summer", "summer");
        Assert.Equal(ParseTime("2024-03-06 12:10"), time.GetCurrentTime());
        Assert.True(time.IsTimePast(TimeManager.GetServerDBTimeStamp(ParseTime("2024-03-06 12:10"))));

        time.SetStartTimeAsLogin(new DBTIMESTAMP { year = 2023, month = 2, day = 29 });
        Assert.Equal(ParseTime("2024-03-06 12:10"), time.GetCurrentTime());
    }

    /// <summary>A player who is elsewhere at midnight must get new gifts to give, too.</summary>
    [Fact]
    public void A_repeated_time_message_ends_no_day_unnoticed()
    {
        FriendManager friends = FriendManager.Instance;
        (friends.LoginTimeCheck, friends.FriendMax, friends.SendedGift) = (ParseTime("2024-03-05 23:00"), 30, 30);
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(ParseTime("2024-03-06 12:00")));
        friends.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 7 });
        friends.RefreshGiftBadge();
        Assert.Equal((true, 0), (friends.IsFriendNotification, (int)friends.SendedGift));
    }

    const string ResetTable = "ID:ushort,CONTENT:eTIME_RESET_CONTENT,RESET_TIME:text,CYCLE:eDateTimeUnit,SET:int\n"
        + "1,DAILY_MISSION,5:00,DAY,0\n2,SHOP,10:00,WEEK,3\n3,HOLE_IN_ONE,5:00,MONTH,31\n4,GACHA_POINT,0:00,MONTH,1\n";

    [Theory]
    [InlineData(1, "2024-03-06 04:59", "2024-03-05 05:00", "2024-03-06 05:00")]
    [InlineData(1, "2024-03-06 05:00", "2024-03-06 05:00", "2024-03-07 05:00")]
    [InlineData(2, "2024-03-06 09:00", "2024-02-28 10:00", "2024-03-06 10:00")]
    [InlineData(2, "2024-03-06 10:00", "2024-03-06 10:00", "2024-03-13 10:00")]
    [InlineData(2, "2024-03-04 10:00", "2024-02-28 10:00", "2024-03-06 10:00")]
    [InlineData(3, "2024-03-06 10:00", "2024-02-29 05:00", "2024-03-31 05:00")]
    [InlineData(3, "2024-03-31 05:00", "2024-03-31 05:00", "2024-04-30 05:00")]
    [InlineData(9, "2024-03-06 10:00", "2024-03-06 00:00", "2024-03-06 00:00")]
    public void A_period_runs_from_the_latest_reset_to_the_next(ushort id, string now, string start, string end)
    {
        using var content = new PackedContent(("tables/TIME_RESET_TABLE.csv", ResetTable));
        TimeManager.Instance.Parse();
        device.Set(now);
        Assert.Equal((ParseTime(start), ParseTime(end)),
            (TimeManager.Instance.GetResetStartTime(id), TimeManager.Instance.GetResetTime(id)));
    }

    [Theory]
    [InlineData(eTIME_RESET_CONTENT.WEEKLY_MISSION, "2024-03-10 23:00:00.5", "2024-03-11")]
    [InlineData(eTIME_RESET_CONTENT.WEEKLY_MISSION, "2024-03-11 00:30", "2024-03-18")]
    [InlineData(eTIME_RESET_CONTENT.GACHA_POINT, "2024-03-01", "2024-04-01")]
    [InlineData(eTIME_RESET_CONTENT.DAILY_MISSION, "2024-03-31 05:00", "2024-04-01 05:00")]
    public void Features_have_their_own_resets(eTIME_RESET_CONTENT content, string now, string reset)
    {
        using var packed = new PackedContent(("tables/TIME_RESET_TABLE.csv", ResetTable));
        TimeManager.Instance.Parse();
        device.Set(now);
        Assert.Equal(ParseTime(reset), TimeManager.Instance.GetResetTime(content));
    }

    [Theory]
    [InlineData("2024-03-12 17:00", "2024-03-10 12:00", true)]
    [InlineData("2024-03-13 18:00", "2024-03-10 12:00", false)]
    [InlineData("2024-03-14 12:00", "2024-09-10 12:00", false)]
    [InlineData("2024-12-01 12:00", "0001-01-01", false)]
    public void Monthly_windows_open_in_their_months(string now, string start, bool isOpen)
    {
        (int[] months, DateTime from, DateTime to) = ([3, 9], ParseTime("12:00"), ParseTime("18:00"));
        Assert.Equal(ParseTime(start), TimeManager.GetStartTimebyAutoOpenMonth(ParseTime(now), 10, months, from, 3, to));
        Assert.Equal(isOpen, TimeManager.IsOpenTimebyAutoOpen(ParseTime(now), eDateTimeUnit.MONTH, 10, 0, months, from, 3, to));
    }

    [Theory]
    [InlineData("2024-03-31 20:00", "2024-03-30 12:00")]
    [InlineData("2024-04-01 17:00", "2024-03-30 12:00")]
    [InlineData("2024-04-03 12:00", "2024-04-30 12:00")]
    [InlineData("2025-01-01 12:00", "2024-12-30 12:00", 6, 12)]
    [InlineData("2025-01-03 12:00", "2025-06-30 12:00", 6, 12)]
    public void A_window_is_the_open_one_or_the_next(string now, string start, params int[] months) =>
        Assert.Equal(ParseTime(start),
            TimeManager.GetStartTimebyAutoOpenMonth(ParseTime(now), 30, months, ParseTime("12:00"), 3, ParseTime("18:00")));

    [Theory]
    [InlineData("2024-03-05 12:00", "2024-03-08 10:00")] // the second Friday
    [InlineData("2024-03-09 12:00", "2024-03-08 10:00")]
    [InlineData("2024-03-12 12:00", "2024-03-22 10:00")] // the fourth
    [InlineData("2024-03-30 12:00", "0001-01-01")]
    public void Weekly_windows_open_on_their_weekdays(string now, string start) =>
        Assert.Equal(ParseTime(start),
            TimeManager.GetStartTimebyAutoOpenWeek(ParseTime(now), 5, [2, 4], ParseTime("10:00"), 2, ParseTime("20:00")));

    [Fact]
    public void A_window_of_last_months_final_week_is_still_open() =>
        Assert.Equal(ParseTime("2024-03-29"),
            CUtil.FindWeekdayByListNormal(ParseTime("2024-04-01 12:00"), DayOfWeek.Friday, 5, 7, ParseTime("20:00")));

    [Theory]
    [InlineData(eTIME_FORMAT.MODE_COMMON, "1.03:00:00", "1 d 3 h")]
    [InlineData(eTIME_FORMAT.MODE_COMMON, "00:00:59", "59 s")]
    [InlineData(eTIME_FORMAT.MODE_COMMON, "-00:00:05", "0 s")]
    [InlineData(eTIME_FORMAT.PACKAGE_BUY_REMAIN, "00:00:40", "0 min 40 s")]
    [InlineData(eTIME_FORMAT.TYPE_COLON, "1.02:03:04", "2:03:04")]
    [InlineData(eTIME_FORMAT.TYPE_COLON, "00:03:04", "03:04")]
    [InlineData(eTIME_FORMAT.TIME_EVENT, "4.04:03:04", "100:03:04")]
    [InlineData(eTIME_FORMAT.BUY_REMAIN_SHORT, "1.00:00:00", "2")]
    [InlineData(eTIME_FORMAT.BUY_REMAIN_SHORT, "00:59:00", "1")]
    public void Remaining_time_is_shown_in_words(eTIME_FORMAT format, string span, string text)
    {
        using var content = new PackedContent(("texts/10_MATCH.csv", "KEY,ENG\nMATCHMODE_TEXT_020,{0} d {1} h\nMATCHMODE_TEXT_023,{0} s\n"
            + "CONDITION_PACKAGE_006,{0} min {1} s\nPERIOD_TIME_1,{0}\n"));
        CTextData.Instance.Parse();
        Assert.Equal(text, TimeManager.GetRemainTimeString(TimeSpan.Parse(span, CultureInfo.InvariantCulture), format));
    }

    [Theory]
    [InlineData("1.00:00:00", "24 h 0 min")]
    [InlineData("00:59:59", "59 min 59 s")]
    public void A_tour_shows_its_last_day_in_hours(string span, string text)
    {
        using var content = new PackedContent(("texts/9_TOUR.csv",
            "KEY,ENG\nCOMPETITIONMODE_TIMELIMIT_01,{0} h {1} min\nCOMPETITIONMODE_TIMELIMIT_02,{0} min {1} s\n"));
        CTextData.Instance.Parse();
        Assert.Equal(text, TimeManager.GetRemainTimeStringForCompetitionCount(TimeSpan.Parse(span, CultureInfo.InvariantCulture)));
    }
}

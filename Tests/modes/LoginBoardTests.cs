using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

public sealed class LoginBoardTests : WorldTest
{
    [Fact]
    public void Playing_into_a_new_month_offers_its_first_prize()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        DailyLoginRewardManager days = DailyLoginRewardManager.Instance;
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 1, 31, 20, 0, 0).DBTIMESTAMP());
        days.SetServerInfo(31, 0, new DateTime(2026, 1, 31, 9, 0, 0));
        Assert.Equal((31, false), (days.LoginCount, days.IsDue));
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 2, 1, 0, 0, 0).DBTIMESTAMP());
        Assert.Equal((0, false), (days.LoginCount, days.IsDue)); // the server's month may begin a moment later
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 2, 1, 0, 1, 0).DBTIMESTAMP());
        Assert.Equal((0, true), (days.LoginCount, days.IsDue));
    }

    [Theory]
    [InlineData(2027, 28)]
    [InlineData(2028, 29)]
    public void February_shows_no_prize_for_missing_days(int year, int prizes)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(year, 2, 1, 12, 0, 0).DBTIMESTAMP());
        Assert.Equal(prizes, DailyLoginRewardManager.Instance.GetMonth().Count);
    }

    [Fact]
    public void A_completed_week_disappears_after_its_last_day_and_does_not_return_with_the_monthly_prizes()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        DailyLoginRewardManager days = DailyLoginRewardManager.Instance;
        Assert.Equal((true, true), (Has(day: 6, had: 6), Has(day: 7, had: 7)));
        Assert.Equal((false, false), (Has(day: 8, had: 7), Has(day: 9, had: 7)));

        bool Has(int day, int had)
        {
            DateTime now = new(2026, 3, day, 9, 0, 0);
            TimeManager.Instance.SetStartTimeAsLogin(now.DBTIMESTAMP());
            days.SetServerInfo(day, had, now);
            return days.HasEvent;
        }
    }

    [Theory]
    [InlineData(6, 5, true)]
    [InlineData(7, 5, true)]
    [InlineData(6, -1, false)]
    public void A_welcome_stays_until_its_time_is_over(int had, int daysLeft, bool stays)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        DateTime now = new(2026, 3, 10, 9, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(now.DBTIMESTAMP());
        LoginData player = LoginData.Instance!;
        (player.careType, player.careEndTime) = (eUSER_CRITERION_TYPE.RETURN, now.AddDays(daysLeft).DBTIMESTAMP());
        DailyLoginRewardManager.Instance.SetCareInfo(
            new USER_CRITERION_DAILY_LOGIN_INFO { loginCount = (byte)had, lastLoginDate = now.AddDays(-1).DBTIMESTAMP() });
        Assert.Equal(stays, DailyLoginRewardManager.Instance.HasCare);
        DailyLoginRewardManager.Instance.ResetMemoryData();
    }

    [Fact]
    public void An_ended_welcome_is_not_announced()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        DateTime end = new(2026, 3, 15);
        LoginData player = LoginData.Instance!;
        (player.careType, player.careEndTime) = (eUSER_CRITERION_TYPE.RETURN, end.DBTIMESTAMP());
        TimeManager.Instance.SetStartTimeAsLogin(end.AddHours(-1).DBTIMESTAMP());
        Assert.True(DailyLoginRewardManager.Instance.IsCareDue);
        TimeManager.Instance.SetStartTimeAsLogin(end.AddSeconds(1).DBTIMESTAMP());
        Assert.False(DailyLoginRewardManager.Instance.IsCareDue);
    }

    /// <summary>Continuing after a missed day costs gems, so there is nothing to remind the player of.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Login_streaks_notify_only_players_with_a_waiting_prize(int passed, bool calls)
    {
        DateTime last = new(2026, 3, 4, 20, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(last.AddDays(passed).DBTIMESTAMP());
        ContinueLoginEventManager days = ContinueLoginEventManager.Instance;
        days.SetContinueLoginEventInfoFromServer(
            new CONTINUE_LOGIN_USER_INFO { userState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS, nowCharType = eCHAR_TYPE.D02 },
            [new CONTINUE_LOGIN_CHAR_INFO { charType = eCHAR_TYPE.D02, charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS,
                bestLoginCount = 3 }], last);
        Assert.Equal(calls, days.HasNews);
    }
}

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
        DailyLoginRewardManager loginRewards = DailyLoginRewardManager.Instance;
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 1, 31, 20, 0, 0).DBTIMESTAMP());
        loginRewards.SetServerInfo(31, 0, new DateTime(2026, 1, 31, 9, 0, 0));
        Assert.Equal((31, false), (loginRewards.LoginCount, loginRewards.IsDue));
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 2, 1, 0, 0, 0).DBTIMESTAMP());
        Assert.Equal((0, false), (loginRewards.LoginCount, loginRewards.IsDue)); // the server's month may begin a moment later
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 2, 1, 0, 1, 0).DBTIMESTAMP());
        Assert.Equal((0, true), (loginRewards.LoginCount, loginRewards.IsDue));
    }

    [Theory]
    [InlineData(2027, 28)]
    [InlineData(2028, 29)]
    public void February_shows_no_prize_for_missing_days(int year, int prizeCount)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(year, 2, 1, 12, 0, 0).DBTIMESTAMP());
        Assert.Equal(prizeCount, DailyLoginRewardManager.Instance.GetMonth().Count);
    }

    [Fact]
    public void A_completed_week_disappears_after_its_last_day_and_does_not_return_with_the_monthly_prizes()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        DailyLoginRewardManager loginRewards = DailyLoginRewardManager.Instance;
        Assert.Equal((true, true), (HasEventOn(day: 6, daysClaimed: 6), HasEventOn(day: 7, daysClaimed: 7)));
        Assert.Equal((false, false), (HasEventOn(day: 8, daysClaimed: 7), HasEventOn(day: 9, daysClaimed: 7)));

        bool HasEventOn(int day, int daysClaimed)
        {
            DateTime now = new(2026, 3, day, 9, 0, 0);
            TimeManager.Instance.SetStartTimeAsLogin(now.DBTIMESTAMP());
            loginRewards.SetServerInfo(day, daysClaimed, now);
            return loginRewards.HasEvent;
        }
    }

    [Theory]
    [InlineData(6, 5, true)]
    [InlineData(7, 5, true)]
    [InlineData(6, -1, false)]
    public void A_welcome_stays_until_its_time_is_over(int daysClaimed, int daysLeft, bool isShown)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        DateTime now = new(2026, 3, 10, 9, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(now.DBTIMESTAMP());
        LoginData player = LoginData.Instance!;
        (player.careType, player.careId, player.careEndTime) = (eUSER_CRITERION_TYPE.RETURN, 1, now.AddDays(daysLeft).DBTIMESTAMP());
        DailyLoginRewardManager.Instance.SetCareInfo(
            new USER_CRITERION_DAILY_LOGIN_INFO { loginCount = (byte)daysClaimed, lastLoginDate = now.AddDays(-1).DBTIMESTAMP() });
        Assert.Equal(isShown, DailyLoginRewardManager.Instance.HasCare);
        DailyLoginRewardManager.Instance.ResetMemoryData();
    }

    [Fact]
    public void An_ended_welcome_is_not_announced()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        DateTime end = new(2026, 3, 15);
        LoginData player = LoginData.Instance!;
        (player.careType, player.careId, player.careEndTime) = (eUSER_CRITERION_TYPE.RETURN, 1, end.DBTIMESTAMP());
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
    public void Login_streaks_notify_only_players_with_a_waiting_prize(int daysSince, bool hasNews)
    {
        DateTime lastLogin = new(2026, 3, 4, 20, 0, 0);
        TimeManager.Instance.SetStartTimeAsLogin(lastLogin.AddDays(daysSince).DBTIMESTAMP());
        ContinueLoginEventManager loginStreaks = ContinueLoginEventManager.Instance;
        loginStreaks.SetContinueLoginEventInfoFromServer(
            new CONTINUE_LOGIN_USER_INFO { userState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS, nowCharType = eCHAR_TYPE.D02 },
            [new CONTINUE_LOGIN_CHAR_INFO { charType = eCHAR_TYPE.D02, charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS,
                bestLoginCount = 3 }], lastLogin);
        Assert.Equal(hasNews, loginStreaks.HasNews);
    }
}

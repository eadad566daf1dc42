using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

public sealed class LoginBoardTests : WorldTest
{
    [Fact]
    public void Who_plays_on_into_a_new_month_has_its_first_prize_to_take()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        DailyLoginRewardManager days = DailyLoginRewardManager.Instance;
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 1, 31, 20, 0, 0).DBTIMESTAMP());
        days.SetServerInfo(31, 0, new DateTime(2026, 1, 31, 9, 0, 0));
        Assert.Equal((31, false), (days.LoginCount, days.IsDue));
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 2, 1, 0, 1, 0).DBTIMESTAMP());
        Assert.Equal((0, true), (days.LoginCount, days.IsDue));
    }
}

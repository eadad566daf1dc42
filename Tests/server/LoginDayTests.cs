using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>What brings players back: each day is paid once, whatever the clocks do.</summary>
public sealed class LoginDayTests : TeamTest
{
    private protected override ServerOptions Options => new(AllowsCheats: true);

    async Task<(eNETWORK_ERROR_MSG, int Days, int Event)> ClaimLoginDay(int days = 1)
    {
        Clock.Now += TimeSpan.FromDays(days);
        var answer =
            await Player.Ask<sGAME_ANS_DAILY_LOGIN_COMPLETE>(new sGAME_REQ_DAILY_LOGIN_COMPLETE
            {
                dailyLoginCount = 30,
                dailyLoginEventCount = 7
            });
        return ((eNETWORK_ERROR_MSG)answer.err, answer.dailyLoginCount, answer.dailyLoginEventCount);
    }

    async Task<int> CountMails() => (await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo.Count;

    [Fact]
    public async Task A_day_on_the_boards_pays_once()
    {
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 1, 1), await ClaimLoginDay(0));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (await ClaimLoginDay(0)).Item1);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (await ClaimLoginDay(-1)).Item1);
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 2, 2), await ClaimLoginDay(2));
        Assert.Equal(4, await CountMails());
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 1, 3), await ClaimLoginDay(31)); // June has a board of its own
    }

    [Fact]
    public async Task A_clock_that_was_ahead_for_a_while_neither_takes_nor_adds_a_day()
    {
        await ClaimLoginDay(0);
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 2, 2), await ClaimLoginDay(2));
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 3, 3), await ClaimLoginDay(-1));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (await ClaimLoginDay(0)).Item1);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (await ClaimLoginDay()).Item1);
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 4, 4), await ClaimLoginDay());
    }

    [Theory]
    [InlineData(2, 3)]
    [InlineData(7, 1)]
    public async Task The_new_years_event_continues_an_unfinished_week(int claimedDays, int expectedDay)
    {
        Clock.Now = new DateTime(2027, 1, 1, 12, 0, 0).AddDays(-claimedDays);
        for (int day = 0; day < claimedDays; day++) await ClaimLoginDay(day == 0 ? 0 : 1);
        Assert.Equal(expectedDay, (await ClaimLoginDay()).Event);
    }

    async Task<eNETWORK_ERROR_MSG> ClaimGolferDay(int day) => (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_CONTINUE_LOGIN_COMPLETE>(
        new sGAME_REQ_CONTINUE_LOGIN_COMPLETE { charType = eCHAR_TYPE.D03, loginCount = (byte)day })).err;

    async Task<eNETWORK_ERROR_MSG> ChooseGolfer(eCHAR_TYPE golfer) =>
        (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_CONTINUE_LOGIN_CHANGE>(new sGAME_REQ_CONTINUE_LOGIN_CHANGE
        {
            charType = golfer
        })).err;

    async Task<eNETWORK_ERROR_MSG> ContinueStreak() =>
        (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_CONTINUE_LOGIN_SPLICE>(new sGAME_REQ_CONTINUE_LOGIN_SPLICE())).err;

    [Fact]
    public async Task Days_with_a_golfer_must_be_consecutive_or_cost_gems()
    {
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_INVALID_DECK_CHAR_TYPE, await ChooseGolfer(eCHAR_TYPE.D06));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ChooseGolfer(eCHAR_TYPE.D03));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE, await ChooseGolfer(eCHAR_TYPE.D01));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimGolferDay(1));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, await ClaimGolferDay(2));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE, await ContinueStreak());
        Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimGolferDay(2));
        Clock.Now += TimeSpan.FromDays(2);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_MATCH_LOGIN_COUNT, await ClaimGolferDay(3));
        int gems = (await Player.Login()).cashMoney;
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ContinueStreak());
        Assert.Equal(gems - 100, (await Player.Login()).cashMoney);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimGolferDay(3));
        Assert.Equal(3, await CountMails());
    }

    [Fact]
    public async Task The_last_day_with_a_golfer_makes_room_for_the_next()
    {
        const int LastDay = 21;
        await ChooseGolfer(eCHAR_TYPE.D03);
        await Player.Ask<sGAME_ANS_CHEAT_CONTINUE_LOGIN>(new sGAME_REQ_CHEAT_CONTINUE_LOGIN
        {
            goBackLoginDay = 1,
            progressNowCharLoginCount = LastDay - 1
        });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimGolferDay(LastDay));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE, await ChooseGolfer(eCHAR_TYPE.D03));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ChooseGolfer(eCHAR_TYPE.D01));
    }

    [Fact]
    public async Task New_and_returning_players_are_welcomed_for_a_while()
    {
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimWelcome());
        Clock.Now += TimeSpan.FromDays(15);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_CRITERION_PERIOD_PASSED, await ClaimWelcome());
        Clock.Now += TimeSpan.FromDays(40);
        await Player.Login();
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimWelcome());
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, await ClaimWelcome());
        Assert.Equal(1,
            (await Player.Ask<sGAME_ANS_USER_CRITERION_INFO>(new sGAME_REQ_USER_CRITERION_INFO())).userCriterionDailyLoginInfo.loginCount);
        Clock.Now += TimeSpan.FromDays(15);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_CRITERION_PERIOD_PASSED, await ClaimWelcome());
        Assert.Equal(2, await CountMails());
        await Player.Ask<sGAME_ANS_CHEAT_USER_CRITERION_TYPE>(new sGAME_REQ_CHEAT_USER_CRITERION_TYPE
        {
            criterionType = eUSER_CRITERION_TYPE.RETURN
        });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ClaimWelcome());
    }

    async Task<eNETWORK_ERROR_MSG> ClaimWelcome() =>
        (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_USER_CRITERION_LOGIN>(new sGAME_REQ_USER_CRITERION_LOGIN())).err;
}

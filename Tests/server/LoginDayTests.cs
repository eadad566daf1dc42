using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>What brings players back: each day is paid once, whatever the clocks do.</summary>
public sealed class LoginDayTests : TeamTest
{
    private protected override ServerOptions Options => new(AnswersCheats: true);

    async Task<(eNETWORK_ERROR_MSG, int Days, int Event)> Come(int days = 1)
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

    async Task<int> Letters() => (await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo.Count;

    [Fact]
    public async Task A_day_on_the_boards_pays_once()
    {
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 1, 1), await Come(0));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (await Come(0)).Item1);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (await Come(-1)).Item1);
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 2, 2), await Come(2));
        Assert.Equal(4, await Letters());
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 1, 3), await Come(31)); // June has a board of its own
    }

    [Fact]
    public async Task A_clock_that_was_ahead_for_a_while_neither_takes_nor_adds_a_day()
    {
        await Come(0);
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 2, 2), await Come(2));
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 3, 3), await Come(-1));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (await Come(0)).Item1);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (await Come()).Item1);
        Assert.Equal((eNETWORK_ERROR_MSG.NERR_NONE, 4, 4), await Come());
    }

    [Theory]
    [InlineData(2, 3)]
    [InlineData(7, 1)]
    public async Task The_new_years_event_continues_an_unfinished_week(int had, int next)
    {
        Clock.Now = new DateTime(2027, 1, 1, 12, 0, 0).AddDays(-had);
        for (int day = 0; day < had; day++) await Come(day == 0 ? 0 : 1);
        Assert.Equal(next, (await Come()).Event);
    }

    async Task<eNETWORK_ERROR_MSG> Take(int day) => (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_CONTINUE_LOGIN_COMPLETE>(
        new sGAME_REQ_CONTINUE_LOGIN_COMPLETE { charType = eCHAR_TYPE.D03, loginCount = (byte)day })).err;

    async Task<eNETWORK_ERROR_MSG> Choose(eCHAR_TYPE golfer) =>
        (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_CONTINUE_LOGIN_CHANGE>(new sGAME_REQ_CONTINUE_LOGIN_CHANGE
        {
            charType = golfer
        })).err;

    async Task<eNETWORK_ERROR_MSG> GoOn() =>
        (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_CONTINUE_LOGIN_SPLICE>(new sGAME_REQ_CONTINUE_LOGIN_SPLICE())).err;

    [Fact]
    public async Task Days_with_a_golfer_must_be_consecutive_or_cost_gems()
    {
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_INVALID_DECK_CHAR_TYPE, await Choose(eCHAR_TYPE.D06));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await Choose(eCHAR_TYPE.D03));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE, await Choose(eCHAR_TYPE.D01));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await Take(1));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, await Take(2));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE, await GoOn());
        Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await Take(2));
        Clock.Now += TimeSpan.FromDays(2);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_MATCH_LOGIN_COUNT, await Take(3));
        int gems = (await Player.Login()).cashMoney;
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await GoOn());
        Assert.Equal(gems - 100, (await Player.Login()).cashMoney);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await Take(3));
        Assert.Equal(3, await Letters());
    }

    [Fact]
    public async Task The_last_day_with_a_golfer_makes_room_for_the_next()
    {
        const int Last = 21;
        await Choose(eCHAR_TYPE.D03);
        await Player.Ask<sGAME_ANS_CHEAT_CONTINUE_LOGIN>(new sGAME_REQ_CHEAT_CONTINUE_LOGIN
        {
            goBackLoginDay = 1,
            progressNowCharLoginCount = Last - 1
        });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await Take(Last));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_CHAR_STATE, await Choose(eCHAR_TYPE.D03));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await Choose(eCHAR_TYPE.D01));
    }

    [Fact]
    public async Task New_and_returning_players_are_welcomed_for_a_while()
    {
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ComeBack());
        Clock.Now += TimeSpan.FromDays(15);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_CRITERION_PERIOD_PASSED, await ComeBack());
        Clock.Now += TimeSpan.FromDays(40);
        await Player.Login();
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ComeBack());
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, await ComeBack());
        Assert.Equal(1,
            (await Player.Ask<sGAME_ANS_USER_CRITERION_INFO>(new sGAME_REQ_USER_CRITERION_INFO())).userCriterionDailyLoginInfo.loginCount);
        Clock.Now += TimeSpan.FromDays(15);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_CRITERION_PERIOD_PASSED, await ComeBack());
        Assert.Equal(2, await Letters());
        await Player.Ask<sGAME_ANS_CHEAT_USER_CRITERION_TYPE>(new sGAME_REQ_CHEAT_USER_CRITERION_TYPE
        {
            criterionType = eUSER_CRITERION_TYPE.RETURN
        });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NONE, await ComeBack());
    }

    async Task<eNETWORK_ERROR_MSG> ComeBack() =>
        (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_USER_CRITERION_LOGIN>(new sGAME_REQ_USER_CRITERION_LOGIN())).err;
}

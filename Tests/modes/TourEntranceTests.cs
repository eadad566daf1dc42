using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TourEntranceTests : WorldTest
{
    [Theory]
    [InlineData("2026-04-30 23:59:00", false)]
    [InlineData("2026-05-01 00:00:00", true)]
    [InlineData("2026-05-07 23:59:00", true)]
    [InlineData("2026-05-08 00:00:01", false)]
    public void A_menu_is_open_from_its_first_day_through_its_last(string now, bool isOpen)
    {
        using var content = new PackedContent(("tables/TOUR_LIST_TABLE.csv", """
            PLAY_MODE:eMENU_MODE,OPEN_DATE:text,CLOSE_DATE:text
            TOUR_OPEN_INVITATIONAL,2026-05-01,2026-05-07
            TOUR_OPEN_INVITATIONAL,2020-01-01,2099-01-01
            DEFAULT,,
            """));
        Assert.Empty(content.Errors);
        TourEntranceManager.Instance.Parse();
        TimeManager.Instance.SetStartTimeAsLogin(DateTime.Parse(now, System.Globalization.CultureInfo.InvariantCulture).DBTIMESTAMP());
        Assert.Equal(isOpen, TourEntranceManager.Instance.IsOpenMode(eMENU_MODE.TOUR_OPEN_INVITATIONAL));
        Assert.False(TourEntranceManager.Instance.IsOpenMode(eMENU_MODE.DEFAULT));
        Assert.False(TourEntranceManager.Instance.IsOpenMode(eMENU_MODE.TOUR_ENTRANCE));
    }

    [Theory]
    [InlineData(214, 247_000, 95)]
    [InlineData(2, 16_000, 45)]
    [InlineData(0, 0, 0)]
    public void The_pot_shows_what_is_really_paid(int playerCount, long gold, long gems)
    {
        using var content = new PackedContent(("tables/TOUR_OPEN_INVITATIONAL_REWARD_TABLE.csv", """
            GROUP:byte,RANK_MIN:uint,RANK_MAX:uint,RANK_PERCENT:bool,RANKING_REWARD_TYPE_1:eITEM_TYPE,RANKING_REWARD_COUNT_1:uint,RANKING_REWARD_TYPE_2:eITEM_TYPE,RANKING_REWARD_COUNT_2:uint
            1,1,1,0,GOLD,10000,CASH,30
            1,2,3,0,GOLD,6000,CASH,15
            1,4,10,0,GOLD,3000,CASH,5
            1,11,999999,0,GOLD,1000,CASH,0
            1,1,50,1,GOLD,500,CASH,1
            2,1,1,0,GOLD,20000,CASH,60
            """));
        OpenInvitationalManager.Instance.Parse();
        var answer = new sGAME_ANS_OPENINVITATIONAL_CHECK_COUNT { totalPlayerCount = playerCount };
        answer.info.groupId = 1;
        OpenInvitationalManager.Instance.OnGameAnsOpenInvitationalCheckCount(answer);
        Assert.Equal((gold, gems),
            (OpenInvitationalManager.Instance.GetPrizePool(eITEM_TYPE.GOLD),
                OpenInvitationalManager.Instance.GetPrizePool(eITEM_TYPE.CASH)));
    }

    [Theory]
    [InlineData(eTOUR_GRADE.PRO, 2, true)]
    [InlineData(eTOUR_GRADE.PRO, 3, false)]
    [InlineData(eTOUR_GRADE.SEMI_PRO, 1, false)]
    [InlineData(eTOUR_GRADE.WORLDCLASS, 3, true)]
    public void Players_are_invited_from_a_certain_tier(eTOUR_GRADE grade, byte tier, bool isInvited) =>
        Assert.Equal(isInvited, new OpenInvitationalRule { minGrade = eTOUR_GRADE.PRO, minTier = 2 }.IsReached(grade, tier));
}

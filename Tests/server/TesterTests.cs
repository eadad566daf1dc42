using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>What testers change for more than themselves.</summary>
public sealed class TesterTests : ServerTest
{
    TestClient larks = null!, wrens = null!;

    private protected override ServerExtras Extras => new(AnswersCheats: true);

    private protected override async Task Open() => (larks, wrens) = (await Come(1, "Larks"), await Come(2, "Wrens"));

    [Fact]
    public async Task The_servers_clock_is_set_for_everybody_and_goes_on_from_there()
    {
        var eve = new sGAME_REQ_CHEAT_TIME_ADJUST { wYear = 2030, wMonth = 12, wDay = 24, wHour = 18 };
        Assert.Equal(2030, (await larks.Ask<sGAME_ANS_CHEAT_TIME_ADJUST>(eve)).changeTime.year);
        Assert.Equal(24, (await wrens.Hear<sGAME_NOT_CHEAT_TIME_ADJUST>()).changeTime.day);
        Clock.Now += TimeSpan.FromHours(8);
        Assert.Equal(25, (await wrens.Ask<sGAME_ANS_SERVER_TIME>(new sGAME_REQ_SERVER_TIME())).serverTime.day);
        eve.wMonth = 13;
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_INVALID_DATA, (await larks.Ask<sGAME_ANS_CHEAT_TIME_ADJUST>(eve)).err);
    }

    [Fact]
    public async Task A_clan_comes_to_the_score_that_a_member_wants()
    {
        var info = new CLUB_MAIN_INFO { outsideMark = 11001, insideMark = 12001, joinOption = 1 };
        info.clubName.Put("Kettles");
        long clan = (await larks.Ask<sGAME_ANS_CLUB_CREATE>(new sGAME_REQ_CLUB_CREATE { clubMainInfo = info })).clubUniqueID;
        await wrens.Ask<sGAME_ANS_CHEAT_LADDER_POINT>(new sGAME_REQ_CHEAT_LADDER_POINT { ladderPoint = 300 });
        await wrens.Ask<sGAME_ANS_CLUB_MEMBER_JOIN>(new sGAME_REQ_CLUB_MEMBER_JOIN { clubUniqueID = clan });
        Assert.Equal(0, (await larks.Ask<sGAME_ANS_CHEAT_CLUB_RANK>(new sGAME_REQ_CHEAT_CLUB_RANK { clubScore = 1000 })).err);
        var members = await wrens.Ask<sGAME_ANS_CLUB_MEMBER_LOAD>(new sGAME_REQ_CLUB_MEMBER_LOAD { clubUniqueId = clan });
        Assert.Equal([300, 700], members.clubMembers.Select(static member => member.score).Order());
    }
}

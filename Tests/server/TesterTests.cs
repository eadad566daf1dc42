using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Changes by testers that affect more than themselves.</summary>
public sealed class TesterTests : ServerTest
{
    TestClient larks = null!, wrens = null!;

    private protected override ServerOptions Options => new(AllowsCheats: true);

    private protected override async Task OnServerStarted() => (larks, wrens) = (await AddPlayer(1, "Larks"), await AddPlayer(2, "Wrens"));

    [Fact]
    public async Task The_servers_clock_is_set_for_everybody_and_goes_on_from_there()
    {
        var timeRequest = new sGAME_REQ_CHEAT_TIME_ADJUST { wYear = 2030, wMonth = 12, wDay = 24, wHour = 18 };
        Assert.Equal(2030, (await larks.Ask<sGAME_ANS_CHEAT_TIME_ADJUST>(timeRequest)).changeTime.year);
        Assert.Equal(24, (await wrens.Receive<sGAME_NOT_CHEAT_TIME_ADJUST>()).changeTime.day);
        Clock.Now += TimeSpan.FromHours(8);
        Assert.Equal(25, (await wrens.Ask<sGAME_ANS_SERVER_TIME>(new sGAME_REQ_SERVER_TIME())).serverTime.day);
        timeRequest.wMonth = 13;
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_INVALID_DATA, (await larks.Ask<sGAME_ANS_CHEAT_TIME_ADJUST>(timeRequest)).err);
    }

    /// <summary>Caddies, meals and coupons aren't stacks of items, and an answer contains only one item.</summary>
    [Fact]
    public async Task A_tester_owns_what_the_server_grants_him()
    {
        const byte Caddie = (byte)eCADDIE_TYPE.P08;
        await larks.Ask<sGAME_ANS_CADDIE_INFO>(new sGAME_REQ_CADDIE_INFO());
        var grantedCaddie =
            await larks.Ask<sGAME_ANS_CHEAT_GETITEM>(new sGAME_REQ_CHEAT_GETITEM
            {
                itemType = (byte)eITEM_TYPE.CADDIE,
                itemId = Caddie, cnt = 1
            });
        Assert.Equal(Caddie, grantedCaddie.itemInfo.itemId);
        Assert.Equal(Caddie, (await larks.Ask<sGAME_ANS_CADDIE_INFO>(new sGAME_REQ_CADDIE_INFO())).caddieInfo[Caddie].slotIndex);

        async Task<int> CountGear() =>
            (await larks.Ask<sGAME_ANS_GEARS_INFO>(new sGAME_REQ_GEARS_INFO())).gearAllList.Sum(static kind => kind.Count);
        int gearBefore = await CountGear();
        var twoItems =
            new sGAME_REQ_CHEAT_GETITEM { itemType = (byte)eITEM_TYPE.GEAR, itemId = TableRow.Read("GEAR_TABLE")[0].Int("ID"), cnt = 2 };
        Assert.NotEqual(0, (await larks.Ask<sGAME_ANS_CHEAT_GETITEM>(twoItems)).err);
        Assert.Equal(gearBefore, await CountGear());
    }

    [Fact]
    public async Task Gear_arrives_at_the_testers_chosen_level_and_improves_for_free()
    {
        var request = new sGAME_REQ_CHEAT_GETITEM
        {
            itemType = (byte)eITEM_TYPE.GEAR, itemId = TableRow.Read("GEAR_TABLE")[0].Int("ID"),
            cnt = 1, enchantCount = 2
        };
        ITEM_INFO gear = (await larks.Ask<sGAME_ANS_CHEAT_GETITEM>(request)).itemInfo;
        Assert.Equal(2, gear.enchantCount);
        await larks.Send(
            new sGAME_REQ_CHEAT_ENCHANT_SUCCESS { enchantGearType = (eGEAR_TYPE)gear.subType, enchantGear = gear.itemUniqueId });
        sGAME_ANS_GEAR_ENCHANT improved = await larks.Receive<sGAME_ANS_GEAR_ENCHANT>();
        Assert.Equal((3, 0), (improved.enchantGear.enchantCount, improved.paymentItems.Count));
        Assert.True(improved.enchantGear.totalAbt.Sum(static stat => stat) > gear.totalAbt.Sum(static stat => stat));
    }

    [Theory]
    [InlineData(7, 7)]
    [InlineData(0, 1)]
    [InlineData(255, 50)]
    public async Task A_captain_is_set_to_the_start_of_the_level_a_tester_chooses(byte requestedLevel, int level)
    {
        await larks.Send(new sGAME_REQ_CHEAT_LEVELUP { level = requestedLevel });
        sGAME_NOT_USER_LEVEL_UP notice = await larks.Receive<sGAME_NOT_USER_LEVEL_UP>();
        Assert.Equal(level, notice.userLevel);
        int[] levelEnds = [.. TableRow.Read("ACCOUNT_TABLE").Select(static row => row.Int("EXP"))];
        Assert.InRange(notice.userExp, level == 1 ? 0 : levelEnds[level - 2] + 1, levelEnds[level - 1]);
    }

    [Fact]
    public async Task A_tester_cannot_fill_more_campus_boxes_than_there_are()
    {
        await larks.Ask<sGAME_ANS_CHEAT_SET_CAMPUS_COIN>(new sGAME_REQ_CHEAT_SET_CAMPUS_COIN { campusCoin = 1_000_000 });
        Assert.Equal(TableRow.Read("TEAM_ACTIVITY_POINT_TABLE")[0].Int("BOX_MAX"),
            (await larks.Ask<sGAME_ANS_CAMPUS_COIN_REWARD>(new sGAME_REQ_CAMPUS_COIN_REWARD())).TPrewards.Count);
    }

    /// <summary>Members are paid for their work as soon as the clan's work is over.</summary>
    [Fact]
    public async Task A_member_can_complete_and_end_his_clans_work()
    {
        while (ClanMissions.Cycle.At(Clock.Now.UtcDateTime).State != eCO_OP_MISSION_STATE.PROGRESS) Clock.Now += TimeSpan.FromHours(1);
        await FoundClan("Kettles");
        Assert.Equal(
            0, (await larks.Ask<sGAME_ANS_CHEAT_CLUB_PURPOSE_COUNT>(new sGAME_REQ_CHEAT_CLUB_PURPOSE_COUNT { purposeCount = 60000 })).err);
        Assert.Equal(0, (await larks.Ask<sGAME_ANS_CHEAT_CLUB_PURPOSE_END>(new sGAME_REQ_CHEAT_CLUB_PURPOSE_END())).err);
        Assert.True((await larks.Ask<sGAME_ANS_CLUB_MISSION>(new sGAME_REQ_CLUB_MISSION())).missionClubCoin > 0);
        Assert.Equal(0, (await larks.Ask<sGAME_ANS_CLUB_MISSION_REWARD>(new sGAME_REQ_CLUB_MISSION_REWARD())).err);
    }

    async Task<long> FoundClan(string name)
    {
        var info = new CLUB_MAIN_INFO { outsideMark = 11001, insideMark = 12001, joinOption = 1 };
        info.clubName.Put(name);
        return (await larks.Ask<sGAME_ANS_CLUB_CREATE>(new sGAME_REQ_CLUB_CREATE { clubMainInfo = info })).clubUniqueID;
    }

    [Fact]
    public async Task A_member_can_set_his_clans_score()
    {
        long clan = await FoundClan("Kettles");
        await wrens.SetPoints(300);
        await wrens.Ask<sGAME_ANS_CLUB_MEMBER_JOIN>(new sGAME_REQ_CLUB_MEMBER_JOIN { clubUniqueID = clan });
        Assert.Equal(0, (await larks.Ask<sGAME_ANS_CHEAT_CLUB_RANK>(new sGAME_REQ_CHEAT_CLUB_RANK { clubScore = 1000 })).err);
        var members = await wrens.Ask<sGAME_ANS_CLUB_MEMBER_LOAD>(new sGAME_REQ_CLUB_MEMBER_LOAD { clubUniqueId = clan });
        Assert.Equal([300, 700], members.clubMembers.Select(static member => member.score).Order());
        await PassTime(larks, seconds: 5);
        await wrens.Receive<sGAME_NOT_CLUB_MEMBER_UPDATE>(static notice => notice.updateClubMember is { vexaKey: 1, score: 700 });
    }
}

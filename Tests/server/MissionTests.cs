using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class MissionTests : TeamTest
{
    const int Train = 5, FinishFour = 8, TrainFourTimes = 4;

    private protected override ServerOptions Options => new(AllowsCheats: true);

    async Task<int> GetDailyCount(int mission) => (await Player.Ask<sGAME_ANS_MISSION_DAILY_INFO>(new sGAME_REQ_MISSION_DAILY_INFO()))
        .missionDailyInfo.Single(entry => entry.missionID == mission).missionCount;

    async Task<int> GetWeeklyCount(int mission) => (await Player.Ask<sGAME_ANS_MISSION_WEEKLY_INFO>(new sGAME_REQ_MISSION_WEEKLY_INFO()))
        .missionWeeklyInfo.Single(entry => entry.missionID == mission).missionCount;

    async Task<sGAME_ANS_MISSION_DAILY_COMPLETE> Claim(int mission) =>
        await Player.Ask<sGAME_ANS_MISSION_DAILY_COMPLETE>(new sGAME_REQ_MISSION_DAILY_COMPLETE { missionID = mission });

    [Fact]
    public async Task A_round_counts_for_the_day_and_the_week_and_is_rewarded_once()
    {
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE, (eNETWORK_ERROR_MSG)(await Claim(Train)).err);
        for (int i = 0; i < 2; i++) await Player.Finish(TestClient.GoodRound(await Player.StartRound()));
        Assert.Equal(
            1, (await Player.Receive<sGAME_NOT_MISSION_DAILY_UPDATE>(notice =>
                notice.missionDailyInfo.missionID == Train)).missionDailyInfo.missionCount);
        // logging in is the other
        Assert.Equal((1, 2, 2), (await GetDailyCount(Train), await GetDailyCount(FinishFour), await GetWeeklyCount(TrainFourTimes)));

        int money = (await Player.Login()).gameMoney;
        int paid = (await Claim(Train)).rewardInfo.Single().itemCount;
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (eNETWORK_ERROR_MSG)(await Claim(Train)).err);
        Assert.Equal(money + paid, (await Player.Login()).gameMoney);

        Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal((0, 2), (await GetDailyCount(Train), await GetWeeklyCount(TrainFourTimes)));
        Clock.Now += TimeSpan.FromDays(2);
        Assert.Equal(0, await GetWeeklyCount(TrainFourTimes));
    }

    [Fact]
    public async Task Goals_rise_together_and_menus_count_by_their_destination()
    {
        const int First = 50, Second = 51, Group = 5, Caddies = 301, CaddieGroup = 31;
        await Player.Finish(TestClient.GoodRound(await Player.StartRound()));
        await Player.Ask<sGAME_ANS_MISSION_APPROACH_PROGRESS>(new sGAME_REQ_MISSION_APPROACH_PROGRESS
        {
            missionType = eAPPROACH_MISSION.CADDIE
        });
        Assert.Equal(1, (await Player.Receive<sGAME_NOT_MISSION_PROGRESS_SAVE>(static notice => notice.missionGroupId == Group)).count);

        async Task<sGAME_ANS_MISSION_COMPLETE_ALL> ClaimAll() => await Player.Ask<sGAME_ANS_MISSION_COMPLETE_ALL>(
            new sGAME_REQ_MISSION_COMPLETE_ALL { missionIds = [First, Second, Caddies, Caddies] });
        sGAME_ANS_MISSION_COMPLETE_ALL paid = await ClaimAll();
        Assert.Equal([First, Caddies], paid.missionIds);
        Assert.All(paid.rewardItem, static reward => Assert.True(reward.Single().itemCount > 0));
        Assert.Empty((await ClaimAll()).missionIds);
        var claim = new sGAME_REQ_MISSION_COMPLETE { missionId = First };
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (await Player.Ask<sGAME_ANS_MISSION_COMPLETE>(claim)).err);

        var info = await Player.Ask<sGAME_ANS_MISSION_INFO>(new sGAME_REQ_MISSION_INFO());
        Assert.Equal((1, 1), (info.missionProgressList[Group], info.missionProgressList[CaddieGroup]));
        Assert.Equal(1 << First % 8, info.missionCompletedList[First / 8] & (1 << First % 8 | 1 << Second % 8));
    }

    [Fact]
    public async Task A_streak_of_days_survives_a_missed_one_and_counts_none_twice()
    {
        const int ConsecutiveDays = 4, Days = 3;
        async Task<(int ConsecutiveDays, int Days)> LogInLater(int days)
        {
            Clock.Now += TimeSpan.FromDays(days);
            await Player.Login();
            var info = await Player.Ask<sGAME_ANS_MISSION_INFO>(new sGAME_REQ_MISSION_INFO());
            return (info.missionProgressList[ConsecutiveDays], info.missionProgressList[Days]);
        }
        Assert.Equal((1, 1), await LogInLater(0));
        Assert.Equal((2, 2), await LogInLater(1));
        Assert.Equal((2, 3), await LogInLater(2));
        Assert.Equal((2, 3), await LogInLater(-1));
        Assert.Equal((2, 3), await LogInLater(1));
        Assert.Equal((2, 4), await LogInLater(1));
        Assert.Equal((3, 5), await LogInLater(1));
    }

    async Task<BIRDIE_PASS_INFO> GetPass() =>
        (await Player.Ask<sGAME_ANS_BIRDIE_PASS_MISSION>(new sGAME_REQ_BIRDIE_PASS_MISSION())).birdiePassInfo;

    async Task<eNETWORK_ERROR_MSG> ClaimLevel(int level, eBIRDIE_PASS_REWARD_TYPE track = eBIRDIE_PASS_REWARD_TYPE.FREE) =>
        (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_BIRDIE_PASS_REWARD>(
            new sGAME_REQ_BIRDIE_PASS_REWARD { level = level, rewardType = track })).err;

    [Fact]
    public async Task The_season_pays_its_levels_in_order_and_starts_over()
    {
        BIRDIE_PASS_INFO firstPass = await GetPass();
        Assert.True(firstPass is { birdiePassId: > 0, seasonPoint: > 0 }); // for logging in
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_BIRDIEPASS_LEVEL, await ClaimLevel(2));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_BIRDIEPASS, await ClaimLevel(1, eBIRDIE_PASS_REWARD_TYPE.BIRDIE));
        Assert.Equal(0, (int)await ClaimLevel(1));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, await ClaimLevel(1));

        var jump = await Player.Ask<sGAME_ANS_BIRDIE_PASS_JUMP>(new sGAME_REQ_BIRDIE_PASS_JUMP());
        Assert.Equal(((await Player.Login()).cashMoney, firstPass.seasonPoint + 60),
            (jump.remainMoney, jump.jumpBirdiePassInfo.seasonPoint));
        Assert.Equal(0, (int)await ClaimLevel(2));

        Clock.Now += TimeSpan.FromDays(28);
        BIRDIE_PASS_INFO nextPass = await GetPass();
        Assert.Equal((firstPass.birdiePassId + 1, 0, 0), (nextPass.birdiePassId, nextPass.seasonPoint, nextPass.freeRewardLevel));
        Clock.Now -= TimeSpan.FromDays(28);
        Assert.Equal(2, (await GetPass()).freeRewardLevel);
    }

    [Fact]
    public async Task Points_for_a_box_paid_by_the_season_are_announced_once()
    {
        const int LevelWithBox = 5, OpenBox = 5;
        for (int level = 1; level < LevelWithBox; level++)
        {
            await ClaimLevel(level);
            await Player.Ask<sGAME_ANS_BIRDIE_PASS_JUMP>(new sGAME_REQ_BIRDIE_PASS_JUMP());
        }
        var paid =
            await Player.Ask<sGAME_ANS_BIRDIE_PASS_REWARD>(new sGAME_REQ_BIRDIE_PASS_REWARD
            {
                level = LevelWithBox,
                rewardType = eBIRDIE_PASS_REWARD_TYPE.FREE
            });
        int added =
            (await Player.Receive<sGAME_NOT_BIRDIE_PASS_MISSION_UPDATE>(static notice =>
                notice.updateMissionInfo.missionID == OpenBox)).addedSeasonPoint;
        Assert.True(added > 0);
        Assert.Equal((await GetPass()).seasonPoint, paid.birdiePassInfo.seasonPoint + added);
    }

    [Fact]
    public async Task Buying_the_pass_late_misses_no_points()
    {
        const int Free = 10, WithPass = 5;
        int days = 3;
        for (int i = 1; i < days; i++)
        {
            Clock.Now += TimeSpan.FromDays(1);
            await Player.Login();
        }
        Assert.Equal(days * Free, (await GetPass()).seasonPoint); // for logging in
        await Player.Ask<sGAME_ANS_CHEAT_GETITEM>(new sGAME_REQ_CHEAT_GETITEM { itemType = (byte)eITEM_TYPE.BIRDIE_PASS, cnt = 2 });
        Assert.Equal(days * (Free + WithPass), (await GetPass()).seasonPoint);
        Assert.Equal(days * (Free + WithPass), (await GetPass()).seasonPoint);
    }

    [Fact]
    public async Task The_journey_waits_for_each_task_and_pays_it_once()
    {
        Assert.Equal(eORB_JOURNEY_STATE.eORB_JOURNEY_DICE, (await Player.Login()).orbJourneyState);
        var roll = await Player.Ask<sGAME_ANS_DICE_MISSION_START>(new sGAME_REQ_DICE_MISSION_START());
        Assert.Equal((1, roll.diceNumber), (roll.diceMissionInfo.round, roll.diceMissionInfo.board));
        Assert.InRange(roll.diceNumber, 1, 6);
        async Task<eNETWORK_ERROR_MSG> GetError<T>(AsyncSocketClass request) where T : Answer =>
            (eNETWORK_ERROR_MSG)(await Player.Ask<T>(request)).err;
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_COMPLETE_DICE,
            await GetError<sGAME_ANS_DICE_MISSION_START>(new sGAME_REQ_DICE_MISSION_START()));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_COMPLETE_DICE,
            await GetError<sGAME_ANS_DICE_MISSION_REWARD>(new sGAME_REQ_DICE_MISSION_REWARD()));

        await Player.Ask<sGAME_ANS_CHEAT_DICE_MISSION_BOARD>(new sGAME_REQ_CHEAT_DICE_MISSION_BOARD { round = 10, board = 27 });
        roll = await Player.Ask<sGAME_ANS_DICE_MISSION_START>(new sGAME_REQ_DICE_MISSION_START());
        Assert.Equal((1, 10, 28), (roll.diceNumber, roll.diceMissionInfo.round, roll.diceMissionInfo.board)); // it never leads past the end
        var end = await Player.Ask<sGAME_ANS_DICE_MISSION_REWARD>(new sGAME_REQ_DICE_MISSION_REWARD());
        Assert.True(end.isCompleteAllMission);
        Assert.NotEmpty((await Player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo); // it contains a prize to choose
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_COMPLETE_DICE,
            await GetError<sGAME_ANS_DICE_MISSION_REWARD>(new sGAME_REQ_DICE_MISSION_REWARD()));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_MATCH_ORB_STATE,
            await GetError<sGAME_ANS_DICE_MISSION_START>(new sGAME_REQ_DICE_MISSION_START()));
    }

    /// <summary>The screen shows from the start what players get at the end of these laps, and ticks it off afterwards.</summary>
    [Fact]
    public async Task The_die_never_passes_one_of_the_journeys_goals()
    {
        await Player.Login();
        async Task<int[]> GetStopsFrom(byte lap)
        {
            var stops = new int[12];
            for (int i = 0; i < stops.Length; i++)
            {
                await Player.Ask<sGAME_ANS_CHEAT_DICE_MISSION_BOARD>(new sGAME_REQ_CHEAT_DICE_MISSION_BOARD { round = lap, board = 27 });
                stops[i] = (await Player.Ask<sGAME_ANS_DICE_MISSION_START>(new sGAME_REQ_DICE_MISSION_START())).diceMissionInfo.board;
            }
            return stops;
        }
        Assert.All(await GetStopsFrom(lap: 1), static stop => Assert.Equal(28, stop));
        Assert.All(await GetStopsFrom(lap: 5), static stop => Assert.Equal(28, stop));
        Assert.Contains(await GetStopsFrom(lap: 2), static stop => stop < 28);
    }

    [Fact]
    public async Task Newcomers_are_welcomed_for_two_weeks_and_again_after_a_long_time()
    {
        const int Train = 1;
        async Task<(eUSER_CRITERION_TYPE Kind, int Trained)> LogInLater(int days)
        {
            Clock.Now += TimeSpan.FromDays(days);
            await Player.Login();
            var info = await Player.Ask<sGAME_ANS_USER_CRITERION_INFO>(new sGAME_REQ_USER_CRITERION_INFO());
            return (info.userCriterionInfo.criterionType, info.eventMissionProgressList[Train]);
        }
        async Task<eNETWORK_ERROR_MSG> Claim() => (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_USER_CRITERION_MISSION_COMPLETE>(
            new sGAME_REQ_USER_CRITERION_MISSION_COMPLETE { missionID = Train })).err;
        await Player.Finish(TestClient.GoodRound(await Player.StartRound()));
        Assert.Equal((eUSER_CRITERION_TYPE.NEW, 1), await LogInLater(13));
        Assert.Equal(0, (int)await Claim());
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, await Claim());
        Assert.Equal((eUSER_CRITERION_TYPE.NONE, 0), await LogInLater(2));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_CRITERION_PERIOD_PASSED, await Claim());
        Assert.Equal((eUSER_CRITERION_TYPE.RETURN, 0), await LogInLater(40));
    }
}

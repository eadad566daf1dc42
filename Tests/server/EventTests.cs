using System.Globalization;
using System.Text.Json.Nodes;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Fairs, the weekly challenge, the near-pin game and training: players get each prize once.</summary>
public sealed class EventTests : TeamTest
{
    const int HoneyFair = 100, HoneyGames = 101, Token = 460010;

    private protected override ServerOptions Options => new(AllowsCheats: true);

    /// <param name="team">If it is empty, one golfer plays.</param>
    async Task<sGAME_ANS_SINGLE_GAME_START> EnterFair(byte stage, params eCHAR_TYPE[] team)
    {
        var request = new sGAME_REQ_SINGLE_GAME_START_EVENT { groupID = HoneyFair, eventID = HoneyGames, stage = stage };
        (request.singleGameStart.modeType, request.singleGameStart.charDeck) =
            (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT, team.Length > 0 ? [.. team] : [eCHAR_TYPE.D01]);
        return await Player.Ask<sGAME_ANS_SINGLE_GAME_START>(request);
    }

    static sGAME_REQ_SINGLE_GAME_RESULT_EVENT BuildFairResult(sGAME_ANS_SINGLE_GAME_START round) =>
        new() { isCleared = true, singleGameReslut = TestClient.GoodRound(round).@params };

    async Task<int> CountTokens() =>
        (await Player.Ask<sGAME_ANS_TICKET_INFO>(new sGAME_REQ_TICKET_INFO())).ticketInfos
            .Find(static pile => pile.itemId == Token)?.itemCount ?? 0;

    [Fact]
    public async Task A_fairs_game_pays_once_however_often_it_is_reported()
    {
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_NOT_STAGE, (await EnterFair(2)).err);
        sGAME_REQ_SINGLE_GAME_RESULT_EVENT result = BuildFairResult(await EnterFair(1));
        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        var first = await Player.Receive<sGAME_NOT_EVENT_MODE_STAGE_REWARDS>();
        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        Assert.Equal(PacketSerializer.Serialize(first),
            PacketSerializer.Serialize(await Player.Receive<sGAME_NOT_EVENT_MODE_STAGE_REWARDS>()));
        Assert.Equal(8, await CountTokens());

        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(BuildFairResult(await EnterFair(1)));
        Assert.Equal(8 + 4, await CountTokens());
        var info = await Player.Ask<sGAME_ANS_EVENT_MODE_INFO>(new sGAME_REQ_EVENT_MODE_INFO());
        Assert.Equal((1, 3), (info.eventModeInfos.Single().clearedStage, info.eventModeTickets[0].cnt));
    }

    /// <summary>All golfers of a round get its whole experience, so a larger team would earn more.</summary>
    [Fact]
    public async Task A_round_for_one_golfer_refuses_a_team()
    {
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE, (await EnterFair(1, eCHAR_TYPE.D01, eCHAR_TYPE.D02)).err);
        var training = new sGAME_REQ_SINGLE_GAME_START();
        (training.@params.modeType, training.@params.charDeck) =
            (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING, [eCHAR_TYPE.D01, eCHAR_TYPE.D02]);
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE, (await Player.Ask<sGAME_ANS_SINGLE_GAME_START>(training)).err);
    }

    [Fact]
    public async Task Tickets_come_with_time_and_stay_when_the_clock_goes_back()
    {
        for (int i = 0; i < 5; i++)
        {
            sGAME_ANS_SINGLE_GAME_START round = await EnterFair(1);
            // as if the answer had been lost
            Assert.Equal(PacketSerializer.Serialize(round), PacketSerializer.Serialize(await EnterFair(1)));
            sGAME_REQ_SINGLE_GAME_RESULT_EVENT result = BuildFairResult(round);
            result.singleGameReslut.isGiveUp = true;
            await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        }
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_TICKET, (await EnterFair(1)).err);
        Clock.Now += TimeSpan.FromMinutes(45);
        async Task<byte> CountTickets() =>
            (await Player.Ask<sGAME_ANS_EVENT_MODE_INFO>(new sGAME_REQ_EVENT_MODE_INFO())).eventModeTickets[0].cnt;
        Assert.Equal(1, await CountTickets());
        Clock.Now += TimeSpan.FromMinutes(15);
        Assert.Equal(2, await CountTickets());
        Clock.Now -= TimeSpan.FromDays(1);
        Assert.Equal(0, (await EnterFair(1)).err);
    }

    /// <summary>Tickets that come with time stop at five.</summary>
    [Fact]
    public async Task Gift_tickets_are_added_on_top()
    {
        var gift =
            await Player.Ask<sGAME_ANS_CHEAT_GETITEM>(new sGAME_REQ_CHEAT_GETITEM
            {
                itemType = (byte)eITEM_TYPE.EVENT_TICKET,
                itemId = 1, cnt = 3
            });
        Assert.Equal(0, gift.err);
        foreach (int _ in Enumerable.Range(0, 2))
            Assert.Equal([8, 5], (await Player.Ask<sGAME_ANS_EVENT_MODE_INFO>(new sGAME_REQ_EVENT_MODE_INFO())).eventModeTickets.Select(
                static ticket => (int)ticket.cnt));
    }

    /// <summary>The answer can't count more than 255.</summary>
    [Fact]
    public async Task Tickets_that_cannot_be_counted_yet_wait()
    {
        for (int i = 0; i < 3; i++)
            await Player.Ask<sGAME_ANS_CHEAT_GETITEM>(new sGAME_REQ_CHEAT_GETITEM
            {
                itemType = (byte)eITEM_TYPE.EVENT_TICKET,
                itemId = 1, cnt = 100
            });
        Assert.Equal(255, await CountTickets());
        Assert.Equal(0, (await EnterFair(1)).err);
        Assert.Equal(255, await CountTickets());

        async Task<byte> CountTickets() =>
            (await Player.Ask<sGAME_ANS_EVENT_MODE_INFO>(new sGAME_REQ_EVENT_MODE_INFO())).eventModeTickets[0].cnt;
    }

    async Task<(TRI_MODE_FULL_INFO Week, sGAME_ANS_SINGLE_GAME_START Round)> EnterDome(byte stage)
    {
        TRI_MODE_FULL_INFO week = (await Player.Ask<sGAME_ANS_TRI_MODE_INFO>(new sGAME_REQ_TRI_MODE_INFO())).triModeInfo;
        var request = new sGAME_REQ_SINGLE_GAME_START_TRI { seasonID = week.seasonID, groupID = week.groupID, stageID = stage };
        (request.singleGameStart.modeType, request.singleGameStart.charDeck) = (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI, [eCHAR_TYPE.D01]);
        return (week, await Player.Ask<sGAME_ANS_SINGLE_GAME_START>(request));
    }

    [Fact]
    public async Task A_dome_stop_never_counts_as_a_fair_game()
    {
        TRI_MODE_FULL_INFO week = (await Player.Ask<sGAME_ANS_TRI_MODE_INFO>(new sGAME_REQ_TRI_MODE_INFO())).triModeInfo;
        var request = new sGAME_REQ_SINGLE_GAME_START_TRI { seasonID = week.seasonID, groupID = week.groupID, stageID = 1 };
        (request.singleGameStart.modeType, request.singleGameStart.charDeck) = (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT, [eCHAR_TYPE.D01]);
        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(BuildDomeResult(await Player.Ask<sGAME_ANS_SINGLE_GAME_START>(request)));
        Assert.Equal(1, (await Player.Receive<sGAME_NOT_TRI_MODE_STAGE_REWARDS>()).firstClearStageInfo.clearedStage);
        Assert.Empty((await Player.Ask<sGAME_ANS_EVENT_MODE_INFO>(new sGAME_REQ_EVENT_MODE_INFO())).eventModeInfos);
    }

    static sGAME_REQ_SINGLE_GAME_RESULT_TRI BuildDomeResult(sGAME_ANS_SINGLE_GAME_START round) =>
        new() { isCleared = true, singleGameResult = TestClient.GoodRound(round).@params };

    [Fact]
    public async Task A_week_that_ends_during_a_round_still_pays_for_it_and_no_clock_brings_it_back()
    {
        (TRI_MODE_FULL_INFO week, sGAME_ANS_SINGLE_GAME_START round) = await EnterDome(1);
        Clock.Now += TimeSpan.FromDays(7);
        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(BuildDomeResult(round));
        var paid = await Player.Receive<sGAME_NOT_TRI_MODE_STAGE_REWARDS>();
        Assert.NotEmpty(paid.stageClearRewards);
        Assert.Equal(0, paid.firstClearStageInfo.clearedStage);

        (TRI_MODE_FULL_INFO next, round) = await EnterDome(1);
        Assert.Equal(week.seasonID + 1, next.seasonID);
        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(BuildDomeResult(round));
        Clock.Now -= TimeSpan.FromDays(7);
        (next, round) = await EnterDome(1);
        Assert.Equal((week.seasonID + 1, 1), (next.seasonID, next.clearedStage));
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_NOT_EVENT_DATE, round.err);
    }

    [Fact]
    public async Task Friends_stand_on_the_way_to_the_dome_at_their_progress()
    {
        (TRI_MODE_FULL_INFO week, sGAME_ANS_SINGLE_GAME_START round) = await EnterDome(1);
        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(BuildDomeResult(round));
        using var http = new HttpClient();
        using var body = new StringContent($$"""{"seasonID":{{week.seasonID}},"vexaKeyList":[1,2]}""");
        using HttpResponseMessage answer = await http.PostAsync(new Uri(Server.WebUrl, "singleMode/getTriModeFriendInfos"), body);
        Assert.StartsWith("""{"friendStageInfos":[[],[1],[],""", await answer.Content.ReadAsStringAsync());
    }

    Task<sGAME_ANS_SINGLE_GAME_RESULT> PlayBalls(params int[] millimetres) => PlayBalls(Player, millimetres);

    static async Task<sGAME_ANS_SINGLE_GAME_RESULT> PlayBalls(TestClient player, int[] millimetres)
    {
        sGAME_REQ_SINGLE_GAME_RESULT result =
            TestClient.GoodRound(await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME));
        millimetres.CopyTo(result.@params.singleGameResult.scoreInfo.score, 0);
        return await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
    }

    async Task<MINI_GAME_INFO> GetSeason() => (await Player.Ask<sGAME_ANS_MINIGAME_INFO>(new sGAME_REQ_MINIGAME_INFO())).miniGameInfo;

    [Fact]
    public async Task Three_balls_are_paid_by_distance_and_the_seasons_best_by_mail()
    {
        MINI_GAME_INFO before = await GetSeason();
        Assert.Equal((byte)eITEM_TYPE.CASH, (await PlayBalls(500, 900, 1000)).itemInfo.Single().itemType);
        Assert.Equal((byte)eITEM_TYPE.GOLD, (await PlayBalls(9000, 9000, 9000)).itemInfo.Single().itemType);
        MINI_GAME_INFO after = await GetSeason();
        Assert.Equal((2400, 2), (after.bestScore, after.freePlayedCount));
        Assert.NotEqual(0, (await PlayBalls(-1, 0, 0)).err);
        using var http = new HttpClient();
        MinigameRankInfo best =
            MinigameManager.ParseRankInfo(
                JsonNode.Parse(await http.GetStringAsync(new Uri(Server.WebUrl, $"miniGameRank/{after.periodKey}/1")))![0],
            DateTime.ParseExact($"20{after.periodKey}", "yyyyMMdd", CultureInfo.InvariantCulture))!;
        Assert.Equal((2400, Clock.Now.UtcDateTime), (best.bestScore, best.rankingRegisterTime));
        Assert.Equal("[]", await http.GetStringAsync(new Uri(Server.WebUrl, "miniGameRank/0/5")));
        TestClient second = await AddPlayer(77, "Secondbest");
        Assert.Equal(5, (await PlayBalls(second, [1000, 1000, 1000])).itemInfo.Single().itemCount); // a result at the limit gets the prize

        Clock.Now += TimeSpan.FromDays(7);
        MINI_GAME_INFO next = await GetSeason();
        Assert.True(next.periodKey > before.periodKey);
        Assert.Equal((SIZE_DEFINE.MAX_MINIGAME_SCORE, 0), (next.bestScore, next.freePlayedCount));
        Assert.Equal(40, (await Player.Receive<sGAME_NOT_SEND_MAIL>()).mailInfo.attachCount);
        await second.Ask<sGAME_ANS_MINIGAME_INFO>(new sGAME_REQ_MINIGAME_INFO());
        Assert.Equal(25, (await second.Receive<sGAME_NOT_SEND_MAIL>()).mailInfo.attachCount);
    }

    [Fact]
    public async Task A_round_begun_in_a_seasons_last_minutes_still_earns_its_rank()
    {
        sGAME_REQ_SINGLE_GAME_RESULT result =
            TestClient.GoodRound(await Player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME));
        result.@params.singleGameResult.scoreInfo.score[0] = 2400;
        Clock.Now += TimeSpan.FromDays(7);
        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        Assert.Equal(40, (await Player.Receive<sGAME_NOT_SEND_MAIL>()).mailInfo.attachCount);
    }

    [Fact]
    public async Task The_stall_takes_tokens_and_limits_each_players_purchases()
    {
        sGAME_REQ_SHOP_BUY BuildPurchase(ushort amount) =>
            new() { shopPage = (byte)eSHOP_PAGE.NORMAL, shopCategory = (byte)eSHOP_CATEGORY.EVENT_MODE, shopSlotId = 10, amount = amount };
        Assert.NotEqual(0, (await Player.Ask<sGAME_ANS_SHOP_BUY>(BuildPurchase(1))).err);
        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(BuildFairResult(await EnterFair(1)));
        Assert.Equal((ushort)eNETWORK_ERROR_MSG.NERR_SHOP_BUY_ACCOUNT_LIMIT_OVER,
            (await Player.Ask<sGAME_ANS_SHOP_BUY>(BuildPurchase(11))).err);
        sGAME_ANS_SHOP_BUY bought = await Player.Ask<sGAME_ANS_SHOP_BUY>(BuildPurchase(1));
        Assert.Equal((3, 1), (bought.remainMoney, bought.shopBuyLimitInfo.buyCount));
        Assert.Equal(3, await CountTokens());
    }

    [Fact]
    public async Task A_training_course_pays_once_and_only_after_it_was_unlocked()
    {
        const int Act = 206011, Stage = 20601;
        async Task<ushort> StartTraining(int number)
        {
            var round = new sGAME_REQ_SINGLE_GAME_START();
            (round.@params.modeType, round.@params.actId) = (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING, number);
            round.@params.charDeck.Add(eCHAR_TYPE.D01);
            return (await Player.Ask<sGAME_ANS_SINGLE_GAME_START>(round)).err;
        }
        Assert.NotEqual(0, await StartTraining(Act));
        Assert.NotEqual(0, await StartTraining(Stage));
        var purchase = new sGAME_REQ_TRAINING_COURSE_BUY { courseGroup = 206 };
        int remainingMoney = (await Player.Ask<sGAME_ANS_TRAINING_COURSE_BUY>(purchase)).remainMoney;
        Assert.Equal(remainingMoney, (await Player.Ask<sGAME_ANS_TRAINING_COURSE_BUY>(purchase)).remainMoney);
        Assert.Equal(0, await StartTraining(Act));
        Assert.Equal([206], (await Player.Ask<sGAME_ANS_TRAINING_COURSE_INFO>(new sGAME_REQ_TRAINING_COURSE_INFO())).courseGroupList);
    }

    [Fact]
    public async Task A_training_courses_star_prizes_are_paid_once_and_in_order()
    {
        async Task StartTraining(int act, params ushort[] tasks)
        {
            var round = new sGAME_REQ_SINGLE_GAME_START();
            (round.@params.modeType, round.@params.actId) = (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING, act);
            round.@params.charDeck.Add(eCHAR_TYPE.D01);
            await Player.Ask<sGAME_ANS_SINGLE_GAME_START>(round);
            foreach (ushort task in tasks)
                Assert.Equal(0, (await Player.Ask<sGAME_ANS_ACT_QUEST_COMPLETE>(new sGAME_REQ_ACT_QUEST_COMPLETE { questId = task })).err);
        }
        Task<sGAME_ANS_STAGE_MODE_STAR_REWARD> ClaimStars(byte prize) =>
            Player.Ask<sGAME_ANS_STAGE_MODE_STAR_REWARD>(new sGAME_REQ_STAGE_MODE_STAR_REWARD { chapterId = 0, starRewardId = prize });
        await StartTraining(201011, 31, 32, 33);
        Assert.NotEqual(0, (await ClaimStars(1)).err);
        await StartTraining(201012, 34);
        Assert.NotEqual(0, (await ClaimStars(2)).err);
        Assert.Equal((eITEM_TYPE.GOLD, 300), (await ClaimStars(1)).rewards.Single() is var paid
            ? ((eITEM_TYPE)paid.itemType, paid.itemCount) : default);
        Assert.NotEqual(0, (await ClaimStars(1)).err);
        STAGE_MODE_CHAPTER_INFO first = (await Player.Ask<sGAME_ANS_STAGE_MODE_INFO>(new sGAME_REQ_STAGE_MODE_INFO())).chapters[0];
        Assert.Equal((4, 1), (first.starCnt, first.receivedStarRewardId));
    }
}

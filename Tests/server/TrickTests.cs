using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>The Trick Yard uses up tries, and pays for grades.</summary>
public sealed class TrickTests : TeamTest
{
    const int NearPin = 1, Weekends = 3, Metre = 1000;

    Task<sGAME_ANS_SINGLE_GAME_START> StartTrick(int level, int trick = NearPin)
    {
        var request = new sGAME_REQ_SINGLE_GAME_START_LEARNING { reqGroupId = trick, reqLevel = level };
        request.singleGameStart.modeType = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING;
        request.singleGameStart.charDeck.Add(eCHAR_TYPE.D01);
        return Player.Ask<sGAME_ANS_SINGLE_GAME_START>(request);
    }

    async Task<eNETWORK_ERROR_MSG> GetStartError(int level) => (eNETWORK_ERROR_MSG)(await StartTrick(level)).err;

    /// <param name="balls">How far each ball lies from the cup, in metres.</param>
    Task<sGAME_NOT_LEARNING_MODE_RESULT> PlayTrick(int level, params int[] balls) => PlayTrick(NearPin, level, balls);

    async Task<sGAME_NOT_LEARNING_MODE_RESULT> PlayTrick(int trick, int level, int[] balls) =>
        await FinishTrick(await StartTrick(level, trick), balls);

    async Task<sGAME_NOT_LEARNING_MODE_RESULT> FinishTrick(sGAME_ANS_SINGLE_GAME_START round, params int[] balls)
    {
        var result = new sGAME_REQ_SINGLE_GAME_RESULT();
        result.@params.singleGameKey = round.singleGameInfo.singleGameKey;
        SCOREINFO scoreInfo = result.@params.singleGameResult.scoreInfo;
        for (int ball = 0; ball < balls.Length; ball++)
            (scoreInfo.score[ball], scoreInfo.holeInOne[ball]) = (balls[ball] * Metre, balls[ball] == 0);
        Assert.Equal((0, balls.Sum() * Metre), (await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result)) is var answer
            ? (answer.err, answer.totalScore) : default);
        return await Player.Receive<sGAME_NOT_LEARNING_MODE_RESULT>();
    }

    async Task<LEARNING_MODE_INFO> GetInfo() => (await Player.Ask<sGAME_ANS_LEARNING_MODE_INFO>(new sGAME_REQ_LEARNING_MODE_INFO()))
        .learningModeInfos.Single(static info => info.groupId == NearPin);

    [Fact]
    public async Task A_new_grade_pays_more_and_opens_the_next_level()
    {
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE, await GetStartError(2));
        sGAME_NOT_LEARNING_MODE_RESULT poor = await PlayTrick(1, 8, 8, 4);
        Assert.Equal((1, 1, 1), (poor.clearInfo.grade, poor.modeInfo.modeLevel, poor.subRewardInfo.Single().Count));
        sGAME_NOT_LEARNING_MODE_RESULT good = await PlayTrick(1, 1, 2, 2);
        Assert.Equal((3, 2, 2), (good.clearInfo.grade, good.modeInfo.modeLevel, good.subRewardInfo.Single().Count)); // for two new grades

        Clock.Now += TimeSpan.FromDays(1);
        sGAME_NOT_LEARNING_MODE_RESULT again = await PlayTrick(1, 1, 2, 2);
        Assert.Equal((3, 0), (again.mainRewardInfo.Single().Count, again.subRewardInfo.Count));
        Assert.Equal(0, (await StartTrick(2)).err);
    }

    /// <summary>
    /// Tricks and league rounds may disappear from the tables. Otherwise, a player who has left one unfinished would be asked about it at
    /// each login, and could neither continue nor give it up.
    /// </summary>
    [Theory]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING)]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE)]
    public async Task A_round_removed_from_the_tables_can_be_given_up(eSINGLE_GAME_MODE mode)
    {
        const int RemovedId = 999;
        var round = new OpenRound { Key = "waiting", Mode = mode, Deck = [eCHAR_TYPE.D01], ActId = RemovedId };
        if (mode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE) round.LeagueGroup = RemovedId;
        else (round.Trick, round.TrickLevel) = (RemovedId, 1);
        Player.Dispose();
        using (var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "players.db")}"))
        {
            database.Open();
            Store.Save(database, Player.Key, new StoredRecord(nameof(OpenRound), 0, RecordJson.Write(round)));
        }
        Assert.NotEqual(eSINGLEGAME_STATE.eSINGLE_STATE_NONE, (await Player.Login()).isSingleGame);
        var giveUpRequest = new sGAME_REQ_SINGLE_GAME_RESULT { @params = { isGiveUp = true } };
        giveUpRequest.@params.singleGameKey.Put(round.Key);
        Assert.Equal(0, (await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(giveUpRequest)).err);
        Assert.Equal(eSINGLEGAME_STATE.eSINGLE_STATE_NONE, (await Player.Login()).isSingleGame);
    }

    [Fact]
    public async Task Rewards_are_doubled_on_some_days_of_a_month()
    {
        int usualGold = GetGold(await PlayTrick(1, 1, 2, 2));
        Clock.Now = new DateTimeOffset(2026, 5, 11, 9, 0, 0, TimeSpan.Zero);
        Assert.Equal(2 * usualGold, GetGold(await PlayTrick(1, 1, 2, 2)));
    }

    static int GetGold(sGAME_NOT_LEARNING_MODE_RESULT paid) =>
        paid.mainRewardInfo.Single().Single(static reward => reward.itemType == (byte)eITEM_TYPE.GOLD).itemCount;

    /// <summary>The 11th of July 2026 is a Saturday, and the last day with double rewards.</summary>
    [Fact]
    public async Task A_trick_continued_the_next_day_pays_what_it_promised()
    {
        Clock.Now = new DateTimeOffset(2026, 7, 11, 23, 55, 0, TimeSpan.Zero);
        sGAME_ANS_SINGLE_GAME_START lateRound = await StartTrick(1, Weekends);
        Clock.Now += TimeSpan.FromMinutes(10);
        int promisedGold = GetGold(await FinishTrick(lateRound, 1, 2, 2));
        Assert.Equal(promisedGold, 2 * GetGold(await PlayTrick(Weekends, 1, [1, 2, 2])));
    }

    [Fact]
    public async Task A_weekend_trick_resets_on_all_levels()
    {
        Clock.Now = Clock.Now.Date.AddDays(7 + DayOfWeek.Saturday - Clock.Now.DayOfWeek).AddHours(12);
        int[] balls = [0, 0, 1];
        await PlayTrick(Weekends, 1, balls);
        int first = (await PlayTrick(Weekends, 2, balls)).subRewardInfo.Single().Count;
        Clock.Now += TimeSpan.FromDays(7);
        await PlayTrick(Weekends, 1, balls);
        sGAME_ANS_LEARNING_MODE_INFO info = await Player.Ask<sGAME_ANS_LEARNING_MODE_INFO>(new sGAME_REQ_LEARNING_MODE_INFO());
        Assert.Equal([1], info.clearInfos.Where(static clear => clear.groupId == Weekends).Select(static clear => (int)clear.level));
        Assert.Equal(first, (await PlayTrick(Weekends, 2, balls)).subRewardInfo.Single().Count);
    }

    [Fact]
    public async Task A_ball_that_drops_in_a_near_pin_trick_is_no_hole_in_one()
    {
        await PlayTrick(1, 0, 0, 5);
        using var web = new HttpClient { BaseAddress = Server.WebUrl };
        Assert.Equal(0, (int)(await web.GetFromJsonAsync<JsonNode>("GAMERECORD/Larks/1"))!["holeinoneCnt"]!);
    }

    /// <param name="isEarlierRound">The device only remembers an earlier round, and sends the result of that one.</param>
    [Theory]
    [InlineData(1, false, 2)]
    [InlineData(3, false, 1)]
    [InlineData(3, true, 2)]
    public async Task Leaving_costs_a_try_only_once_all_balls_are_played(int played, bool isEarlierRound, int triesLeft)
    {
        var result = new sGAME_REQ_SINGLE_GAME_RESULT();
        (result.@params.singleGameKey, result.@params.isGiveUp) = ((await StartTrick(1)).singleGameInfo.singleGameKey, true);
        if (isEarlierRound) result.@params.singleGameKey[0]++;
        for (int ball = 0; ball < 3; ball++)
            result.@params.singleGameResult.scoreInfo.score[ball] = ball < played ? 8 * Metre : int.MinValue;
        Assert.True((await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result)).isGiveUp);
        Assert.Equal(triesLeft, (await GetInfo()).currentEntryCnt);
    }

    [Fact]
    public async Task Tries_run_out_and_can_be_bought_once_a_day()
    {
        var purchase = new sGAME_REQ_LEARNING_MODE_PURCHASE_ENTRY { groupId = NearPin };
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_LEARNING_MODE_NOT_PURCHASE_ENTRY,
            (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_LEARNING_MODE_PURCHASE_ENTRY>(purchase)).err);
        for (int i = 0; i < 2; i++) await PlayTrick(1, 20, 20, 20);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_LEARNING_MODE_NOT_ENOUGH_ENTRY, await GetStartError(1));
        Assert.Equal(1, (await Player.Ask<sGAME_ANS_LEARNING_MODE_PURCHASE_ENTRY>(purchase)).purchaseEntryCnt);
        await PlayTrick(1, 20, 20, 20);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_LEARNING_MODE_NOT_PURCHASE_ENTRY,
            (eNETWORK_ERROR_MSG)(await Player.Ask<sGAME_ANS_LEARNING_MODE_PURCHASE_ENTRY>(purchase)).err);
        Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal((2, 0), (await GetInfo()) is var info ? (info.currentEntryCnt, info.purchaseEntryCnt) : default);
    }

    [Fact]
    public async Task A_task_is_completed_permanently_and_only_in_its_round()
    {
        const int ParOnFrontNine = 31, FrontNine = 1010;
        var completion = new sGAME_REQ_ACT_QUEST_COMPLETE { questId = ParOnFrontNine };
        Assert.NotEqual(0, (await Player.Ask<sGAME_ANS_ACT_QUEST_COMPLETE>(completion)).err);
        var start = new sGAME_REQ_SINGLE_GAME_START();
        (start.@params.modeType, start.@params.actId) = (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING, FrontNine);
        start.@params.charDeck.Add(eCHAR_TYPE.D01);
        sGAME_ANS_SINGLE_GAME_START round = await Player.Ask<sGAME_ANS_SINGLE_GAME_START>(start);
        Assert.Equal(0, (await Player.Ask<sGAME_ANS_ACT_QUEST_COMPLETE>(completion)).err);
        await Player.Finish(TestClient.GoodRound(round));
        Assert.Equal(0, (await Player.Ask<sGAME_ANS_ACT_QUEST_COMPLETE>(completion)).err);
        sbyte[] info = (await Player.Ask<sGAME_ANS_SINGLE_GAME_INFO>(new sGAME_REQ_SINGLE_GAME_INFO())).questInfo.completedList;
        Assert.Equal([(ParOnFrontNine / 8, sbyte.MinValue)], info.Index().Where(static entry => entry.Item != 0));
    }
}

using System.Net;
using System.Net.Http.Json;
using System.Text;
using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class ServerTests : ServerTest
{
    TestClient player = null!;

    private protected override Task OnServerStarted()
    {
        player = DisposeAtEnd(new TestClient(Server.WebUrl));
        return Task.CompletedTask;
    }

    static eNETWORK_ERROR_MSG GetError(Answer answer) => (eNETWORK_ERROR_MSG)answer.err;

    [Fact]
    public async Task A_players_data_is_restored()
    {
        Assert.Equal("", (await player.Login()).teamName.Text());
        Assert.Equal("Larks", (await player.NameTeam("Larks")).teamName.Text());
        int goldBefore = (await player.Login()).gameMoney;
        sGAME_ANS_SINGLE_GAME_RESULT paid = await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(TestClient.GoodRound(await player.StartRound()));
        ITEM_INFO gold = Assert.Single(paid.itemInfo);
        Assert.True(gold.itemCount > 0);
        Assert.Equal(paid.rewardExp, (await player.Receive<sGAME_NOT_CHAR_LEVEL_UP>()).charGainExp[0]);

        await Restart();
        sGAME_ANS_LOGIN_USER login = await player.Login();
        Assert.Equal(("Larks", eCHAR_TYPE.D02, goldBefore + gold.itemCount),
            (login.teamName.Text(), login.leaderCharIndex, login.gameMoney));
        Assert.Equal(paid.rewardExp, login.userExp);
        var golfers = await player.Ask<sGAME_ANS_CHARLIST_INFO>(new sGAME_REQ_CHARLIST_INFO());
        Assert.Equal([0, 1, 2, 3, SIZE_DEFINE.NOT_EQUIP, SIZE_DEFINE.NOT_EQUIP], golfers.charInfos.Select(golfer => golfer.slotIndex));
        Assert.Equal(paid.rewardExp, golfers.charInfos[0].exp);
    }

    [Fact]
    public async Task A_damaged_accounts_file_is_replaced_by_its_backup()
    {
        await player.Login();
        await player.NameTeam("Larks");
        await Restart();
        await Restart(() => File.WriteAllText(Path.Combine(Folder, "players.db"), "These were accounts once."));
        Assert.Equal("Larks", (await player.Login()).teamName.Text());
    }

    [Fact]
    public async Task Players_are_told_what_a_damaged_file_cost_them()
    {
        await player.Login();
        await player.NameTeam("Larks");
        await Restart();
        await player.Login();
        Clock.Now += TimeSpan.FromMinutes(40);
        await player.Finish(TestClient.GoodRound(await player.StartRound()));
        await Restart(() => File.WriteAllText(Path.Combine(Folder, "players.db"), "These were accounts once."));
        Assert.Equal(1, (await player.Login()).isMail);
        MAIL_INFO letter = Assert.Single((await player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo);
        Assert.Contains("from 1 May, 09:00 UTC to 1 May, 09:40 UTC", letter.subContents.Text());
        await player.Login();
        Assert.Single((await player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo);
    }

    /// <summary>A database that can't grow fails in the same way as one on a full disk.</summary>
    [Fact]
    public async Task Players_on_a_full_disk_may_log_in_and_are_told_nothing_is_saved()
    {
        await player.Login();
        await player.NameTeam("Larks");
        await Restart(() =>
        {
            using var store = new Store(Path.Combine(Folder, "players.db"));
            store.Create("CREATE TRIGGER full BEFORE UPDATE ON state BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END");
        });
        Clock.Now += TimeSpan.FromDays(1);
        sGAME_ANS_LOGIN_USER known = await player.Login();
        Assert.Equal(("Larks", 1), (known.teamName.Text(), known.isMail));
        MAIL_INFO warning = (await player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo[0];
        Assert.Contains("no room left", warning.subContents.Text());
        var readRequest = new sGAME_REQ_READ_MAIL { readMails = [new sGAME_REQ_READ_MAIL._DATA { mailUniqueId = warning.mailUniqueId }] };
        Assert.Equal([warning.mailUniqueId], (await player.Ask<sGAME_ANS_READ_MAIL>(readRequest)).deleteMailUniqueId);
        Assert.DoesNotContain((await player.Ask<sGAME_ANS_OPEN_MAIL>(new sGAME_REQ_OPEN_MAIL())).mailInfo,
            mail => mail.mailUniqueId == warning.mailUniqueId);
        Assert.Equal("", (await DisposeAtEnd(new TestClient(Server.WebUrl, 2)).Login()).teamName.Text());
        // today's missions, which can't be stored
        Assert.NotEmpty((await player.Ask<sGAME_ANS_MISSION_DAILY_INFO>(new sGAME_REQ_MISSION_DAILY_INFO())).missionDailyInfo);
        Assert.NotEqual(0, (await player.Ask<sGAME_ANS_LEADER_CHAR_CHANGE>(new sGAME_REQ_LEADER_CHAR_CHANGE())).err);
    }

    [Fact]
    public async Task Accounts_that_never_returned_are_deleted_and_players_are_not()
    {
        await player.Login();
        await player.NameTeam("Larks");
        await DisposeAtEnd(new TestClient(Server.WebUrl, 2)).Login();
        Clock.Now += TimeSpan.FromDays(40);
        await DisposeAtEnd(new TestClient(Server.WebUrl, 3)).Login();
        await Restart();
        Clock.Advance(TimeSpan.FromSeconds(2));
        using var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "players.db")}");
        database.Open();
        using SqliteCommand count =
            Store.CreateCommand(
                database, "SELECT group_concat(player) FROM (SELECT player FROM identity UNION SELECT player FROM record ORDER BY 1)");
        for (int attempts = 0; attempts < 1500 && (string?)count.ExecuteScalar() != "1,3"; attempts++) await Task.Delay(20);
        Assert.Equal("1,3", count.ExecuteScalar());
    }

    [Fact]
    public async Task Two_servers_never_share_one_accounts_file() => await Assert.ThrowsAsync<IOException>(
        () => GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(Folder, "players.db"), Clock));

    [Fact]
    public async Task A_player_who_starts_over_is_new_and_may_reuse_his_name()
    {
        await player.Login();
        await player.NameTeam("Larks");
        Assert.NotEqual(0, (await player.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET())).err);
        Assert.Equal("Larks", (await player.Login()).teamName.Text());

        Assert.Equal(0, (await player.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code })).err);
        Assert.Equal("", (await player.Login()).teamName.Text());
        Assert.Equal(0, (await player.NameTeam("Larks")).err);

        await player.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code });
        await Server.DisposeAsync();
        using (var store = new Store(Path.Combine(Folder, "players.db")))
        using (SqliteConnection database = store.Open())
        using (SqliteCommand countCommand = Store.CreateCommand(database,
            "SELECT count(*) FROM formerLife WHERE kind = 'Profile' AND json_extract(content, '$.TeamName') = 'Larks'"))
            Assert.Equal(2L, countCommand.ExecuteScalar()); // the second new beginning keeps what the first one has set aside
        await InitializeAsync();
    }

    [Fact]
    public async Task Deleting_an_account_leaves_nothing_behind()
    {
        await player.Login();
        await player.NameTeam("Larks");
        await player.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code });
        await player.Login();
        await player.NameTeam("Larks");
        Assert.Equal(
            0, (await player.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.DeletionCode })).err);
        player.Dispose();
        await Server.DisposeAsync();
        using (var store = new Store(Path.Combine(Folder, "players.db")))
        using (SqliteConnection database = store.Open())
        using (SqliteCommand countCommand = Store.CreateCommand(database,
            "SELECT (SELECT count(*) FROM record WHERE player = $1) + (SELECT count(*) FROM formerLife WHERE player = $1)"
            + " + (SELECT count(*) FROM identity WHERE player = $1)", player.Key))
            Assert.Equal(0L, countCommand.ExecuteScalar());
        await InitializeAsync();
    }

    [Fact]
    public async Task A_round_is_paid_once_however_often_its_result_comes()
    {
        await player.Login();
        await player.NameTeam("Larks");
        sGAME_REQ_SINGLE_GAME_RESULT result = TestClient.GoodRound(await player.StartRound());
        Assert.Equal(eSINGLEGAME_STATE.eSINGLE_STATE_TRAINING_PLAY, (await player.Login()).isSingleGame);
        SPEND_ITEM owned = await FirstSpendItem();
        result.@params.useSpendItem.Add(new SPEND_ITEM { spendId = owned.spendId, spendCnt = 3 });

        var first = await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        Assert.Equal(first.rewardExp, (await player.Receive<sGAME_NOT_CHAR_LEVEL_UP>()).charExp[0]);
        int money = (await player.Login()).gameMoney;
        var second = await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        Assert.Equal(PacketSerializer.Serialize(first), PacketSerializer.Serialize(second));
        Assert.Equal(first.rewardExp, (await player.Receive<sGAME_NOT_CHAR_LEVEL_UP>()).charExp[0]);
        Assert.Equal(money, (await player.Login()).gameMoney);
        Assert.Equal(owned.spendCnt - 3, (await FirstSpendItem()).spendCnt);
    }

    [Fact]
    public async Task A_lesson_is_paid_once_and_repeats_its_answer_if_that_was_lost()
    {
        await player.Login();
        await player.NameTeam("Larks");
        int money = (await player.Login()).gameMoney;
        for (int attempt = 0; attempt < 2; attempt++)
        {
            var answer = await player.Ask<sGAME_ANS_STUDY_MODE_ROUND_CLEAR>(new sGAME_REQ_STUDY_MODE_ROUND_CLEAR { ruleId = 101 });
            Assert.Equal(money + answer.rewardInfo.Single().itemCount, (await player.Login()).gameMoney);
        }
    }

    /// <summary>A result screen that is already open shows both as soon as it hears about the golfers.</summary>
    [Fact]
    public async Task A_teams_level_is_reported_before_its_golfers_levels()
    {
        await player.Login();
        await player.NameTeam("Larks");
        await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(TestClient.GoodRound(await player.StartRound()));
        Assert.IsType<sGAME_NOT_USER_LEVEL_UP>(await player.Receive<AsyncSocketClass>(static notice => notice is sGAME_NOT_USER_LEVEL_UP
            or sGAME_NOT_CHAR_LEVEL_UP));
    }

    async Task<SPEND_ITEM> FirstSpendItem() => (await player.Ask<sGAME_ANS_SPEND_INFO>(new sGAME_REQ_SPEND_INFO())).spendInfos[0];

    [Fact]
    public async Task Rounds_pay_more_during_announced_bonus_hours()
    {
        await player.Login();
        await player.NameTeam("Larks");
        HOTTIME_DATA bonusHours = (await player.Receive<sGAME_NOT_HOTTIME_DATA>()).hotTimeData
            .First(time => time is { gameMode: (byte)eTOTAL_GAME_MODE.TRAINING, rewardType: (byte)eBOOSTER_REWARD_TYPE.GOLD });
        async Task<int> GetGoldAt(int hour, int minute)
        {
            Clock.Now = new DateTimeOffset(Clock.Now.Date, TimeSpan.Zero) + new TimeSpan(hour, minute, 0);
            return (await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(TestClient.GoodRound(
                await player.StartRound()))).itemInfo.Single().itemCount;
        }
        int usualGold = await GetGoldAt(9, 0);
        Assert.Equal((int)(usualGold * bonusHours.multiplyValue), await GetGoldAt(bonusHours.startTime.hour, bonusHours.startTime.minute));
        Assert.Equal(usualGold, await GetGoldAt(bonusHours.closeTime.hour, bonusHours.closeTime.minute));
    }

    [Fact]
    public async Task A_match_pays_for_boxes_and_the_caddies_wish()
    {
        Clock.Now = new DateTimeOffset(Clock.Now.Date, TimeSpan.Zero) + TimeSpan.FromHours(9);
        await player.Login();
        await player.NameTeam("Larks");
        async Task<sGAME_ANS_SINGLE_GAME_RESULT> PlayRound(int wishesDone, byte boxes)
        {
            sGAME_ANS_SINGLE_GAME_START match;
            do match = await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH);
            while (match.caddieMissionRuleId != 1); // the wish for gold
            Assert.InRange(match.caddieMissionHoleIndex, 0, 1); // the match may be decided before the third hole
            sGAME_REQ_SINGLE_GAME_RESULT result = TestClient.GoodRound(match);
            (result.@params.caddieMissionProgress, result.@params.fieldBoxReward) = (wishesDone, boxes);
            return await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        }
        sGAME_ANS_SINGLE_GAME_RESULT usualResult = await PlayRound(0, 3), betterResult = await PlayRound(2, byte.MaxValue);
        Assert.Equal(2 * usualResult.itemInfo.Single().itemCount, betterResult.itemInfo.Single().itemCount);
        Assert.Equal((3, 9), (usualResult.fieldBoxRewards.Count, betterResult.fieldBoxRewards.Count));
    }

    [Fact]
    public async Task A_weeks_best_rounds_are_ranked_and_paid_once_before_the_next_begins()
    {
        await player.Login();
        await player.NameTeam("Larks");
        async Task<eNETWORK_ERROR_MSG> PlayRound(int firstHole)
        {
            sGAME_ANS_SINGLE_GAME_START round = await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL);
            sGAME_REQ_SINGLE_GAME_RESULT result = TestClient.GoodRound(round);
            result.@params.singleGameResult.scoreInfo.score[0] = firstHole;
            result.@params.singleGameResult.scoreInfo.bestDrive = 300f - firstHole;
            return round.err != 0 ? GetError(round) : GetError(await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result));
        }
        async Task<OPENINVITATIONAL_INFO> GetWeek() =>
            (await player.Ask<sGAME_ANS_OPENINVITATIONAL_CHECK_COUNT>(new sGAME_REQ_OPENINVITATIONAL_CHECK_COUNT())).info;
        async Task<sGAME_ANS_OPENINVITATIONAL_REWARD> Claim() =>
            await player.Ask<sGAME_ANS_OPENINVITATIONAL_REWARD>(new sGAME_REQ_OPENINVITATIONAL_REWARD());

        foreach (int firstHole in (int[])[0, -2, 1]) Assert.Equal(0, (int)await PlayRound(firstHole));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_TOUR_PLAY_COUNT, await PlayRound(-4));
        OPENINVITATIONAL_INFO week = await GetWeek();
        Assert.Equal((-2, 3), (week.roundInfos[0].score, week.roundInfos[0].playCount));
        int rank = (await player.Ask<sGAME_ANS_OPENINVITATIONAL_MY_RANK>(new sGAME_REQ_OPENINVITATIONAL_MY_RANK())).rank;
        Assert.InRange(rank, 1, 61);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_OPENINVITATIONAL_NO_REWARD_IN_SEASON, GetError(await Claim()));

        Clock.Now += TimeSpan.FromDays(7);
        Assert.Equal(3, (await GetWeek()).roundInfos[0].playCount);
        int money = (await player.Login()).gameMoney;
        sGAME_ANS_OPENINVITATIONAL_REWARD reward = await Claim();
        int drive = reward.longestPrizes.Single().Single().itemCount, paid = reward.reward1.Single().Single().itemCount + drive;
        Assert.Equal((30200, 3000, 5), (reward.longestDistance, drive, reward.participationPrizes.Single().Single().itemCount));
        Assert.Empty(reward.holeInOnePrizes);
        Assert.Equal((true, money + paid), (paid > 0, (await player.Login()).gameMoney));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_OPENINVITATIONAL_NO_REWARD_IN_SEASON, GetError(await Claim()));
        Assert.Equal(0, (await GetWeek()).roundInfos[0].playCount);
    }

    [Fact]
    public async Task A_player_without_a_finished_round_in_a_week_has_no_paid_rank()
    {
        await player.Login();
        await player.NameTeam("Larks");
        Assert.Equal(0, (await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL)).err);
        await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(new sGAME_REQ_SINGLE_GAME_RESULT { @params = { isGiveUp = true } });
        Clock.Now += TimeSpan.FromDays(7);
        await player.Login();
        Assert.Equal(0, (await player.Ask<sGAME_ANS_OPENINVITATIONAL_MY_RANK>(new sGAME_REQ_OPENINVITATIONAL_MY_RANK())).rank);
        var reward = await player.Ask<sGAME_ANS_OPENINVITATIONAL_REWARD>(new sGAME_REQ_OPENINVITATIONAL_REWARD());
        Assert.Equal((0, 0, 0, 1), (reward.err, reward.reward1.Count, reward.rewardExp, reward.participationPrizes.Count));
    }

    [Fact]
    public async Task A_second_breakfast_extends_the_first()
    {
        const byte Breakfast = 7;
        await player.Login();
        await player.NameTeam("Larks");
        var purchase = new sGAME_REQ_SHOP_BUY
        {
            shopPage = (byte)eSHOP_PAGE.NORMAL, shopCategory = (byte)eSHOP_CATEGORY.ETC,
            shopSlotId = Breakfast, amount = 1
        };
        for (int i = 0; i < 2; i++) Assert.Equal(0, (await player.Ask<sGAME_ANS_SHOP_BUY>(purchase)).err);
        async Task<int> CountMeals(int minutesLater)
        {
            Clock.Now += TimeSpan.FromMinutes(minutesLater);
            return (await player.Ask<sGAME_ANS_BUFF_INFO>(new sGAME_REQ_BUFF_INFO())).buffList.Count;
        }
        Assert.Equal((1, 0), (await CountMeals(119), await CountMeals(2)));
    }

    [Fact]
    public async Task A_round_that_is_given_up_pays_nothing_and_makes_room_for_the_next()
    {
        await player.Login();
        await player.NameTeam("Larks");
        sGAME_REQ_SINGLE_GAME_RESULT result = TestClient.GoodRound(await player.StartRound());
        var givenUp = await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(new sGAME_REQ_SINGLE_GAME_RESULT { @params = { isGiveUp = true } });
        Assert.True(givenUp is { isGiveUp: true, err: 0, itemInfo: [] });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_INVALID_KEY, GetError(await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result)));
        Assert.Equal(0, (await player.StartRound()).err);
    }

    [Theory]
    [InlineData("another player's round", eNETWORK_ERROR_MSG.NERR_INVALID_KEY)]
    [InlineData("no round at all", eNETWORK_ERROR_MSG.NERR_INVALID_KEY)]
    [InlineData("a hole in -100", eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE)]
    [InlineData("more good shots than strokes", eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE)]
    [InlineData("good shots on holes that nobody played", eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE)]
    public async Task Impossible_results_are_refused_and_leave_the_round_open(string fault, eNETWORK_ERROR_MSG reason)
    {
        await player.Login();
        await player.NameTeam("Larks");
        using var other = new TestClient(Server.WebUrl, 2, "other");
        await other.Login();
        await other.NameTeam("Finches");
        sGAME_REQ_SINGLE_GAME_RESULT impossibleResult = TestClient.GoodRound(await player.StartRound());
        SINGLE_GAME_RESULT_PACKET_PARAMS result = impossibleResult.@params;
        if (fault == "another player's round") result.singleGameKey = (await other.StartRound()).singleGameInfo.singleGameKey;
        if (fault == "no round at all") result.singleGameKey = new sbyte[64];
        if (fault == "a hole in -100") result.singleGameResult.scoreInfo.score[4] = -100;
        if (fault == "more good shots than strokes") result.singleGameResult.scoreInfo.perfectShotCnt = 40;
        if (fault == "good shots on holes that nobody played") Array.Fill(result.singleGameResult.scoreInfo.score, 99);

        int money = (await player.Login()).gameMoney;
        Assert.Equal(reason, GetError(await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(impossibleResult)));
        sGAME_ANS_LOGIN_USER loginAfter = await player.Login();
        Assert.Equal((money, eSINGLEGAME_STATE.eSINGLE_STATE_TRAINING_PLAY), (loginAfter.gameMoney, loginAfter.isSingleGame));
    }

    /// <summary>Fairs, the weekly challenge and the league have their own messages for results.</summary>
    [Theory]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT, 1101)]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI, 1101)]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE, 0)]
    public async Task Every_mode_is_paid_and_closed_by_its_own_result(eSINGLE_GAME_MODE mode, int act)
    {
        await player.Login();
        await player.NameTeam("Larks");
        SINGLE_GAME_RESULT_PACKET_PARAMS result = TestClient.GoodRound(await player.StartRound(mode: mode, act: act)).@params;
        int exp = mode switch
        {
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT =>
                (await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(new sGAME_REQ_SINGLE_GAME_RESULT_EVENT
                {
                    singleGameReslut = result
                })).rewardExp,
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI =>
                (await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(new sGAME_REQ_SINGLE_GAME_RESULT_TRI
                {
                    singleGameResult = result
                })).rewardExp,
            _ => (await player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(new sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT
            {
                singleGameKey = result.singleGameKey,
                singleGameResult = result.singleGameResult,
            })).rewardExp,
        };
        Assert.True(exp > 0);
        Assert.Equal(eSINGLEGAME_STATE.eSINGLE_STATE_NONE, (await player.Login()).isSingleGame);
    }

    [Fact]
    public async Task A_tour_keeps_the_best_of_five_rounds_against_twenty_nine_rivals()
    {
        await player.Login();
        await player.NameTeam("Larks");
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_TOUR_NOT_START,
            GetError(await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR)));
        var tour = await player.Ask<sGAME_ANS_TOUR_START>(new sGAME_REQ_TOUR_START());
        Assert.Equal((0, (byte)eTOUR_GRADE.JUNIOR, SIZE_DEFINE.TOUR_DEFAULT_SCORE),
            (tour.err, tour.tourInfo.grade, tour.tourInfo.tourScore));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_TOUR_NOT_FINISH, GetError(await player.Ask<sGAME_ANS_TOUR_START>(new sGAME_REQ_TOUR_START())));

        foreach (int score in (int[])[2, -1, 0, 1, 3])
        {
            sGAME_REQ_SINGLE_GAME_RESULT result =
                TestClient.GoodRound(await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR));
            result.@params.singleGameResult.scoreInfo.score[3] = score;
            await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        }
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_TOUR_PLAY_COUNT,
            GetError(await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR)));
        await player.Login();
        var info = await player.Ask<sGAME_ANS_TOUR_INFO>(new sGAME_REQ_TOUR_INFO());
        Assert.Equal((-1, 5), (info.tourInfo.tourScore, info.tourInfo.playCnt));

        using var http = new HttpClient();
        string body = $$"""{"userId": "Larks", "players": [{{string.Join(',', info.tourUniqueIdGroup)}}]}""";
        string rivals =
            await (await http.PostAsync(new Uri(Server.WebUrl, "tourInfo/"), new StringContent(body))).Content.ReadAsStringAsync();
        Assert.Equal(29, System.Text.Json.JsonDocument.Parse(rivals).RootElement.GetArrayLength());
        Assert.Equal(rivals,
            await (await http.PostAsync(new Uri(Server.WebUrl, "tourInfo/"), new StringContent(body))).Content.ReadAsStringAsync());
    }

    [Theory]
    [InlineData(-30, 1, 2)]
    [InlineData(20, 30, 3)]
    [InlineData(45, 30, 3)]
    public async Task The_end_of_a_tour_pays_the_rank_and_moves_the_tier(int score, int rank, int nextTier)
    {
        await player.Login();
        await player.NameTeam("Larks");
        await player.Ask<sGAME_ANS_TOUR_START>(new sGAME_REQ_TOUR_START());
        sGAME_REQ_SINGLE_GAME_RESULT result = TestClient.GoodRound(await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR));
        Array.Fill(result.@params.singleGameResult.scoreInfo.score, score / 9);
        await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result);
        int money = (await player.Login()).gameMoney;

        Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_TOUR_FINISH, GetError(await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR)));
        var next = await player.Ask<sGAME_ANS_TOUR_START>(new sGAME_REQ_TOUR_START());
        Assert.Equal((rank == 1 ? 3000 : 300, nextTier, 2), (next.rankingReward.itemCount, next.tourInfo.tier, next.tourInfo.turn));
        Assert.Equal(money + next.rankingReward.itemCount, (await player.Login()).gameMoney);
    }

    [Fact]
    public async Task A_round_that_outlives_its_tour_is_paid_but_counts_for_no_other()
    {
        await player.Login();
        await player.NameTeam("Larks");
        await player.Ask<sGAME_ANS_TOUR_START>(new sGAME_REQ_TOUR_START());
        sGAME_REQ_SINGLE_GAME_RESULT lateResult =
            TestClient.GoodRound(await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR));
        Clock.Now += TimeSpan.FromDays(1);
        await player.Ask<sGAME_ANS_TOUR_START>(new sGAME_REQ_TOUR_START());
        Assert.Equal(0, (await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(lateResult)).err);
        Assert.Equal(SIZE_DEFINE.TOUR_DEFAULT_SCORE, (await player.Ask<sGAME_ANS_TOUR_INFO>(new sGAME_REQ_TOUR_INFO())).tourInfo.tourScore);
    }

    [Fact]
    public async Task Players_can_use_only_what_they_own()
    {
        await player.Login();
        await player.NameTeam("Larks");
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_INVALID_DECK_CHAR_TYPE, GetError(await player.StartRound(eCHAR_TYPE.D05)));
        var leader = await player.Ask<sGAME_ANS_LEADER_CHAR_CHANGE>(new sGAME_REQ_LEADER_CHAR_CHANGE { leaderCharIndex = eCHAR_TYPE.ALL });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_INVALID_DECK_CHAR_TYPE, GetError(leader));
        var reward = await player.Ask<sGAME_ANS_LEVELUP_REWARD>(new sGAME_REQ_LEVELUP_REWARD { charSlot = 0 });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, GetError(reward));
        using var other = new TestClient(Server.WebUrl, 2, "other");
        await other.Login();
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_EXIST_TEAM_NAME, GetError(await other.NameTeam("LARKS")));
        foreach (string invalidName in (string[])["X", "ThirteenChars", "<b>Owls</b>", "Two Owls", "Larks\u3040", "Larks\u0E7F",
            "\u304B\u3099\u304D"])
            Assert.Equal(eNETWORK_ERROR_MSG.NERR_WRONG_ID, GetError(await other.NameTeam(invalidName)));
        Assert.Equal("", (await other.Login()).teamName.Text());
    }

    [Fact]
    public async Task An_account_opens_only_with_its_own_token_and_device()
    {
        await player.Login();
        using var thief = new TestClient(Server.WebUrl, 1, "guess");
        Assert.Contains("NERR_AUTHFAILED", await thief.Authenticate());
        await thief.Connect();
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED, GetError(await thief.OpenSession(device: 8)));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED, GetError(await thief.Ask<sGAME_ANS_SPEND_INFO>(new sGAME_REQ_SPEND_INFO())));
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED, GetError(await thief.Ask<sGAME_ANS_SHOP_INFO>(new sGAME_REQ_SHOP_INFO())));
        var reconnect = await thief.Ask<sGAME_ANS_RECONNECT>(new sGAME_REQ_RECONNECT { vexaKey = 1, securityKey = player.SecurityKey + 1 });
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED, GetError(reconnect));
        Assert.Equal(0, (await player.Ask<sGAME_ANS_SPEND_INFO>(new sGAME_REQ_SPEND_INFO())).err);
    }

    [Fact]
    public async Task A_second_login_is_refused_once_and_ends_the_first()
    {
        await player.Login();
        using var second = new TestClient(Server.WebUrl);
        await second.Connect();
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_DUPLICATION_ID, GetError(await second.OpenSession()));
        await player.Receive<sGAME_NOT_DUPLICATE>();
        await Assert.ThrowsAsync<IOException>(player.ReceiveNext);
        await second.Connect();
        Assert.Equal(0, (await second.OpenSession()).err);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_game_whose_connection_broke_can_continue_immediately(bool isServerRestarted)
    {
        await player.Login();
        uint session = player.SecurityKey;
        if (isServerRestarted) await Restart();
        using var reconnected = new TestClient(Server.WebUrl);
        await reconnected.Connect();
        Assert.Equal(0, (await reconnected.Ask<sGAME_ANS_RECONNECT>(new sGAME_REQ_RECONNECT { vexaKey = 1, securityKey = session })).err);
        Assert.Equal(0, (await reconnected.Ask<sGAME_ANS_CHARLIST_INFO>(new sGAME_REQ_CHARLIST_INFO())).err);
    }

    [Fact]
    public async Task Every_request_is_answered()
    {
        await player.Login();
        await player.NameTeam("Larks");
        foreach (eSERVER_GAME_REQ id in Enum.GetValues<eSERVER_GAME_REQ>())
        {
            if (MessageCatalog.AnswerTo(id) is not { } answer || MessageCatalog.Create(id) is not { } request) continue;
            await player.Send(request);
            AsyncSocketClass message = await player.ReceiveNext();
            while (message is not Answer) message = await player.ReceiveNext();
            Assert.Equal(answer, MessageCatalog.GetId(message));
        }
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("endless")]
    [InlineData("text")]
    public async Task A_client_that_breaks_the_protocol_is_disconnected_alone(string fault)
    {
        await player.Login();
        using var stranger = new TestClient(Server.WebUrl);
        await stranger.Connect();
        byte[] frame = new FrameWriter(fromClient: true, 0).BuildSecured(new sGAME_REQ_SHOP_INFO()).ToArray();
        if (fault == "damaged") frame[^1] ^= 1;
        if (fault == "endless") frame = new byte[100];
        if (fault == "text") frame = Encoding.ASCII.GetBytes(string.Concat(Enumerable.Repeat("GET / HTTP/1.1\r\n", 2000)));
        await stranger.Send(frame);
        await Assert.ThrowsAnyAsync<Exception>(stranger.ReceiveNext);
        Assert.Equal(0, (await player.Ask<sGAME_ANS_SHOP_INFO>(new sGAME_REQ_SHOP_INFO())).err);
    }

    [Theory]
    [InlineData("{", eNETWORK_ERROR_MSG.NERR_JSON_ERROR)]
    [InlineData("[]", eNETWORK_ERROR_MSG.NERR_PARAM_TYPE_ERROR)]
    [InlineData("""{"player_id": 1}""", eNETWORK_ERROR_MSG.NERR_PARAM_KEY_ERROR)]
    [InlineData("""{"player_id": "1", "did": 7, "Authorization": "token"}""", eNETWORK_ERROR_MSG.NERR_PARAM_TYPE_ERROR)]
    [InlineData("""{"player_id": 1e99, "did": 7, "Authorization": "token"}""", eNETWORK_ERROR_MSG.NERR_PARAM_TYPE_ERROR)]
    [InlineData("""{"player_id": 1, "did": 7, "Authorization": ""}""", eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR)]
    public async Task Malformed_JSON_is_refused_with_a_reason(string body, eNETWORK_ERROR_MSG reason)
    {
        using var http = new HttpClient();
        HttpResponseMessage response = await http.PostAsync(new Uri(Server.WebUrl, "vexaAuth"), new StringContent(body));
        Assert.Equal((int)reason, (await response.Content.ReadFromJsonAsync<Error>())!.errCode);
    }

    sealed record Error(int errCode);
}

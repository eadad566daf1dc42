using NetMessage;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Tests;

/// <summary>What the server stores and pays for a league season.</summary>
public sealed class LeagueTests : TeamTest
{
    int season;

    private protected override async Task OnServerStarted()
    {
        await base.OnServerStarted();
        season = await StartSeason();
    }

    static Task<sGAME_ANS_SINGLE_LEAGUE_SEASON_START> StartSeason(TestClient player, eSINGLE_LEAGUE_TYPE type) =>
        player.Ask<sGAME_ANS_SINGLE_LEAGUE_SEASON_START>(new sGAME_REQ_SINGLE_LEAGUE_SEASON_START
        {
            divisionIndex = 1, leagueType = type, leagueGearType = type == eSINGLE_LEAGUE_TYPE.POST
                ? eGEAR_TYPE.NONE : eGEAR_TYPE.PUTTER, stageIndex = 1
        });

    async Task<int> StartSeason()
    {
        sGAME_ANS_SINGLE_LEAGUE_SEASON_START answer = await StartSeason(Player, eSINGLE_LEAGUE_TYPE.HALF);
        Assert.Equal((0, 8, 8), (answer.err, answer.singleLeagueMembers.Count,
            answer.singleLeagueMembers.DistinctBy(static member => member.userVexaKey).Count()));
        Assert.InRange(answer.singleLeagueMembers.Skip(1).GroupBy(static rival => HouseKey.GetGolfer(rival.userVexaKey))
            .Max(Enumerable.Count), 1, 3);
        return answer.seasonId;
    }

    Task<sGAME_ANS_SINGLE_LEAGUE_GAME_START> StartRound(int order, eSINGLE_LEAGUE_GAME_TYPE type = eSINGLE_LEAGUE_GAME_TYPE.REGULAR) =>
        Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_START>(new sGAME_REQ_SINGLE_LEAGUE_GAME_START
        { seasonId = season, gameType = type, gameOrderIndex = (byte)order, charDeck = [eCHAR_TYPE.D01] });

    static sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT BuildResult(sGAME_ANS_SINGLE_LEAGUE_GAME_START start, byte rank) =>
        new() { singleGameKey = start.singleGameInfo.singleGameKey, rank = rank, isLeagueGearEquip = true };

    async Task PlayRound(int order, byte rank, eSINGLE_LEAGUE_GAME_TYPE type = eSINGLE_LEAGUE_GAME_TYPE.REGULAR) =>
        Assert.Equal(0, (await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(BuildResult(await StartRound(order, type), rank))).err);

    async Task<SINGLE_LEAGUE_PLAY_INFO> GetRoundInfo(int round) =>
        (await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO>(new sGAME_REQ_SINGLE_LEAGUE_PLAY_INFO())).leaguePLayInfo[0].Single(info =>
            info.gameOrderIndex == round);

    async Task<int> GetGold() => (await Player.Login()).gameMoney;

    [Fact]
    public async Task A_rounds_best_try_is_kept_and_the_third_costs_money()
    {
        int money = await GetGold();
        Assert.Equal((int)NERR_BAD_SINGLE_LEAGUE_GAME_GROUP_INDEX, (await StartRound(2)).err);
        await PlayRound(1, rank: 3);
        sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT laterResult = BuildResult(await StartRound(1), rank: 5);
        for (int i = 0; i < 2; i++) await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(laterResult);
        SINGLE_LEAGUE_PLAY_INFO roundInfo = await GetRoundInfo(1);
        Assert.Equal((3, 2), (roundInfo.rank, roundInfo.playCount));
        int goldBefore = await GetGold();
        Assert.True(goldBefore > money);
        Assert.Equal(goldBefore - 400, (await StartRound(1)).remainMoney);
    }

    /// <summary>The end of the season pays for them, and a device that has lost the season shows them.</summary>
    [Fact]
    public async Task Lent_gear_gets_no_points_from_rounds_without_it()
    {
        sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT resultWithoutGear = BuildResult(await StartRound(1), rank: 1);
        resultWithoutGear.isLeagueGearEquip = false;
        int points = (await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(resultWithoutGear)).birdPoint;
        Assert.Equal(0, (await GetRoundInfo(1)).birdPoint);
        await PlayRound(1, rank: 1);
        Assert.InRange(points, 1, (await GetRoundInfo(1)).birdPoint);
    }

    /// <summary>The server can't know how many points each try has added.</summary>
    [Fact]
    public async Task Lent_gear_counts_a_rounds_tries_as_one_after_the_device_lost_the_season()
    {
        int lastPoints = 0;
        foreach (int pars in (int[])[3, 6, 9])
        {
            if (pars == 9) await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_MEMBER>(new sGAME_REQ_SINGLE_LEAGUE_MEMBER());
            sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT result = BuildResult(await StartRound(1), rank: 1);
            Array.Fill(result.singleGameResult.scoreInfo.score, 1, pars, 9 - pars);
            lastPoints = (await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(result)).birdPoint;
        }
        Assert.Equal(lastPoints, (await GetRoundInfo(1)).birdPoint);
    }

    [Fact]
    public async Task A_season_pays_once_opens_the_next_division_and_makes_room_for_another()
    {
        Assert.Equal((int)NERR_NOT_SINGLE_LEAGUE_END, (await EndRegularSeason(1)).err);
        for (int order = 1; order <= 4; order++) await PlayRound(order, rank: 1);
        Assert.Equal(0, (await EndRegularSeason(2)).err);
        Assert.Equal(2, (await EndRegularSeason(7)).regularRank); // a repeated message doesn't change it
        Assert.Equal(2, (await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_INFO>(new sGAME_REQ_SINGLE_LEAGUE_INFO())).maxDivisionIndex);
        Assert.Equal((int)NERR_NOT_SINGLE_LEAGUE_END, (await ClaimReward()).err);
        await PlayRound(1, rank: 6, eSINGLE_LEAGUE_GAME_TYPE.POST);
        // only three players continue
        Assert.Equal((int)NERR_BAD_SINGLE_LEAGUE_GAME_GROUP_INDEX, (await StartRound(2, eSINGLE_LEAGUE_GAME_TYPE.POST)).err);
        await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_POST_END>(new sGAME_REQ_SINGLE_LEAGUE_POST_END { seasonId = season, postRank = 6 });
        int money = await GetGold();
        sGAME_ANS_SINGLE_LEAGUE_REWARD paid = await ClaimReward();
        int gold = new[] { paid.rewardItem, paid.recordRankRewardItem, paid.missionRewardItem }.SelectMany(static list => list)
            .Where(static item => item.itemType == (byte)eITEM_TYPE.GOLD).Sum(static item => item.itemCount);
        Assert.Equal(450 + 200 + 300 + 1000 + 300, gold); // for places 2 and 6, a record, the mission to hold one, and that of the duel
        Assert.Equal(paid.rewardItem.Count, (await ClaimReward()).rewardItem.Count);
        Assert.Equal(money + gold, await GetGold());
        Assert.NotEqual(season, await StartSeason());

        Task<sGAME_ANS_SINGLE_LEAGUE_REGULAR_END> EndRegularSeason(byte rank) =>
            Player.Ask<sGAME_ANS_SINGLE_LEAGUE_REGULAR_END>(new sGAME_REQ_SINGLE_LEAGUE_REGULAR_END
            {
                seasonId = season,
                regularRank = rank
            });
        Task<sGAME_ANS_SINGLE_LEAGUE_REWARD> ClaimReward() => Player.Ask<sGAME_ANS_SINGLE_LEAGUE_REWARD>(new sGAME_REQ_SINGLE_LEAGUE_REWARD
        {
            seasonId = season, recordRank = [eSINGLE_LEAGUE_RECORD_RANK_CATEGORY.eSINGLE_LEAGUE_RECORD_RANK_WIN_COUNT,
                eSINGLE_LEAGUE_RECORD_RANK_CATEGORY.eSINGLE_LEAGUE_RECORD_RANK_WIN_COUNT]
        });
    }

    [Fact]
    public async Task A_round_that_ends_after_its_season_is_paid_but_does_not_count()
    {
        sGAME_ANS_SINGLE_LEAGUE_GAME_START round = await StartRound(1);
        await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GIVE_UP>(new sGAME_REQ_SINGLE_LEAGUE_GIVE_UP());
        season = await StartSeason();
        Assert.Equal(0, (await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(BuildResult(round, rank: 1))).err);
        Assert.Empty((await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO>(new sGAME_REQ_SINGLE_LEAGUE_PLAY_INFO())).leaguePLayInfo);
    }

    /// <summary>Nothing that happens in finals would count for the missions.</summary>
    [Fact]
    public async Task A_season_with_only_finals_has_no_missions()
    {
        await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GIVE_UP>(new sGAME_REQ_SINGLE_LEAGUE_GIVE_UP());
        sGAME_ANS_SINGLE_LEAGUE_SEASON_START finals = await StartSeason(Player, eSINGLE_LEAGUE_TYPE.POST);
        Assert.Equal((0, 0), (finals.err, finals.missionList.Count));
    }

    [Theory]
    [InlineData(eSINGLE_LEAGUE_GAME_TYPE.REGULAR)]
    [InlineData(eSINGLE_LEAGUE_GAME_TYPE.EVENT)] // balls to the pin
    public async Task Items_used_in_a_round_are_gone(eSINGLE_LEAGUE_GAME_TYPE type)
    {
        await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GIVE_UP>(new sGAME_REQ_SINGLE_LEAGUE_GIVE_UP());
        season = (await StartSeason(Player, eSINGLE_LEAGUE_TYPE.FULL)).seasonId;
        SPEND_ITEM ownedItem = await GetFirstItem();
        sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT result = BuildResult(await StartRound(1, type), rank: 1);
        result.useSpendItem = [new SPEND_ITEM { spendId = ownedItem.spendId, spendCnt = 1 }];
        for (int i = 0; i < 2; i++) await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(result);
        Assert.Equal(ownedItem.spendCnt - 1, (await GetFirstItem()).spendCnt);
    }

    /// <summary>The menu says how close the balls must come for each prize.</summary>
    [Theory]
    [InlineData(5_000, 500)]
    [InlineData(5_400, 300)]
    [InlineData(15_001, 150)]
    public async Task Near_pin_balls_are_paid_by_their_total_distance(int millimetres, int gold)
    {
        await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GIVE_UP>(new sGAME_REQ_SINGLE_LEAGUE_GIVE_UP());
        season = (await StartSeason(Player, eSINGLE_LEAGUE_TYPE.FULL)).seasonId;
        sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT balls = BuildResult(await StartRound(1, eSINGLE_LEAGUE_GAME_TYPE.EVENT), rank: 1);
        balls.singleGameResult.scoreInfo.score[0] = millimetres;
        Assert.Equal(gold, (await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(balls)).itemInfo[0].itemCount);
    }

    /// <summary>Even if the device only wants to begin something else.</summary>
    [Fact]
    public async Task Abandoned_near_pin_balls_count_as_a_try()
    {
        await Player.Ask<sGAME_ANS_SINGLE_LEAGUE_GIVE_UP>(new sGAME_REQ_SINGLE_LEAGUE_GIVE_UP());
        season = (await StartSeason(Player, eSINGLE_LEAGUE_TYPE.FULL)).seasonId;
        Assert.Equal(0, (await StartRound(1, eSINGLE_LEAGUE_GAME_TYPE.EVENT)).err);
        await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(new sGAME_REQ_SINGLE_GAME_RESULT { @params = { isGiveUp = true } });
        Assert.Equal(1, (await GetRoundInfo(round: 3)).playCount);
    }

    async Task<SPEND_ITEM> GetFirstItem() => (await Player.Ask<sGAME_ANS_SPEND_INFO>(new sGAME_REQ_SPEND_INFO())).spendInfos[0];

    /// <summary>House players ask newcomers to be friends.</summary>
    [Fact]
    public async Task A_friends_golfer_comes_along_where_two_may_play_and_then_rests()
    {
        using var other = new TestClient(Server.WebUrl, 2);
        await other.Login();
        await other.NameTeam("Wrens");
        season = (await StartSeason(other, eSINGLE_LEAGUE_TYPE.FULL)).seasonId;
        long friend = (await other.Ask<sGAME_ANS_COMMUNITY_INFO>(new sGAME_REQ_COMMUNITY_INFO())).friendRequestList is [var first, ..]
            ? first.friendVexaKey : (await other.Receive<sGAME_NOT_FRIEND_UPDATE>(static _ => true)).updateUserInfo.friendVexaKey;
        Assert.Equal((int)NERR_BAD_PACKET_PARAM_VALUE, (await StartRoundWithFriend(1)).err);
        foreach (int order in (int[])[1, 2])
            await other.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(BuildResult(await StartRoundWithFriend(order, withFriend: false),
                rank: 1));
        Assert.Equal((int)NERR_NOT_EXIST_FRIEND, (await StartRoundWithFriend(3)).err);
        await other.Ask<sGAME_ANS_FRIEND_ACCEPT>(new sGAME_REQ_FRIEND_ACCEPT { acceptType = 1 });
        Assert.Equal((0, friend), await StartRoundWithFriend(3) is var start ? (start.err, start.friendVexaKey) : default);
        Assert.Equal((int)NERR_BAD_PACKET_PARAM_VALUE, (await StartRoundWithFriend(3)).err);
        FRIEND_INFO friendInfo =
            (await other.Ask<sGAME_ANS_FRIEND_ACCEPT>(new sGAME_REQ_FRIEND_ACCEPT { friendVexakey = friend })).friendAcceptList.Single();
        // sent with everything else that is new about this friend
        Assert.Equal(Clock.Now.UtcDateTime, friendInfo.playUseTime.ToDateTime(), TimeSpan.FromSeconds(1));
        Clock.Now += TimeSpan.FromHours(1);
        sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT sharedResult = BuildResult(await StartRoundWithFriend(3), rank: 1);
        sharedResult.courseRecord.Add(new COURSE_RECORD_PACKET { courseId = 101, playholeCnt = 9 });
        Assert.Equal(0, (await other.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(sharedResult)).err);
        using var http = new HttpClient();
        Assert.NotEqual("[]", await GetCourseRecords(eCHAR_TYPE.ALL));
        Assert.Equal("[]", await GetCourseRecords(eCHAR_TYPE.D01)); // the guest played every second hole

        Task<string> GetCourseRecords(eCHAR_TYPE golfer) =>
            http.GetStringAsync(new Uri(Server.WebUrl, $"COURSERECORD/Wrens/2/{(int)golfer}"));

        Task<sGAME_ANS_SINGLE_LEAGUE_GAME_START> StartRoundWithFriend(int order, bool withFriend = true) =>
            other.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_START>(new sGAME_REQ_SINGLE_LEAGUE_GAME_START
            {
                seasonId = season, gameType = eSINGLE_LEAGUE_GAME_TYPE.REGULAR, gameOrderIndex = (byte)order, charDeck = [eCHAR_TYPE.D01],
                friendVexaKey = withFriend ? friend : 0,
            });
    }
}

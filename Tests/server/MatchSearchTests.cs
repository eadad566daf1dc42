using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Ranked matches between people: who meets whom, who plays against a recorded round, and what a match earns.</summary>
public sealed class MatchSearchTests : ServerTest
{
    readonly TestClient[] players = new TestClient[3];

    TestClient FirstPlayer => players[0];

    TestClient SecondPlayer => players[1];

    bool isPublic;

    private protected override ServerOptions Options => new(AllowsCheats: true, IsPublic: isPublic);

    private protected override async Task OnServerStarted()
    {
        for (int i = 0; i < players.Length; i++) players[i] = await AddPlayer(i + 1, $"Team{i}");
    }

    static async Task SearchMatch(TestClient player, ushort points)
    {
        await player.SetPoints(points);
        await player.Send(new sGAME_REQ_MATCHING_MATCH_MODE());
        await player.Receive<sGAME_ANS_ROOM_CREATE>();
        await player.Ask<sGAME_ANS_SERVER_TIME>(new sGAME_REQ_SERVER_TIME()); // by now, the server has handled the search
    }

    /// <summary>The outcome of a search. Time passes until there is one.</summary>
    async Task<(Type News, int Seconds)> GetOutcome(TestClient player)
    {
        for (int seconds = 0; ; seconds++)
        {
            await player.Ask<sGAME_ANS_SERVER_TIME>(new sGAME_REQ_SERVER_TIME());
            if (player.Notices.Find(static notice => notice is sGAME_NOT_WAIT_ROOM_BREAK or sGAME_ANS_MULTIPLAY_CHANNEL_MOVE) is { } notice)
                return (notice.GetType(), seconds);
            Clock.Advance(TimeSpan.FromSeconds(1));
        }
    }

    static async Task MoveToMatchServer(TestClient player)
    {
        Assert.Equal(eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE, (await player.Receive<sGAME_ANS_MULTIPLAY_CHANNEL_MOVE>()).chType);
        await player.Connect();
        var entered =
            await player.Ask<sGAME_ANS_MULTIPLAY_CHANNEL_ENTER>(new sGAME_REQ_MULTIPLAY_CHANNEL_ENTER
            {
                vexaKey = player.Key,
                securityKey = player.SecurityKey
            });
        Assert.Equal((0, eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE), (entered.err, entered.chType));
    }

    [Theory]
    [InlineData(500, 540, typeof(sGAME_ANS_MULTIPLAY_CHANNEL_MOVE), 0)]
    [InlineData(500, 640, typeof(sGAME_ANS_MULTIPLAY_CHANNEL_MOVE), 4)]
    [InlineData(500, 1000, typeof(sGAME_ANS_MULTIPLAY_CHANNEL_MOVE), 10)]
    [InlineData(500, 1500, typeof(sGAME_NOT_WAIT_ROOM_BREAK), 3)] // there is nobody to wait for
    [InlineData(500, 50, typeof(sGAME_NOT_WAIT_ROOM_BREAK), 3)] // beginners don't meet other players
    [InlineData(2800, 4500, typeof(sGAME_ANS_MULTIPLAY_CHANNEL_MOVE), 8)]
    public async Task Two_players_meet_as_soon_as_their_points_are_close_enough(int firstPoints, int secondPoints, Type expectedNotice,
        int seconds)
    {
        await SearchMatch(FirstPlayer, (ushort)firstPoints);
        await SearchMatch(SecondPlayer, (ushort)secondPoints);
        Assert.Equal((expectedNotice, seconds), await GetOutcome(FirstPlayer));
    }

    /// <summary>The player hears just as early that there is no opponent.</summary>
    [Fact]
    public async Task Newcomers_do_not_lengthen_anybodys_wait()
    {
        await SearchMatch(FirstPlayer, 500);
        for (int i = 0; i < 10; i++)
        {
            await SearchMatch(SecondPlayer, 3000);
            Clock.Advance(TimeSpan.FromSeconds(0.5));
        }
        await FirstPlayer.Ask<sGAME_ANS_SERVER_TIME>(new sGAME_REQ_SERVER_TIME());
        Assert.Contains(FirstPlayer.Notices, static notice => notice is sGAME_NOT_WAIT_ROOM_BREAK);
    }

    [Fact]
    public async Task A_player_who_found_an_opponent_switches_servers_and_plays()
    {
        await SearchMatch(FirstPlayer, 460);
        await SearchMatch(SecondPlayer, 440); // still in the grade below
        await MoveToMatchServer(FirstPlayer);
        await MoveToMatchServer(SecondPlayer);
        sGAME_NOT_ROOM_START start = await FirstPlayer.Receive<sGAME_NOT_ROOM_START>();
        Assert.Equal((3, 4), (start.playHoleCnt, start.courseHoleIds.Count(static hole => hole > 0)));
        Assert.Equal(start.courseHoleIds, (await SecondPlayer.Receive<sGAME_NOT_ROOM_START>()).courseHoleIds);
        Assert.Equal([1, 2], FirstPlayer.Notices.OfType<sGAME_NOT_ROOM_JOIN>().Select(static notice => notice.joinInfo.userVexaKey));
    }

    async Task StartMatch()
    {
        await SearchMatch(FirstPlayer, 460);
        await SearchMatch(SecondPlayer, 440);
        await MoveToMatchServer(FirstPlayer);
        await MoveToMatchServer(SecondPlayer);
        await RoomTests.LoadHole(FirstPlayer, SecondPlayer);
    }

    static async Task<sCACHE_MATCH_INFO> GetMatchInfo(TestClient player) =>
        (await player.Ask<sGAME_ANS_MATCH_INFO>(new sGAME_REQ_MATCH_INFO())).matchInfo;

    /// <summary>One player needs a single stroke for each hole, and picks up a box with the first ball.</summary>
    [Fact]
    public async Task An_online_match_pays_like_one_against_a_recorded_round()
    {
        await StartMatch();
        for (int i = 0; i < 2; i++) await FirstPlayer.Ask<sGAME_ANS_FIELD_BOX_GET>(new sGAME_REQ_FIELD_BOX_GET());
        await RoomTests.PlayStroke(FirstPlayer, eTERRAIN_TYPE.HOLE);
        while ((await GetMatchInfo(FirstPlayer)).lastHoleInOneBoxGainTime.ToDateTime().Date != Clock.Now.Date) await Task.Delay(10);
        await RoomTests.PlayStroke(SecondPlayer);
        await RoomTests.LoadHole(FirstPlayer, SecondPlayer);
        await RoomTests.PlayStroke(FirstPlayer, eTERRAIN_TYPE.HOLE);
        await RoomTests.PlayStroke(SecondPlayer);

        Assert.Equal((eRESULT.WINNER, 1), await FirstPlayer.Receive<sGAME_NOT_GAME_RESULT>() is var result
            ? (result.gameResult, result.holeInOneRewards.Count) : default);
        Assert.Equal((485, 1, 1), (await FirstPlayer.Receive<sGAME_NOT_MATCH_INFO_UPDATE>()).matchInfo is var matchInfo
            ? (matchInfo.ladderPoint, matchInfo.totalWin, matchInfo.winningStreak) : default);
        sGAME_NOT_MATCH_MODE_REWARD reward = await FirstPlayer.Receive<sGAME_NOT_MATCH_MODE_REWARD>();
        // 15 of the points are for the grade
        Assert.Equal((1, true, true, true), (reward.fieldBoxRewards.Count, reward.exp > 0, reward.coin > 0, reward.birdPoint > 15));
        Assert.Contains(reward.rewards, static item => (eITEM_TYPE)item.itemType == eITEM_TYPE.CUPIN_KEY);
        Assert.Equal(423, (await SecondPlayer.Receive<sGAME_NOT_MATCH_INFO_UPDATE>()).matchInfo.ladderPoint);
        Assert.Empty((await SecondPlayer.Receive<sGAME_NOT_MATCH_MODE_REWARD>()).fieldBoxRewards);
        Assert.NotEmpty((await SecondPlayer.Receive<sGAME_NOT_MATCH_LOSE_REWARD>()).rewards);
    }

    /// <summary>Even a hole that the player loses without finishing it counts. The game counts the holes itself.</summary>
    [Fact]
    public async Task Each_hole_of_a_match_uses_its_tailwind()
    {
        var booster = new BOOSTER_INFO
        {
            gameMode = (byte)eTOTAL_GAME_MODE.MATCH, boosterRewardType = (byte)eBOOSTER_REWARD_TYPE.COIN,
            isActive = true
        };
        await SecondPlayer.Ask<sGAME_ANS_BOOSTER_INFO_UPDATE>(new sGAME_REQ_BOOSTER_INFO_UPDATE { boosterInfos = [booster] });
        await SecondPlayer.Ask<sGAME_ANS_SHOP_BUY>(new sGAME_REQ_SHOP_BUY
        {
            shopPage = (byte)eSHOP_PAGE.NORMAL,
            shopCategory = (byte)eSHOP_CATEGORY.ETC, shopSlotId = 12, amount = 1
        });
        int tailwindBefore = await CountTailwind();
        await StartMatch();
        await RoomTests.PlayStroke(FirstPlayer, eTERRAIN_TYPE.HOLE);
        await RoomTests.PlayStroke(SecondPlayer);
        await RoomTests.LoadHole(FirstPlayer, SecondPlayer);
        await RoomTests.PlayStroke(FirstPlayer, eTERRAIN_TYPE.HOLE);
        await RoomTests.PlayStroke(SecondPlayer);
        await SecondPlayer.Receive<sGAME_NOT_MATCH_MODE_REWARD>();
        Assert.Equal(tailwindBefore - 2 * 2, await CountTailwind());

        async Task<int> CountTailwind() =>
            (await SecondPlayer.Ask<sGAME_ANS_SPEND_INFO>(new sGAME_REQ_SPEND_INFO())).spendInfos.Single(static pile => pile.spendId == 16)
            .spendCnt;
    }

    [Fact]
    public async Task A_ball_that_drops_counts_even_if_the_opponent_has_left()
    {
        await StartMatch();
        await FirstPlayer.Send(new sGAME_REQ_GAME_SHOT1());
        await FirstPlayer.Ask<sGAME_ANS_GAME_SHOT2>(new sGAME_REQ_GAME_SHOT2 { shotInfo = { endAreaType = (sbyte)eTERRAIN_TYPE.HOLE } });
        await SecondPlayer.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
        Assert.Contains((await FirstPlayer.Receive<sGAME_NOT_MATCH_MODE_REWARD>()).rewards,
            static item => (eITEM_TYPE)item.itemType == eITEM_TYPE.CUPIN_KEY);
    }

    [Fact]
    public async Task A_player_who_leaves_loses_and_the_one_who_stays_is_paid()
    {
        await StartMatch();
        await SecondPlayer.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
        Assert.Equal(485, (await FirstPlayer.Receive<sGAME_NOT_MATCH_INFO_UPDATE>()).matchInfo.ladderPoint);
        await FirstPlayer.Receive<sGAME_NOT_MATCH_MODE_REWARD>();
        Assert.Equal(423, (await SecondPlayer.Receive<sGAME_NOT_MATCH_INFO_UPDATE>()).matchInfo.ladderPoint);
        Assert.Empty(SecondPlayer.Notices.OfType<sGAME_NOT_MATCH_MODE_REWARD>());
    }

    /// <summary>Otherwise, two players could let each other win several times a second.</summary>
    [Fact]
    public async Task A_match_left_before_it_can_have_been_played_has_no_winner()
    {
        isPublic = true;
        await Restart();
        await StartMatch();
        await SecondPlayer.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
        Assert.Equal(460, (await FirstPlayer.Receive<sGAME_NOT_MATCH_INFO_UPDATE>()).matchInfo.ladderPoint);
        Assert.Empty((await FirstPlayer.Receive<sGAME_NOT_MATCH_MODE_REWARD>()).rewards);
        Assert.Equal(423, (await SecondPlayer.Receive<sGAME_NOT_MATCH_INFO_UPDATE>()).matchInfo.ladderPoint);
    }

    [Fact]
    public async Task A_player_who_cancels_as_his_match_opens_loses_nothing()
    {
        await SearchMatch(FirstPlayer, 460);
        await SearchMatch(SecondPlayer, 440);
        await MoveToMatchServer(FirstPlayer);
        await MoveToMatchServer(SecondPlayer);
        await SecondPlayer.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
        Assert.Equal(485, (await FirstPlayer.Receive<sGAME_NOT_MATCH_INFO_UPDATE>()).matchInfo.ladderPoint);
        Assert.Equal((440, 0),
            await GetMatchInfo(SecondPlayer) is var matchInfo ? (matchInfo.ladderPoint, matchInfo.loseRewardIdx) : default);
    }

    [Fact]
    public async Task A_player_is_never_in_two_rooms_when_his_match_begins()
    {
        await SearchMatch(FirstPlayer, 460);
        await SearchMatch(SecondPlayer, 440);
        await MoveToMatchServer(FirstPlayer);
        var answer = await FirstPlayer.Ask<sGAME_ANS_ROOM_CREATE>(new sGAME_REQ_ROOM_CREATE_FRIENDLY { stageId = 10101, playHoleCnt = 1 });
        await MoveToMatchServer(SecondPlayer);
        await FirstPlayer.Receive<sGAME_NOT_ROOM_START>();
        var lateJoin = await players[2].Ask<sGAME_ANS_ROOM_JOIN>(new sGAME_REQ_ROOM_JOIN { roomIndex = (ushort)answer.index });
        Assert.Equal((0, eNETWORK_ERROR_MSG.NERR_INVALID_ROOM), (answer.err, (eNETWORK_ERROR_MSG)lateJoin.err));
    }

    [Fact]
    public async Task A_disconnected_player_returns_to_his_match_and_wins_it()
    {
        await StartMatch();
        await RoomTests.PlayStroke(FirstPlayer);
        SecondPlayer.Dispose();
        await FirstPlayer.Receive<sGAME_NOT_PLAYER_CLOSE>();
        players[1] = DisposeAtEnd(new TestClient(Server.WebUrl, 2));
        MULTIPLAYING_INFO playingInfo = (await SecondPlayer.Login()).multiPlayingInfo;
        Assert.Equal((true, eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE), (playingInfo.IsAiMultiPlaying, playingInfo.chType));
        await SecondPlayer.Ask<sGAME_ANS_CONTINUE_MULTI_GAME>(new sGAME_REQ_CONTINUE_MULTI_GAME { roomIdx = playingInfo.multiPlayRoomIdx });
        Assert.Equal(1, await RoomTests.PlayStroke(SecondPlayer, eTERRAIN_TYPE.HOLE));
        await FirstPlayer.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
        Assert.Equal(465, (await SecondPlayer.Receive<sGAME_NOT_MATCH_INFO_UPDATE>()).matchInfo.ladderPoint);
    }

    [Fact]
    public async Task The_grade_limits_how_many_items_a_player_may_use()
    {
        await StartMatch();
        SPEND_ITEM pile = (await FirstPlayer.Receive<sGAME_NOT_ROOM_JOINER_SPEND_ITEMS>()).spendInfos[0][0];
        int max = RoomSettings.GetMaxUses(pile.spendId, MatchRules.GetLimits(MatchRules.GradeLadder.Of(440))), used = 0;
        while (used <= pile.spendCnt
            && (await FirstPlayer.Ask<sGAME_ANS_SPEND_USE>(new sGAME_REQ_SPEND_USE { itemUniqueId = pile.itemUniqueId })).err == 0) used++;
        Assert.InRange(max, 1, pile.spendCnt - 1);
        Assert.Equal(max, used);
    }

    /// <summary>At the top, the grade depends on the place, both for the pay and for the emblem.</summary>
    [Theory]
    [InlineData(5000, eMATCH_GRADE.GOLDEN_LION)]
    [InlineData(2690, eMATCH_GRADE.MASTER_2)]
    public async Task Ranks_decide_above_master(int points, eMATCH_GRADE grade)
    {
        await FirstPlayer.SetPoints((ushort)points);
        sGAME_REQ_SINGLE_GAME_RESULT round =
            TestClient.GoodRound(await FirstPlayer.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH));
        round.@params.singleGameResult.rank = (ushort)eRESULT.WINNER;
        await FirstPlayer.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(round);
        sCACHE_MATCH_INFO info = (await FirstPlayer.Receive<sGAME_NOT_MATCH_INFO_UPDATE>()).matchInfo;
        Assert.Equal((grade, grade), (info.grade, info.allTimeBestGrade));
        Assert.Equal(grade, (await GetMatchInfo(FirstPlayer)).grade);
    }

    /// <summary>The player who is still there plays against a recorded round.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_player_does_not_wait_for_an_opponent_who_turned_away(bool announcesLeaving)
    {
        await SearchMatch(FirstPlayer, 500);
        await SearchMatch(SecondPlayer, 500);
        await MoveToMatchServer(FirstPlayer);
        if (announcesLeaving) await SecondPlayer.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
        else await PassTime(FirstPlayer, 25);
        await FirstPlayer.Receive<sGAME_NOT_WAIT_ROOM_BREAK>();
        await SearchMatch(FirstPlayer, 500);
        await SearchMatch(players[2], 500);
        await MoveToMatchServer(players[2]);
        await FirstPlayer.Receive<sGAME_NOT_ROOM_START>();
    }

    [Fact]
    public async Task A_player_who_arrives_after_his_opponent_left_is_told()
    {
        await SearchMatch(FirstPlayer, 500);
        await SearchMatch(SecondPlayer, 500);
        await FirstPlayer.Receive<sGAME_ANS_MULTIPLAY_CHANNEL_MOVE>();
        FirstPlayer.Dispose();
        await SecondPlayer.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
        await FirstPlayer.Connect();
        await FirstPlayer.Ask<sGAME_ANS_MULTIPLAY_CHANNEL_ENTER>(new sGAME_REQ_MULTIPLAY_CHANNEL_ENTER
        {
            vexaKey = FirstPlayer.Key,
            securityKey = FirstPlayer.SecurityKey
        });
        await FirstPlayer.Receive<sGAME_NOT_WAIT_ROOM_BREAK>();
    }
}

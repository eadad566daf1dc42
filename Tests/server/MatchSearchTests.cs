using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Ranked matches between people: who meets whom, and who plays against a recorded round.</summary>
public sealed class MatchSearchTests : ServerTest
{
    readonly TestClient[] games = new TestClient[3];

    TestClient One => games[0];

    TestClient Two => games[1];

    private protected override ServerExtras Extras => new(AnswersCheats: true);

    private protected override async Task Open()
    {
        for (int i = 0; i < games.Length; i++) games[i] = await Come(i + 1, $"Team{i}");
    }

    static Task SetPoints(TestClient game, ushort points) => game.Ask<sGAME_ANS_CHEAT_LADDER_POINT>(new sGAME_REQ_CHEAT_LADDER_POINT { ladderPoint = points });

    static async Task Search(TestClient game, ushort points)
    {
        await SetPoints(game, points);
        await game.Send(new sGAME_REQ_MATCHING_MATCH_MODE());
        await game.Hear<sGAME_ANS_ROOM_CREATE>();
    }

    /// <summary>What comes of a search. Time passes until then.</summary>
    async Task<(Type News, int Seconds)> Wait(TestClient game)
    {
        for (int seconds = 0; ; seconds++)
        {
            await game.Ask<sGAME_ANS_SERVER_TIME>(new sGAME_REQ_SERVER_TIME());
            if (game.Notices.Find(static notice => notice is sGAME_NOT_WAIT_ROOM_BREAK or sGAME_ANS_MULTIPLAY_CHANNEL_MOVE) is { } news) return (news.GetType(), seconds);
            Clock.Pass(TimeSpan.FromSeconds(1));
        }
    }

    static async Task Move(TestClient game)
    {
        Assert.Equal(eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE, (await game.Hear<sGAME_ANS_MULTIPLAY_CHANNEL_MOVE>()).chType);
        await game.Connect();
        var entered = await game.Ask<sGAME_ANS_MULTIPLAY_CHANNEL_ENTER>(new sGAME_REQ_MULTIPLAY_CHANNEL_ENTER { vexaKey = game.Key, securityKey = game.SecurityKey });
        Assert.Equal((0, eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE), (entered.err, entered.chType));
    }

    [Theory]
    [InlineData(500, 540, typeof(sGAME_ANS_MULTIPLAY_CHANNEL_MOVE), 0)]
    [InlineData(500, 640, typeof(sGAME_ANS_MULTIPLAY_CHANNEL_MOVE), 4)]
    [InlineData(500, 1000, typeof(sGAME_ANS_MULTIPLAY_CHANNEL_MOVE), 10)]
    [InlineData(500, 1500, typeof(sGAME_NOT_WAIT_ROOM_BREAK), 3)] // nothing to wait for
    [InlineData(500, 50, typeof(sGAME_NOT_WAIT_ROOM_BREAK), 3)] // beginners meet nobody
    [InlineData(2800, 4500, typeof(sGAME_ANS_MULTIPLAY_CHANNEL_MOVE), 8)]
    public async Task Two_meet_as_soon_as_their_points_are_near_enough(int mine, int theirs, Type news, int seconds)
    {
        await Search(One, (ushort)mine);
        await Search(Two, (ushort)theirs);
        Assert.Equal((news, seconds), await Wait(One));
    }

    [Fact]
    public async Task Who_has_found_an_opponent_changes_his_connection_and_plays()
    {
        await Search(One, 460);
        await Search(Two, 440); // still in the grade below
        await Move(One);
        await Move(Two);
        sGAME_NOT_ROOM_START start = await One.Hear<sGAME_NOT_ROOM_START>();
        Assert.Equal((3, 4), (start.playHoleCnt, start.courseHoleIds.Count(static hole => hole > 0)));
        Assert.Equal(start.courseHoleIds, (await Two.Hear<sGAME_NOT_ROOM_START>()).courseHoleIds);
        Assert.Equal([1, 2], One.Notices.OfType<sGAME_NOT_ROOM_JOIN>().Select(static notice => notice.joinInfo.userVexaKey));
    }

    /// <summary>Whoever is still there plays against a recorded round.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Nobody_waits_for_an_opponent_who_turns_away(bool says)
    {
        await Search(One, 500);
        await Search(Two, 500);
        await Move(One);
        if (says) await Two.Ask<sGAME_ANS_ROOM_LEAVE>(new sGAME_REQ_ROOM_LEAVE());
        else Clock.Pass(TimeSpan.FromSeconds(22));
        await One.Hear<sGAME_NOT_WAIT_ROOM_BREAK>();
        await Search(One, 500);
        await Search(games[2], 500);
        await Move(games[2]);
        await One.Hear<sGAME_NOT_ROOM_START>();
    }
}

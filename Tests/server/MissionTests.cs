using System.Net;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class MissionTests : IAsyncLifetime
{
    const int Train = 5, FinishFour = 8, TrainFourTimes = 4;

    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;
    readonly ManualClock clock = new(); // a Friday
    GameServer server = null!;
    TestClient player = null!;

    public async Task InitializeAsync()
    {
        server = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(folder, "players.db"), clock);
        player = new TestClient(server.Web);
        await player.Login();
        await player.NameTeam("Larks");
    }

    public async Task DisposeAsync()
    {
        player.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    async Task<int> Today(int mission) => (await player.Ask<sGAME_ANS_MISSION_DAILY_INFO>(new sGAME_REQ_MISSION_DAILY_INFO()))
        .missionDailyInfo.Single(entry => entry.missionID == mission).missionCount;

    async Task<int> ThisWeek(int mission) => (await player.Ask<sGAME_ANS_MISSION_WEEKLY_INFO>(new sGAME_REQ_MISSION_WEEKLY_INFO()))
        .missionWeeklyInfo.Single(entry => entry.missionID == mission).missionCount;

    async Task<sGAME_ANS_MISSION_DAILY_COMPLETE> Claim(int mission) =>
        await player.Ask<sGAME_ANS_MISSION_DAILY_COMPLETE>(new sGAME_REQ_MISSION_DAILY_COMPLETE { missionID = mission });

    [Fact]
    public async Task A_round_counts_for_the_day_and_the_week_and_is_rewarded_once()
    {
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE, (eNETWORK_ERROR_MSG)(await Claim(Train)).err);
        for (int i = 0; i < 2; i++) await player.Finish(TestClient.GoodRound(await player.StartRound()));
        Assert.Equal(1, (await player.Hear<sGAME_NOT_MISSION_DAILY_UPDATE>(notice => notice.missionDailyInfo.missionID == Train)).missionDailyInfo.missionCount);
        Assert.Equal((1, 2, 2), (await Today(Train), await Today(FinishFour), await ThisWeek(TrainFourTimes))); // logging in was the other

        int money = (await player.Login()).gameMoney;
        int paid = (await Claim(Train)).rewardInfo.Single().itemCount;
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM, (eNETWORK_ERROR_MSG)(await Claim(Train)).err);
        Assert.Equal(money + paid, (await player.Login()).gameMoney);

        clock.Now += TimeSpan.FromDays(1);
        Assert.Equal((0, 2), (await Today(Train), await ThisWeek(TrainFourTimes)));
        clock.Now += TimeSpan.FromDays(2);
        Assert.Equal(0, await ThisWeek(TrainFourTimes));
    }
}

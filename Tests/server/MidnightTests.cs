using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Many players at the end of a day, without their games.</summary>
public sealed class MidnightTests : IDisposable
{
    const int Players = 500, TrainingMission = 5;

    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-midnight-").FullName;
    readonly ManualClock clock = new();
    readonly Store store;
    readonly OnlinePlayers online;
    readonly Accounts accounts;
    readonly Missions missions;

    public MidnightTests()
    {
        store = new Store(Path.Combine(folder, "players.db"));
        online = new OnlinePlayers(clock);
        accounts = new Accounts(store, online);
        missions = new Missions(new Prizes(new Meals(clock), new Mailbox(clock), new Coupons(clock)), new Visits(clock), clock);
        accounts.Counters = [missions];
    }

    public void Dispose()
    {
        online.Dispose();
        store.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    Task TrainOnce() => Task.WhenAll(Enumerable.Range(1, Players).Select(player =>
        accounts.Visit(player, static player => player.Account.ReportDeed(eMISSION_TYPE.TRAINING, eMISSION_SUBTYPE.PLAY))));

    /// <summary>All players claim their reward twice at the same time.</summary>
    Task ClaimTwice() => Task.WhenAll(Enumerable.Range(2, 2 * Players).Select(claim => accounts.Visit(claim / 2, player =>
        missions.Reward(player, new sGAME_REQ_MISSION_DAILY_COMPLETE { missionID = TrainingMission },
            new sGAME_ANS_MISSION_DAILY_COMPLETE()))));

    /// <returns>The gold that all players have. The test fails if somebody has a different amount.</returns>
    int GetCommonGold() =>
        Assert.Single(Enumerable.Range(1, Players).Select(player => store.Load(player).Money(eITEM_TYPE.GOLD)).Distinct());

    [Fact]
    public async Task Every_counter_resets_once_and_every_reward_is_paid_once()
    {
        await TrainOnce();
        await ClaimTwice();
        int reward = GetCommonGold();
        Assert.True(reward > 0);

        clock.Now = clock.Now.Date.AddDays(1).AddMinutes(-1);
        await Task.WhenAll(TrainOnce(), ClaimTwice(), Task.Run(() => clock.Now = clock.Now.AddMinutes(2)));
        await TrainOnce();
        await ClaimTwice();
        Assert.Equal(2 * reward, GetCommonGold());

        clock.Now = clock.Now.AddDays(-1); // the clock is wrong for a while
        await TrainOnce();
        await ClaimTwice();
        clock.Now = clock.Now.AddDays(1);
        await TrainOnce();
        await ClaimTwice();
        Assert.Equal(2 * reward, GetCommonGold());
    }
}

using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>Tins are baked by the server's clock, whether the player is online or not.</summary>
public sealed class BiscuitTinTests : TeamTest
{
    async Task<int> CountReadyTins() =>
        (await Player.Ask<sGAME_ANS_REWARD_TIME_EVENT_INFO>(new sGAME_REQ_REWARD_TIME_EVENT_INFO())).eventInfo.rewardableCount;

    async Task<bool> ClaimTin()
    {
        var answer = await Player.Ask<sGAME_ANS_REWARD_TIME_EVENT_REWARD>(new sGAME_REQ_REWARD_TIME_EVENT_REWARD());
        return answer.err == 0 && Assert.Single(answer.rewardItems) is [{ itemCount: > 0 }];
    }

    [Fact]
    public async Task A_tin_is_ready_every_four_hours_and_two_fit_on_the_shelf()
    {
        Assert.Equal(1, await CountReadyTins());
        Assert.True(await ClaimTin());
        Assert.False(await ClaimTin());
        Clock.Now += TimeSpan.FromHours(3.9);
        Assert.Equal(0, await CountReadyTins());
        Clock.Now += TimeSpan.FromHours(0.2);
        Assert.Equal(1, await CountReadyTins());
        Clock.Now += TimeSpan.FromDays(30);
        Assert.Equal(2, await CountReadyTins());
        Assert.True(await ClaimTin());
        Clock.Now += TimeSpan.FromHours(3.9); // no time is saved up while the shelf is full
        Assert.Equal(1, await CountReadyTins());
        Clock.Now += TimeSpan.FromHours(0.2);
        Assert.Equal(2, await CountReadyTins());
    }

    [Fact]
    public async Task A_clock_that_was_ahead_does_not_stop_the_baking()
    {
        Clock.Now += TimeSpan.FromDays(300);
        Assert.True(await ClaimTin());
        Clock.Now -= TimeSpan.FromDays(300);
        Assert.Equal(0, await CountReadyTins());
        Clock.Now += TimeSpan.FromHours(4.1);
        Assert.Equal(1, await CountReadyTins());
    }
}

using System.Net;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class GuessLimiterTests
{
    static readonly IPAddress GuesserAddress = IPAddress.Parse("10.0.0.1"), OtherAddress = IPAddress.Parse("10.0.0.2");

    readonly ManualClock clock = new();
    readonly GuessLimiter limiter;

    public GuessLimiterTests() => limiter = new GuessLimiter(clock);

    bool TryKey(IPAddress address, long player, bool isCorrect = true)
    {
        try
        {
            limiter.Check(address, player, () => isCorrect);
            return true;
        }
        catch (Refusal)
        {
            return false;
        }
    }

    [Theory]
    [InlineData(30, 1)]
    [InlineData(1, 300)]
    public void A_player_who_guesses_too_often_is_ignored_for_a_while(int keyCount, int playerCount)
    {
        Assert.True(TryKey(GuesserAddress, 1000));
        for (int player = 1; player <= playerCount; player++)
            for (int key = 0; key < keyCount; key++) TryKey(GuesserAddress, player, isCorrect: false);
        Assert.False(TryKey(GuesserAddress, playerCount));
        Assert.True(TryKey(GuesserAddress, 1000)); // this player has logged in from there before
        for (int key = 0; key < keyCount; key++) TryKey(GuesserAddress, 1000, isCorrect: false);
        Assert.True(TryKey(GuesserAddress, 1000)); // although a neighbour guesses this player's keys
        Assert.True(TryKey(OtherAddress, playerCount));
        clock.Advance(TimeSpan.FromMinutes(2));
        Assert.True(TryKey(GuesserAddress, playerCount));
    }
}

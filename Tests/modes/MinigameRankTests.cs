namespace Plumefrolic.Tests;

public sealed class MinigameRankTests
{
    [Theory]
    [InlineData(0f, 0, true)]
    [InlineData(1.5f, 0, false)]
    [InlineData(1.5f, 1500, false)]
    [InlineData(1.5f, 1501, true)]
    public void A_distance_is_among_the_best_if_it_beats_one_of_them(float distance, int worst, bool best)
    {
        var game = new MinigameManager();
        if (worst > 0) game.SetMinigameRankList([new MinigameRankInfo { bestScore = 900 }, new MinigameRankInfo { bestScore = worst }]);
        Assert.Equal(best, game.IsTop5(distance));
    }
}

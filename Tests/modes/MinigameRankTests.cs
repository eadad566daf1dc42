namespace Plumefrolic.Tests;

public sealed class MinigameRankTests
{
    [Theory]
    [InlineData(0f, 0, true)]
    [InlineData(1.5f, 0, false)]
    [InlineData(1.5f, 1500, false)]
    [InlineData(1.5f, 1501, true)]
    public void A_distance_is_among_the_best_if_it_beats_one_of_them(float distance, int worstScore, bool isAmongBest)
    {
        var minigame = new MinigameManager();
        if (worstScore > 0)
            minigame.SetMinigameRankList([new MinigameRankInfo { bestScore = 900 }, new MinigameRankInfo { bestScore = worstScore }]);
        Assert.Equal(isAmongBest, minigame.IsTop5(distance));
    }
}

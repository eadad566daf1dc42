namespace Plumefrolic.Tests;

public sealed class LearnedExpTests
{
    [Theory]
    [InlineData(150, 50, 100, 50)]
    [InlineData(120, 20, 100, 20)]
    [InlineData(23, 20, 19, 4)]
    [InlineData(100, 0, 100, 0)]
    [InlineData(48, 20, 40, 8, 40)]
    public void Bonuses_are_shown_apart_from_what_a_golfer_learned_by_itself(int gain, int rate, int ownExp, int bonusExp,
        int? reportedExp = null) =>
        Assert.Equal((ownExp, bonusExp), UIRoundResultBoardPlayer.SplitExp(gain, rate, reportedExp));
}

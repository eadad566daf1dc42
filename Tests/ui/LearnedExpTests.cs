namespace Plumefrolic.Tests;

public sealed class LearnedExpTests
{
    [Theory]
    [InlineData(150, 50f, 100, 50)]
    [InlineData(120, 20f, 99, 19)]
    [InlineData(100, 0f, 100, 0)]
    [InlineData(48, 20f, 40, 8, 40)]
    public void Extras_are_told_apart_from_what_a_golfer_learned_by_itself(int gain, float rate, int own, int extra, int? told = null) =>
        Assert.Equal((own, extra), UIRoundResultBoardPlayer.SplitExp(gain, rate, told));
}

namespace Plumefrolic.Tests;

public sealed class SeasonPassTests : WorldTest
{
    static BiridiePassRuleData Season => new() { m_id = 1, m_levelMax = 3, m_levelEXP = [0, 100, 250] };

    [Theory]
    [InlineData(0, 1, 0, 100)]
    [InlineData(100, 2, 0, 150)]
    [InlineData(120, 2, 20, 150)]
    [InlineData(300, 3, 0, 1)]
    public void Points_make_levels(int points, int level, int pointsInLevel, int pointsPerLevel) =>
        Assert.Equal((level, pointsInLevel, pointsPerLevel), Season.CalcLevelInfo(points));
}

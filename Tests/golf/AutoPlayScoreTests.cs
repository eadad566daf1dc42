/*
 * Checks the bounds at which tables turn a draw from 0 to 99, or a number of points, into a
 * result.
 */
namespace Plumefrolic.Tests;

/// <summary>The scores that the tables give to golfers without a player.</summary>
public class AutoPlayScoreTests
{
    /// <summary>
    /// The score is the index minus 3, and the shares end at 10, 60, 90 and 100.
    /// </summary>
    [Theory]
    [InlineData(0, -1), InlineData(9, -1), InlineData(10, 0), InlineData(59, 0), InlineData(60, 1), InlineData(99, 2)]
    public void Scores_occur_as_often_as_their_percentages(int drawn, int score) =>
        Assert.Equal(score, new BaseScoreTable { m_scoreRandomRatios = [0, 0, 10, 50, 30, 10] }.GetScore(drawn));

    /// <summary>
    /// Bands count from 1, and a draw of 20 has already left the first.
    /// </summary>
    [Theory]
    [InlineData(0, 1), InlineData(19, 1), InlineData(20, 2), InlineData(50, 3), InlineData(99, 3)]
    public void Play_off_shots_come_as_close_as_their_percentages(int drawn, int band) =>
        Assert.Equal(band, new AutoPlayExtraBaseScoreTable { score_index_array = [20, 30, 50] }.GetBand(drawn));

    [Theory]
    [InlineData(0, 0), InlineData(100, 0), InlineData(150, 1), InlineData(300, 2), InlineData(301, 2)]
    public void The_ladder_has_no_end(int points, int section) =>
        Assert.Equal(section, new AILPSelectionTable { m_lpGroup = [100, 200, 300] }.GetIndex(points));
}

using Q4;

namespace Plumefrolic.Tests;

public sealed class TourRankTests
{
    [Fact]
    public void Equal_rounds_share_a_rank_and_who_has_none_is_last()
    {
        (short Score, ushort Points)[] rounds = [(5, 0), (2, 8), (37, 0), (2, 10), (37, 0), (2, 10)];
        List<CCompetitionRankInfo> list = [.. rounds.Select(round => new CCompetitionRankInfo { tourScore = round.Score, birdPoint = round.Points })];
        CCompetitionManager.SortRank(list);
        Assert.Equal([(1, true), (1, true), (3, false), (4, false), (30, false), (30, false)], list.Select(entry => (entry.rank, entry.tie)));
    }
}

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

    [Theory]
    [InlineData(-3, null, "+2")]
    [InlineData(-3, 4, "+2")]
    [InlineData(3, 1, "+2")]
    [InlineData(-3, 2, null)]
    [InlineData(9, 2, "+7")]
    public void A_new_place_is_told_beside_the_rival_it_was_won_from_or_lost_to(short own, int? before, string? rival)
    {
        var tour = new CCompetitionManager();
        tour.CompetitionInfo.tourScore = own;
        tour.SetRankInfoForClientData(((short[])[7, -5, 2]).Select(score => new CCompetitionRankInfo { tourScore = score }));
        Assert.Equal(rival, tour.GetPassedRival(tour.GetCompetitionMyRankInfo()!, before)?.tourScore.ToString("+0;-0"));
    }
}

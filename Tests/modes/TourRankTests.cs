using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TourRankTests : WorldTest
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

    [Theory]
    [InlineData(1, eTIER_STATE.UP)]
    [InlineData(8, eTIER_STATE.UP)]
    [InlineData(9, eTIER_STATE.NONE)]
    [InlineData(23, eTIER_STATE.NONE)]
    [InlineData(24, eTIER_STATE.DOWN)]
    public void The_first_places_lead_up_and_the_last_down(int rank, eTIER_STATE state) => Assert.Equal(state, Tables.GetTierChangeState(eTOUR_GRADE.JUNIOR, 2, rank));

    /// <summary>Below the lowest tier there is nothing.</summary>
    [Fact]
    public void Nobody_falls_out_of_the_lowest_tier() => Assert.Equal(eTIER_STATE.NONE, Tables.GetTierChangeState(eTOUR_GRADE.JUNIOR, 3, 30));

    static CCompetitionManager Tables
    {
        get
        {
            GameProgram.OpenContent(TextWriter.Null);
            CCompetitionManager.Instance.Parse();
            return CCompetitionManager.Instance;
        }
    }
}

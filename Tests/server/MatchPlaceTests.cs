using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class MatchPlaceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-server-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>At the top, the grade depends on the place, and many players have equal points.</summary>
    [Fact]
    public void A_players_grade_matches_his_rank_on_the_board()
    {
        var clock = new ManualClock();
        using var store = new Store(Path.Combine(folder, "players.db"), clock);
        var ranking = new MatchRanking(store, clock);
        DateTime season = MatchRules.SeasonAt(clock.Now.UtcDateTime);
        MatchRankingEntry[] entries = ranking.Of(season);
        Assert.True(entries.DistinctBy(static entry => entry.Points).Count() < entries.Length);
        Assert.Equal(Enumerable.Range(1, entries.Length), entries.Select(entry => ranking.GetRank(entry.Player, entry.Points, season)));
    }
}

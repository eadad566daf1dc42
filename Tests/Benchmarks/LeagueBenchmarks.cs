using BenchmarkDotNet.Attributes;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// A long season of the league: forty rounds against eleven rivals, with all places calculated again after each. It must take less than 50
/// ms.
/// </summary>
[ShortRunJob, MemoryDiagnoser]
public class LeagueBenchmarks
{
    const int RoundCount = 40;
    const int PlayerCount = 12;

    SingleLeagueGame[] games = [];

    [GlobalSetup]
    public void LoadGames()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        SingleLeagueGame first = SingleModeManager.Instance.GetGames(SingleModeManager.Instance.Divisions[0].full_regular_game_group)[0];
        games = [.. Enumerable.Range(1, RoundCount).Select(number => new SingleLeagueGame
        {
            game_gruop = first.game_gruop, game_index = (ushort)number, game_order_index = (ushort)number, game_rule = first.game_rule,
            rank_point = first.rank_point, stage_1 = first.stage_1, stage_2 = first.stage_2, stage_3 = first.stage_3,
        })];
    }

    [Benchmark]
    public int CountWholeSeason()
    {
        var phase = new LeaguePhase(new LeagueSimulator(season: 7, stageSeed: 1), games,
            [.. Enumerable.Range(0, PlayerCount).Select(static index =>
                new SingleLeaguePlayer { m_playerIndex = (ushort)index, userVexaKey = -index })]);
        Dictionary<ushort, SingleLeagueResult> results = [];
        foreach (SingleLeagueGame game in games)
        {
            results[game.game_index] = new SingleLeagueResult(game.game_index % 5 - 2, 1, 100, 100, 1);
            phase.Recalculate(results);
        }
        return phase.Players[0].TotalRankPoint;
    }
}

using System.Text;

namespace Q4;

/// <content>What a report says when device and server don't agree about a season.</content>
public sealed partial class SingleModeManager
{
    public string GetLogData()
    {
        LeagueSeason season = m_data.Season;
        var log = new StringBuilder();
        log.AppendLine(
            $"season {season.Id}, {season.Type} in division {season.Division}, finals {season.IsPost}, over {season.IsOver}, "
            + $"round {season.Round}");
        foreach (SingleLeagueGame game in m_data.Phase.Games)
            log.AppendLine($"{game.game_type} {game.game_index}: {m_data.GetState(game)}, {m_data.GetResult(game.game_index)}");
        foreach (SingleLeaguePlayer player in m_data.Players)
            log.AppendLine($"{player.m_totalRankByPoint} {player.TeamName}: {player.TotalRankPoint}");
        return log.ToString();
    }
}

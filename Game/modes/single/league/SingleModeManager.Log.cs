using System.Globalization;
using System.Text;

namespace Q4;

/// <content>What a report says when device and server don't agree about a season.</content>
public sealed partial class SingleModeManager
{
    const int MaxLoggedMessages = 100;

    readonly Queue<string> messageLog = [];

    /// <summary>Keeps the league's newest requests and answers for the report. All other messages are ignored.</summary>
    /// <param name="error">0 for requests, and for answers without an error.</param>
    public void LogMessage(MessageId id, ushort error = 0)
    {
        if (MessageCatalog.GetName(id)?.Contains("SINGLE_LEAGUE", StringComparison.Ordinal) != true) return;
        if (messageLog.Count == MaxLoggedMessages) messageLog.Dequeue();
        string refusal = error == 0 ? "" : $": {(eNETWORK_ERROR_MSG)error}";
        messageLog.Enqueue(string.Create(CultureInfo.InvariantCulture,
            $"{Clock.Now:s} {id}, season {SeasonId}, round {m_data.m_currentRoundIndex}{refusal}"));
    }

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
        foreach (string message in messageLog) log.AppendLine(message);
        return log.ToString();
    }
}

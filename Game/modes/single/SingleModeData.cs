namespace Q4;

/// <summary>The season of the single league: who takes part, and which round is played.</summary>
public sealed class SingleModeData
{
    public int m_currentRoundIndex;

    /// <summary>The game that is played, or null.</summary>
    public SingleLeagueGame? CurrentGame { get; set; }

    public List<SingleLeaguePlayer> Players { get; } = [];

    /// <summary>How often the player has begun a game of the season.</summary>
    public ushort GetTryCount(int gameIndex) => 0;

    /// <summary>The best score first.</summary>
    public IEnumerable<SingleLeaguePlayer> GetAllPlayerDataForLeaderBoard(int roundIndex) =>
        Players.OrderBy(player => player.GetRoundTotalScore(roundIndex));
}

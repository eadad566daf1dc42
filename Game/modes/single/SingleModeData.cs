namespace Q4;

/// <summary>The season of the single league: who takes part, and which round is played.</summary>
public sealed class SingleModeData
{
    public int m_currentRoundIndex;

    /// <summary>The game that is played, or null.</summary>
    public SingleLeagueGame? CurrentGame { get; set; }

    public List<SingleLeaguePlayer> Players { get; } = [];

    public byte Division { get; set; } = 1;

    /// <summary>The player's place in the season, as it was last shown and as it is.</summary>
    public ushort m_prevRanking { get; set; }

    public ushort m_newRanking { get; set; }

    /// <summary>The player has a better place than the last one that was shown. Cups and finals have tables of their own.</summary>
    public bool CheckRankPopup() => m_newRanking < m_prevRanking
        && CurrentGame is { game_type: not eSINGLE_GAME_TYPE.COMPETITION, season_type: not eSINGLE_SEASON_TYPE.POST };

    public void RefreshPrevRank() => m_prevRanking = m_newRanking;

    /// <summary>The player, and who was passed or has passed; empty without rivals.</summary>
    public IReadOnlyList<SingleLeaguePlayer> GetSingleLeagueRankChangeList()
    {
        List<SingleLeaguePlayer> standing = [.. Players.OrderBy(static player => player.m_totalRankByPoint)];
        int own = standing.FindIndex(static player => player.IsMyPlayer());
        int rival = m_newRanking < m_prevRanking ? own + 1 : own - 1;
        return own >= 0 && rival >= 0 && rival < standing.Count ? [standing[own], standing[rival]] : [];
    }

    /// <summary>How often the player has begun a game of the season.</summary>
    public ushort GetTryCount(int gameIndex) => 0;

    /// <summary>The best score first.</summary>
    public IEnumerable<SingleLeaguePlayer> GetAllPlayerDataForLeaderBoard(int roundIndex) =>
        Players.OrderBy(player => player.GetRoundTotalScore(roundIndex));
}

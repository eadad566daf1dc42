namespace Q4;

/// <summary>The single league. Its first season hasn't begun.</summary>
public sealed class SingleModeManager : Singleton<SingleModeManager>
{
    /// <summary>The running season can't go on and must be given up.</summary>
    public bool m_errorState;

    public SingleModeData m_data { get; } = new();

    public long SeasonId => 0;

    public bool NewSeason => false;

    public bool IsPostSeason => false;

    /// <summary>The game that is played, or null.</summary>
    public SingleLeagueGame? GetCurrentSingleLeagueGame() => m_data.CurrentGame;

    public SingleLeaguePlayer? MyPlayerData => m_data.Players.Find(static player => player.IsMyPlayer());

    /// <summary>The player's place in the running round, from 1.</summary>
    public int GetMyTotalRankByScore() =>
        m_data.GetAllPlayerDataForLeaderBoard(m_data.m_currentRoundIndex).TakeWhile(static player => !player.IsMyPlayer()).Count() + 1;

    /// <summary>A hole of a league game is over.</summary>
    /// <param name="holeIndex">From 0.</param>
    public void AddHoleResult(int holeIndex, int score, eRESULT result) { }
}

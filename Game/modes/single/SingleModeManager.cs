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
    public SingleLeagueGame? GetCurrentSingleLeagueGame() => null;

    /// <summary>A hole of a league game is over.</summary>
    /// <param name="holeIndex">From 0.</param>
    public void AddHoleResult(int holeIndex, int score, eRESULT result) { }
}

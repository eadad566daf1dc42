namespace Q4;

/// <summary>A player's result in a round of the league.</summary>
/// <param name="m_totalScore">Against par.</param>
/// <param name="m_roundLastRank">From 1.</param>
public sealed record SingleLeagueRoundData(int m_totalScore, byte m_roundLastRank, int m_rankPoint);

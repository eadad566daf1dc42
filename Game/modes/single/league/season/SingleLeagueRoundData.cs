namespace Q4;

/// <summary>What a round of the league came to for one player.</summary>
/// <param name="m_totalScore">Against par.</param>
/// <param name="m_roundLastRank">From 1.</param>
public sealed record SingleLeagueRoundData(int m_totalScore, byte m_roundLastRank, int m_rankPoint);

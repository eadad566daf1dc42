namespace Q4;

/// <summary>A player of the single league, with the results of its rounds.</summary>
public sealed class SingleLeaguePlayer
{
    readonly Dictionary<int, SingleLeagueRoundData> rounds = [];

    /// <summary>The number in the season; the player of this game has 0.</summary>
    public ushort m_playerIndex;

    public long userVexaKey;

    /// <summary>The player's place in the season, from 1.</summary>
    public byte m_totalRankByPoint;

    /// <summary>The points taken from the regular season into the finals.</summary>
    public int m_tempRankPoint;

    public string TeamName { get; set; } = "";

    public int TotalRankPoint => m_tempRankPoint + rounds.Values.Sum(static round => round.m_rankPoint);

    public bool IsMyPlayer() => userVexaKey == Login.playerID;

    /// <summary>Null for a round that the player hasn't played.</summary>
    public SingleLeagueRoundData? GetRoundData(int roundIndex) => rounds.GetValueOrDefault(roundIndex);

    public void SetRoundData(int roundIndex, SingleLeagueRoundData round) => rounds[roundIndex] = round;

    public void ClearRounds() => rounds.Clear();

    public int GetRoundTotalScore(int roundIndex) => GetRoundData(roundIndex)?.m_totalScore ?? 0;

    /// <summary>0 for a round that the player hasn't played.</summary>
    public int GetRoundLastRank(int roundIndex) => GetRoundData(roundIndex)?.m_roundLastRank ?? 0;

    public int GetRoundRankPoint(int roundIndex) => GetRoundData(roundIndex)?.m_rankPoint ?? 0;

    public int GetTotalRankPointExclude(int excludedRoundIndex) => TotalRankPoint - GetRoundRankPoint(excludedRoundIndex);
}

namespace Q4;

/// <summary>A player of the single league, with the results of its rounds.</summary>
public sealed class SingleLeaguePlayer
{
    readonly Dictionary<int, SingleLeagueRoundData> rounds = [];

    public long userVexaKey;

    /// <summary>The player's place in the season, from 1.</summary>
    public byte m_totalRankByPoint;

    public string TeamName { get; set; } = "";

    public int TotalRankPoint => rounds.Values.Sum(static round => round.m_rankPoint);

    public bool IsMyPlayer() => userVexaKey == LoginData.Instance.playerID;

    /// <summary>Null for a round that the player hasn't played.</summary>
    public SingleLeagueRoundData? GetRoundData(int roundIndex) => rounds.GetValueOrDefault(roundIndex);

    public void SetRoundData(int roundIndex, SingleLeagueRoundData round) => rounds[roundIndex] = round;

    public sbyte GetRoundTotalScore(int roundIndex) => GetRoundData(roundIndex)?.m_totalScore ?? 0;

    public int GetRoundRankPoint(int roundIndex) => GetRoundData(roundIndex)?.m_rankPoint ?? 0;

    public int GetTotalRankPointExclude(int excludedRoundIndex) => TotalRankPoint - GetRoundRankPoint(excludedRoundIndex);
}

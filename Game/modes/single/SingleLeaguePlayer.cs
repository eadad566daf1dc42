namespace Q4;

/// <summary>A player of the single league, with the scores of its rounds.</summary>
public sealed class SingleLeaguePlayer
{
    readonly Dictionary<int, sbyte> rounds = [];

    public long userVexaKey;

    public string TeamName { get; set; } = "";

    public bool IsMyPlayer() => userVexaKey == LoginData.Instance.playerID;

    public sbyte GetRoundTotalScore(int roundIndex) => rounds.GetValueOrDefault(roundIndex);
}

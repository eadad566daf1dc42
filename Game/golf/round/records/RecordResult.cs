namespace Q4.GAME;

/// <summary>What a party's balls have come to over all finished holes.</summary>
public sealed record RecordResult
{
    public eRESULT result { get; init; }

    public int shotCount { get; init; }

    /// <summary>Seconds that the players have saved.</summary>
    public int remainTime { get; init; }

    /// <summary>Strokes were level, so that the saved time has decided.</summary>
    public bool isTimeResult { get; init; }
}

namespace Q4.GAME;

/// <summary>The results of a party's balls over all finished holes.</summary>
public sealed record RecordResult
{
    public eRESULT result { get; init; }

    public int shotCount { get; init; }

    /// <summary>Seconds that the players have saved.</summary>
    public int remainTime { get; init; }

    /// <summary>Whether the saved time was decisive, because the strokes were equal.</summary>
    public bool isTimeResult { get; init; }
}

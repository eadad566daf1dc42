namespace Plumefrolic;

/// <summary>The recorded holes that are needed for an opponent's round.</summary>
/// <param name="m_playHoleCount">Including the play-off of a match.</param>
public sealed record ReplayAIDownloadInfo(uint StageId, int m_playHoleCount)
{
    /// <summary>The score that stands for a play-off.</summary>
    public const sbyte PlayOffScore = 100;

    /// <summary>The highest key. The opponents of a round use different keys, starting at 1.</summary>
    public const int MaxKeys = 5;

    /// <summary>Whether the last hole is a play-off.</summary>
    public bool m_isMatchGame { get; init; }

    /// <summary>The ladder points that determine the scores of a match opponent.</summary>
    public ushort m_matchLadderPoint { get; init; } = ushort.MaxValue;

    /// <summary>The required score for each hole; if null, the scores are drawn.</summary>
    public IReadOnlyList<sbyte>? m_fixedScores { get; init; }

    /// <summary>The required cup for each hole; if null, any.</summary>
    public IReadOnlyList<byte>? m_fiexdHoleCupIndexes { get; init; }

    /// <summary>
    /// The driving distance in metres of each hole's golfer, if the player's own golfers play automatically. Null for an opponent's round.
    /// </summary>
    public IReadOnlyList<int>? m_distanceByHole { get; init; }

    public bool IsAutoPlayData => m_distanceByHole is not null;

    /// <summary>
    /// The rounds of those who play at the same time. Nobody may repeat another's strokes, and cups and scores must match exactly, because
    /// all putt on the same green and see each other's score cards.
    /// </summary>
    public IReadOnlyList<ReplayRoundData>? SimultaneousRounds { get; init; }

    /// <summary>Differs between the opponents of a round, so that they get different recordings.</summary>
    public int m_randKey { get; init; }

    public bool m_isSingleLeague => m_fixedScores is not null;

    /// <summary>Whether every hole has all that its request needs.</summary>
    public bool IsComplete => m_playHoleCount > 0 && (m_fixedScores is not { } scores
        || scores.Count >= m_playHoleCount
        && (m_fiexdHoleCupIndexes is null || m_fiexdHoleCupIndexes.Count == scores.Count)
        && (m_distanceByHole is null || m_distanceByHole.Count == scores.Count));
}

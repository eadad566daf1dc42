namespace Plumefrolic;

/// <summary>Which recorded holes make up an opponent's round.</summary>
/// <param name="m_playHoleCount">With the play-off of a match.</param>
public sealed record ReplayAIDownloadInfo(uint StageId, int m_playHoleCount)
{
    /// <summary>The score that stands for a play-off.</summary>
    public const sbyte ExtraHole = 100;

    /// <summary>Opponents of a round ask by different keys, from 1.</summary>
    public const int MostKeys = 5;

    /// <summary>The last hole is a play-off.</summary>
    public bool m_isMatchGame { get; init; }

    /// <summary>By these the scores of a match's opponent are drawn.</summary>
    public ushort m_matchLadderPoint { get; init; } = ushort.MaxValue;

    /// <summary>The score wanted on each hole; without them they are drawn.</summary>
    public IReadOnlyList<sbyte>? m_fixedScores { get; init; }

    /// <summary>The cup of each hole, or any.</summary>
    public IReadOnlyList<byte>? m_fiexdHoleCupIndexes { get; init; }

    /// <summary>
    /// How far the golfer drives whose turn each hole is, in metres: the player's own, who play alone. Null for an opponent's round.
    /// </summary>
    public IReadOnlyList<int>? m_distanceByHole { get; init; }

    public bool IsAutoPlayData => m_distanceByHole is not null;

    /// <summary>
    /// Those who play at the same time. Nobody plays the strokes of another then, and only the wanted cups and scores will do: all putt on
    /// the same green, and their scores stand on cards that everybody can read.
    /// </summary>
    public IReadOnlyList<ReplayRoundData>? Company { get; init; }

    /// <summary>Each opponent of a round has another, and so meets other recordings.</summary>
    public int m_randKey { get; init; }

    public bool m_isSingleLeague => m_fixedScores is not null;

    /// <summary>Whether every hole has all that its request needs.</summary>
    public bool IsComplete => m_playHoleCount > 0 && (m_fixedScores is not { } scores
        || scores.Count >= m_playHoleCount
        && (m_fiexdHoleCupIndexes is null || m_fiexdHoleCupIndexes.Count == scores.Count)
        && (m_distanceByHole is null || m_distanceByHole.Count == scores.Count));
}

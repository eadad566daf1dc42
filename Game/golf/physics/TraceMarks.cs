namespace Plumefrolic;

/// <summary>The length of a trace, and the data recorded besides its samples. The next run overwrites the samples themselves.</summary>
struct TraceMarks
{
    /// <summary>The index of the last sample.</summary>
    public int m_nBallTraceOffset;
    public int m_nBallTerrainBoundCount;
    public int m_nBallObjectBoundCount;
    public int m_nBallSoundCount;

    // The first occurrence of each event: the count is 1 once it has happened, and the index is its sample
    public int m_nBallHoleBottomBoundCount;
    public int m_nBallHoleBottomBoundIndexRecord;
    public int m_nBallOBThroughCount;
    public int m_nBallOBThroughIndexRecord;
    public int m_nBallWaterThroughCount;
    public int m_nBallWaterThroughIndexRecord;

    // Where the ball was highest
    public int m_nHighestPointIndex;
    public float m_fHighestHeight;
    public float m_fHighestDist;
}

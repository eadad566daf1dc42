namespace Plumefrolic;

/// <summary>
/// How far a trace goes, and what it notes apart from its samples. The samples themselves are written over by the next run.
/// </summary>
struct TraceMarks
{
    /// <summary>The last sample.</summary>
    public int m_nBallTraceOffset;
    public int m_nBallTerrainBoundCount;
    public int m_nBallObjectBoundCount;
    public int m_nBallSoundCount;

    // The first time that each of these happened: 1 once it has, and at which sample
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

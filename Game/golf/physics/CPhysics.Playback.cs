using System.Numerics;

namespace Plumefrolic;

/// <content>The playback of the trace.</content>
public sealed partial class CPhysics
{
    public float m_fCurReplayTime;
    public int m_nCurReplayOffset;
    public int m_nCurReplaySound;
    public int m_nCurTerrainBoundCount;
    public bool m_bReplayEnd;

    /// <summary>A shot was launched and hasn't been shown to its end.</summary>
    public bool m_bPhysicsStart;

    void RewindReplay()
    {
        m_fCurReplayTime = 0f;
        m_nCurReplayOffset = m_nCurReplaySound = m_nCurTerrainBoundCount = 0;
        m_bReplayEnd = false;
    }

    /// <summary>Where the ball first touched the ground; where it stopped if it never bounced.</summary>
    public Vector3 GetFirstTerrainBoundPos() => m_sBallPosRecord[m_nBallTerrainBoundCount > 0 ? m_nBallTerrainBoundIndexRecord[0] : m_nBallTraceOffset];
}

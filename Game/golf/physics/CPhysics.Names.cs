using System.Numerics;

namespace Plumefrolic;

/// <content>Properties that the rest of the game reads from a run.</content>
public sealed partial class CPhysics
{
    public Vector3 m_sCurBallPos => ball.Position;
    public Vector3 m_sCurBallVelocity => ball.Velocity;
    public Vector3 m_sCurBallAccel => ball.Acceleration;
    public Vector3 m_sCurBallSpin => ball.Spin;
    public BALLSTATE m_eCurBallState => ball.State;

    public int m_nBallTraceOffset => marks.m_nBallTraceOffset;
    public int m_nBallTerrainBoundCount => marks.m_nBallTerrainBoundCount;
    public int m_nBallObjectBoundCount => marks.m_nBallObjectBoundCount;
    public int m_nBallSoundCount => marks.m_nBallSoundCount;
    public int m_nBallHoleBottomBoundCount => marks.m_nBallHoleBottomBoundCount;
    public int m_nBallHoleBottomBoundIndexRecord => marks.m_nBallHoleBottomBoundIndexRecord;
    public int m_nBallOBThroughIndexRecord => marks.m_nBallOBThroughIndexRecord;
    public int m_nBallWaterThroughIndexRecord => marks.m_nBallWaterThroughIndexRecord;
    public int m_nHighestPointIndex => marks.m_nHighestPointIndex;
    public float m_fHighestHeight => marks.m_fHighestHeight;
    public float m_fHighestDist => marks.m_fHighestDist;

    public float m_fMinHoleDistXZ => events.m_fMinHoleDistXZ;
    public int m_nTreeLeafBoundCount => events.m_nTreeLeafBoundCount;
    public int m_nFlagPoleBoundCount => events.m_nFlagPoleBoundCount;
    public OBJECTTYPE m_IsOnlyBoundTreeLeaf => events.m_IsOnlyBoundTreeLeaf;
    public bool m_bWaterHazardIn => events.m_bWaterHazardIn;
    public int m_nWaterHazardInTraceOffset => events.m_nWaterHazardInTraceOffset;
    public bool m_bBunkerEggIn => events.m_bBunkerEggIn;
    public bool m_bHoleBottomCollide => events.m_bHoleBottomCollide;
    public bool m_bHoleEdgeRollEvent => events.m_bHoleEdgeRollEvent;
    public int m_nHoleEdgeRollStartTraceOffset => events.m_nHoleEdgeRollStartTraceOffset;
    public int m_nHoleEdgeRollEndTraceOffset => events.m_nHoleEdgeRollEndTraceOffset;
    public bool m_bHoleEdgeStopEvent => events.m_bHoleEdgeStopEvent;
    public bool m_bHoleEdgeStopHoleIn => events.m_bHoleEdgeStopHoleIn;
    public Vector3 m_sHoleEdgeStopPos => events.m_sHoleEdgeStopPos;
    public int m_nHoleEdgeStopTraceOffset => events.m_nHoleEdgeStopTraceOffset;
    public float m_fCurHoleEdgeGravityEffect => events.m_fCurHoleEdgeGravityEffect;
    public int m_nBunkerRollStartTraceOffset => events.m_nBunkerRollStartTraceOffset;
    public int m_nBunkerRollEndTraceOffset => events.m_nBunkerRollEndTraceOffset;
    public bool m_bBunkerRollCompleted => events.m_bBunkerRollCompleted;
    public int m_nGreenRollStartTraceOffset => events.m_nGreenRollStartTraceOffset;
    public int m_nGreenRollEndTraceOffset => events.m_nGreenRollEndTraceOffset;
    public bool m_bGreenRollCompleted => events.m_bGreenRollCompleted;

    public float m_fBubbleEndTime => skillEvents.m_fBubbleEndTime;
    public float m_fWormHoleInTime => skillEvents.m_fWormHoleInTime;
    public float m_fWormHoleOutTime => skillEvents.m_fWormHoleOutTime;
    public float m_fTornadoEnterTime => skillEvents.m_fTornadoEnterTime;
    public float m_fTornadoDisappearTime => skillEvents.m_fTornadoDisappearTime;
    public int m_nCourseSkillStartTraceIndex => skillEvents.m_nCourseSkillStartTraceIndex;
    public float m_fCourseSkillStartTime => skillEvents.m_fCourseSkillStartTime;
    public float m_fCourseSkillStopTime => skillEvents.m_fCourseSkillStopTime;
    public Vector3 m_sSkyCastleTargetPos => skillEvents.m_sSkyCastleTargetPos;
    public float m_fJellyUpBoundTime => skillEvents.m_fJellyUpBoundTime;

    /// <summary>Where a course takes over the ball; zero if it doesn't.</summary>
    public Vector3 m_sCourseSkillStartPos => skillEvents.m_sCourseSkillStartPos;
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>What the ball has been through on this run. Places in the trace count its samples.</summary>
struct ShotEvents()
{
    /// <summary>The height of the ground that was last under the ball.</summary>
    public float LastGround;

    public int m_nLastTreeLeafBoundTraceOffset = -1;
    public int m_nTreeLeafBoundCount;
    public int m_nFlagPoleBoundCount;
    public OBJECTTYPE m_IsOnlyBoundTreeLeaf = OBJECTTYPE.OT_COUNT;

    public bool m_bWaterHazardIn;
    public int m_nWaterHazardInTraceOffset;
    public bool m_bBunkerEggIn;

    public float m_fMinHoleDistXZ = float.MaxValue;
    public bool m_bHoleBottomCollide;
    public bool m_bHoleEdgeRollEvent;
    public int m_nHoleEdgeRollStartTraceOffset;
    public int m_nHoleEdgeRollEndTraceOffset;
    public bool m_bHoleEdgeStopEvent;
    public bool m_bHoleEdgeStopHoleIn;
    public Vector3 m_sHoleEdgeStopPos;
    public int m_nHoleEdgeStopTraceOffset;

    /// <summary>How strongly the lip draws the ball now.</summary>
    public float m_fCurHoleEdgeGravityEffect;

    public int StepsOnLip;

    /// <summary>The ball has been on the lip for long enough.</summary>
    public bool TipsIntoCup;

    public int m_nBunkerRollStartTraceOffset;
    public int m_nBunkerRollEndTraceOffset;
    public bool m_bBunkerRollCompleted;
    public int m_nGreenRollStartTraceOffset;
    public int m_nGreenRollEndTraceOffset;
    public bool m_bGreenRollCompleted;
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>What has happened to the ball during this run. Positions in the trace are sample numbers.</summary>
struct ShotEvents()
{
    /// <summary>The height of the last ground under the ball.</summary>
    public float LastGroundHeight;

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

    /// <summary>The current strength of the lip's pull on the ball.</summary>
    public float m_fCurHoleEdgeGravityEffect;

    public int StepsOnLip;

    /// <summary>Set when the ball has been on the lip for long enough.</summary>
    public bool TipsIntoCup;

    public int m_nBunkerRollStartTraceOffset;
    public int m_nBunkerRollEndTraceOffset;
    public bool m_bBunkerRollCompleted;
    public int m_nGreenRollStartTraceOffset;
    public int m_nGreenRollEndTraceOffset;
    public bool m_bGreenRollCompleted;
}

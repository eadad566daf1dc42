using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>The record of one shot: when and where it was played, with what, and how.</summary>
public sealed class CShotInfo
{
    /// <summary>The progress along the path and the height of the arc at each of its points, as fractions.</summary>
    static readonly float[] MOVEXZRATIO = [0f, 0.12f, 0.24f, 0.36f, 0.48f, 0.6f, 0.7f, 0.8f, 0.9f, 1f];
    static readonly float[] MOVEYRATIO = [0f, 0.26f, 0.51f, 0.74f, 0.92f, 1f, 0.79f, 0.64f, 0.1f, 0f];

    const int TopIndex = 5;

    /// <summary>The number of the stroke on this hole.</summary>
    public byte m_nShotCount;

    public float m_fShotSwingTime;
    public float m_fShotImpactTime;
    public float m_fShotStopTime;
    public eCLUB_TYPE m_eShotClubType;
    public Vector3 m_sShotStartPos;
    public Vector3 m_sShotTargetPos;
    public Vector3 m_sShotStopPos;
    public float m_fShotSpeed;
    public float m_fShotYAngle;
    public float m_fShotXZAngle;
    public float m_fShotTSpinAmount;
    public float m_fShotSSpinAmount;
    public eIMPACT_ZONE m_eShotImpactZone;

    /// <summary>The zone of the accuracy press, before a crush changed it.</summary>
    public eIMPACT_ZONE m_eShotOriImpactZone = eIMPACT_ZONE.MAX;
    public eTERRAIN_TYPE m_eShotStartTerrainType;
    public eTERRAIN_TYPE m_eShotStopTerrainType;
    public bool m_bShotSkillUse;
    public SKILL m_eShotNormalSkill;
    public SKILL m_eShotSpecialSkill;

    public CShotInfo Clone() => (CShotInfo)MemberwiseClone();

    /// <summary>The points of a guide's arc, which ends above its target.</summary>
    public static List<Vector3> GenerateBezierPositionRendering(Vector3 startPos, Vector3 stopPos, out Vector3 top)
    {
        float height = GetArcHeight(DistanceXZ(startPos, stopPos));
        float fall = height - (stopPos.Y - startPos.Y);
        var points = new List<Vector3>(SHOT_BEZIERPOINT_COUNT) { startPos };
        for (int i = 1; i < SHOT_BEZIERPOINT_COUNT; i++)
        {
            Vector3 point = startPos + (stopPos - startPos) * MOVEXZRATIO[i];
            point.Y = startPos.Y
                + height - (i <= TopIndex ? height * (1f - MOVEYRATIO[i]) : fall * (1f - MOVEYRATIO[SHOT_BEZIERPOINT_COUNT - i]));
            points.Add(point);
        }
        top = points[TopIndex];
        return points;
    }

    static float GetArcHeight(float distance) => distance switch
    {
        < 100f => 0.24f * distance + 1f,
        < 150f => 0.08f * distance + 14f,
        _ => 0.2f * distance - 16f,
    };
}

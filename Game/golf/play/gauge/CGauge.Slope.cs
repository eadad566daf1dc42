using System.Numerics;

namespace Plumefrolic;

/// <content>A ball above or below the feet shifts the gauge's zones.</content>
public sealed partial class CGauge
{
    const float MinMoveSquared = 1e-10f;

    Vector3 m_sPrevBallPos;
    Vector3 m_sPrevTargetPos;
    SKILL m_ePrevSpecialSkill = SKILL.COUNT;

    /// <summary>The slope of the ground at the ball, ahead and to the side, in degrees.</summary>
    public float m_fSlopeFB;
    public float m_fSlopeLR;

    void ResetSlope() => m_sPrevBallPos = m_sPrevTargetPos = Vector3.Zero;

    /// <summary>
    /// Does nothing if ball, aim and special skill are unchanged. With the TROUBLEMASTER skill, the ground counts as level.
    /// </summary>
    public void SetSlope()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        (Vector3 ball, Vector3 aim, SKILL special) =
            (golfer.m_sBallSourcePosition, Target.AimPosition, golfer.GetCurSkill(SKILLTYPE.SPECIAL));
        if (special == m_ePrevSpecialSkill && Vector3.DistanceSquared(ball, m_sPrevBallPos) < MinMoveSquared
            && Vector3.DistanceSquared(aim, m_sPrevTargetPos) < MinMoveSquared) return;
        (m_sPrevBallPos, m_sPrevTargetPos, m_ePrevSpecialSkill) = (ball, aim, special);
        (m_fSlopeLR, m_fSlopeFB, m_fCenterGaugeOffsetTime) = (0f, 0f, 0f);
        if (golfer.m_eBallTerrainGroup != TERRAINGROUP.TG_TEEINGGROUND)
        {
            Vector3 forward = BallMaths.UnitXZ(aim - ball);
            CUtil.GetSlope(Terrain.GetTerrainNormalFromBall(ball), forward, out m_fSlopeLR, out m_fSlopeFB);
            m_fSlopeLR = special == SKILL.TROUBLEMASTER ? 0f : -m_fSlopeLR;
            float normal = m_fDicGaugeZoneHalfTime[eIMPACT_ZONE.NORMAL];
            float fraction = Math.Clamp(m_fSlopeLR * GameEngine.m_fGaugeSlopeEffect, -1f, 1f);
            m_fCenterGaugeOffsetTime = Math.Clamp(fraction * m_fCenterGaugeHalfTime, -normal, normal);
        }
        golfer.SetStatInvokeAbility(impactcontrolonly: true);
    }
}

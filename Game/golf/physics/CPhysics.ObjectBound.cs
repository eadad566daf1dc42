using System.Numerics;
using static Plumefrolic.BallMaths;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Bounces off objects.</content>
public sealed partial class CPhysics
{
    /// <summary>The minimum speed after hitting an object, so that the ball can't come to rest inside.</summary>
    const float MinObjectBoundSpeed = 0.003f;

    /// <summary>Below this height, the flagstick doesn't stop a ball that a skill steers into the cup.</summary>
    const float PoleFootHeight = 0.1f;

    /// <summary>Seconds before leaves can slow the ball again.</summary>
    const float LeafInterval = 1f;

    /// <summary>Whether the ball's path hits an object that counts. The flagstick only counts once per shot.</summary>
    public bool GetObjectCollision(Vector3 ballpos, Vector3 movedist, out RayHit hit, float distance)
    {
        if (!m_pTerrain.GetObjectCollision(ballpos, movedist, out hit, distance)) return false;
        Vector3 cup = m_pTerrain.GetHolePos(ballpos);
        if (DistanceXZ(hit.Point, cup) >= m_pTerrain.GetHoleRadiusArtifitialPhysics(cup) || !m_pTerrain.GetFlagColliderEnable())
            return true;
        bool isPoleFoot = hit.Point.Y < m_pTerrain.GetHoleHeightOut(ballpos) + PoleFootHeight;
        if (isPoleFoot && (UsesSkill(SKILL.BLACKHOLE) || UsesSkill(SKILL.BURSTBACKSPIN) || UsesSkill(SKILL.ROCKETSHOT)
            || UsesSkill(SKILL.TORNADO)))
            return false;
        return events.m_nFlagPoleBoundCount < 1 && m_pTerrain.GetFlagScale() <= 1f;
    }

    void DoObjectBound(bool isSimulate, Vector3 normal, OBJECTTYPE otype)
    {
        Vector3 velocity = ball.Velocity;
        if (velocity == Vector3.Zero) return;
        Vector3 reflected = Reflect(velocity, normal);
        switch (otype)
        {
            case OBJECTTYPE.OT_TREE:
                velocity = reflected * 0.3f;
                SetSound("SE_Play_Ball_Wood", 1f);
                stepEvents.Effect = INGAMEEFFECT.IGE_BALLOBJECTBOUND_TREE;
                break;
            case OBJECTTYPE.OT_TREELEAF:
                events.m_nTreeLeafBoundCount++;
                int last = events.m_nLastTreeLeafBoundTraceOffset;
                if (last >= 0 && (marks.m_nBallTraceOffset - last) * S_UNIT_SEC < LeafInterval) return;
                events.m_nLastTreeLeafBoundTraceOffset = marks.m_nBallTraceOffset;
                velocity *= 0.5f;
                SetSound(Length(velocity) > 0.002f ? "SE_Play_Ball_Leaf01" : "SE_Play_Ball_Leaf02", 1f);
                stepEvents.Effect = INGAMEEFFECT.IGE_BALLOBJECTBOUND_LEAF_A;
                break;
            case OBJECTTYPE.OT_ROCK:
                velocity = reflected * 0.5f;
                SetSound("SE_Play_Ball_Rock", 1f);
                stepEvents.Effect = INGAMEEFFECT.IGE_BALLOBJECTBOUND_ROCK;
                break;
            case OBJECTTYPE.OT_FLAG:
                if (events.m_nFlagPoleBoundCount != 0) return;
                events.m_nFlagPoleBoundCount = 1;
                velocity = reflected * 0.7f;
                SetSound("SE_Play_Ball_Flag", 1f);
                break;
            case OBJECTTYPE.OT_CUSHION:
                velocity = reflected;
                SetSound("SE_Play_Ball_Rock", 1f);
                break;
            case OBJECTTYPE.OT_BALLOON:
                velocity = reflected * 0.2f;
                SetSound("SE_Play_Ball_Sand", 1f);
                break;
            case OBJECTTYPE.OT_BOUNCE:
                velocity = reflected * GameEngine.m_fBounceObjectTest;
                SetSound("SE_Play_Ball_Rock", 1f);
                break;
            case OBJECTTYPE.OT_PORTALIN:
                if (m_pTerrain.m_sPortalOutObject == null || skillEvents.m_fPortalInTime > 0f) return;
                EnterPortal(GetRunTime(isSimulate));
                velocity = Reflect(velocity, m_pTerrain.m_sPortalOutObject.Transform.Up);
                SetSound("SE_Play_Ball_Rock", 1f);
                break;
            case OBJECTTYPE.OT_BUBBLE:
                velocity = reflected * SkillTuning.BUBBLESHOT_SPEEDCHANGE;
                SetSound("SE_Play_Ball_OnWater02", 1f);
                break;
            case OBJECTTYPE.OT_JELLYUP or OBJECTTYPE.OT_JELLYSIDE:
                velocity = reflected
                    * (otype == OBJECTTYPE.OT_JELLYUP ? SkillTuning.JELLYSHOT_UPSPEEDCHANGE : SkillTuning.JELLYSHOT_SIDESPEEDCHANGE);
                SetSound("SE_Play_Ball_Wood", 1f);
                break;
            case OBJECTTYPE.OT_COURSESKILL:
                velocity = reflected * 0.5f;
                SetSound("SE_Play_Ball_Rock", 1f);
                if (normal.Y < 0.9f && m_eCourse == COURSE.SKYCASTLE) break;
                skillEvents.m_fCourseSkillObjectBoundTime = GetRunTime(isSimulate);
                skillEvents.m_nCourseSkillObjectBoundTraceIndex = marks.m_nBallTraceOffset;
                break;
            default:
                velocity = reflected * 0.5f;
                SetSound("SE_Play_Ball_Rock", 1f);
                break;
        }
        if (otype != OBJECTTYPE.OT_FLAG && Length(velocity) < MinObjectBoundSpeed) velocity = PushOff(velocity, normal);

        if (IsWeightless) velocity *= SkillTuning.ROCKETSHOT_OBJECTBOUNDSPEEDCHANGE;

        ball.Velocity = velocity;
        skillEvents.m_WaterBoundInitV = Vector3.Zero;
        ball.Spin *= BOUND_SPIN_CHANGE;
        ball.State = BALLSTATE.BS_FLY;
        stepEvents.ObjectBound = true;
        stepEvents.ObjectBoundType = otype;
        if (events.m_IsOnlyBoundTreeLeaf != OBJECTTYPE.OT_TREELEAF) events.m_IsOnlyBoundTreeLeaf = otype;
    }

    /// <summary>Gives a slow ball the minimum speed, neither straight up nor horizontally nor back into the object.</summary>
    static Vector3 PushOff(Vector3 velocity, Vector3 normal)
    {
        Vector3 heading = Unit(velocity);
        if (MathF.Abs(heading.Y) > 0.99f) heading = new Vector3(heading.X * 10f, heading.Y * 0.1f, heading.Z * 10f);
        else if (MathF.Abs(heading.Y) < 0.01f) heading = new Vector3(heading.X * 0.1f, heading.Y * 10f, heading.Z * 0.1f);
        else heading += normal;
        heading = Unit(heading);
        return (heading == Vector3.Zero ? normal : heading) * MinObjectBoundSpeed;
    }
}

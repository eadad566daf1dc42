using System.Numerics;
using static Plumefrolic.BallMaths;

namespace Plumefrolic;

/// <content>Three courses have a place that takes the ball over: it lifts it, blows it on or draws it through two wells.</content>
public sealed partial class CPhysics
{
    const float DrawSpring = 0.1f;
    const float AboveCourseSkill = 5f;

    /// <summary>The castle lets the ball bounce off before it takes it.</summary>
    const float SkyCastlePause = 0.2f;

    public int m_nCourseSkillStartTraceIndex;
    public int m_nCourseSkillObjectBoundTraceIndex;
    public float m_fCourseSkillObjectBoundTime;
    public float m_fCourseSkillStartTime;
    public float m_fCourseSkillStopTime;
    public Vector3 m_sCourseSkillStartPos;
    public Vector3 m_sBlueLagoonWormHoleInPos;
    public Vector3 m_sBlueLagoonWormHoleOutPos;
    public Vector3 m_sBlueLagoonTargetPos;
    public Vector3 m_sLionTargetPos;
    public float m_fSkyCastleRiseSpeed;
    public Vector3 m_sSkyCastleTopPos;
    public Vector3 m_sSkyCastleTargetPos;

    void ClearCourseSkill()
    {
        m_nCourseSkillStartTraceIndex = m_nCourseSkillObjectBoundTraceIndex = 0;
        m_fCourseSkillObjectBoundTime = m_fCourseSkillStartTime = m_fCourseSkillStopTime = m_fSkyCastleRiseSpeed = 0f;
        m_sCourseSkillStartPos = m_sBlueLagoonWormHoleInPos = m_sBlueLagoonWormHoleOutPos = m_sBlueLagoonTargetPos = Vector3.Zero;
        m_sLionTargetPos = m_sSkyCastleTopPos = m_sSkyCastleTargetPos = Vector3.Zero;
    }

    BallControl FollowCourseSkill(float now, float timesec)
    {
        if (m_fCourseSkillStartTime == 0f) StartCourseSkill(now);
        if (m_fCourseSkillStartTime == 0f || m_fCourseSkillStopTime != 0f && now >= m_fCourseSkillStopTime) return BallControl.Free;
        float since = now - m_fCourseSkillStartTime;
        return m_eCourse switch
        {
            COURSE.BLUELAGOON => FollowBlueLagoon(since, timesec),
            COURSE.LIONHILL => FollowLionHill(since, timesec),
            COURSE.SKYCASTLE => FollowSkyCastle(since),
            _ => BallControl.Free,
        };
    }

    void StartCourseSkill(float now)
    {
        float touched = m_fCourseSkillObjectBoundTime;
        bool afterTouch = touched > 0f && (m_eCourse == COURSE.SKYCASTLE ? now > touched + SkyCastlePause : now >= touched);
        if (!afterTouch && !m_pTerrain.IsCourseSkillArea(m_sCurBallPos)) return;
        m_fCourseSkillStartTime = now;
        m_nCourseSkillStartTraceIndex = m_nBallTraceOffset;
    }

    /// <summary>A place around another, drawn from where the ball is.</summary>
    Vector3 DrawPlace(Vector3 around, float radius)
    {
        float angle = Draw(m_sCurBallPos.Z, 10f) * 3.6f * CConst.D2R;
        return around + new Vector3(Cos(angle), 0f, Sin(angle)) * radius;
    }

    /// <summary>10 to 20 m from the cup.</summary>
    Vector3 DrawPlaceNearCup() => DrawPlace(m_pTerrain.GetHolePos(m_sCurBallPos), Draw(m_sCurBallPos.X, 10f) * 0.1f + 10f);

    BallControl DrawTo(Vector3 place, float timesec)
    {
        m_sCurBallPos = CUtil.SpringDamp(m_sCurBallPos, place, DrawSpring, 0f, timesec);
        return Hold();
    }

    BallControl Hold()
    {
        m_sCurBallVelocity = m_sCurBallAccel = Vector3.Zero;
        return BallControl.Held;
    }

    BallControl SendTo(Vector3 direction, float speed)
    {
        m_sCurBallVelocity = Unit(direction) * speed;
        return BallControl.Straight;
    }

    BallControl FollowBlueLagoon(float since, float timesec)
    {
        if (m_sCourseSkillStartPos == Vector3.Zero)
        {
            m_sBlueLagoonTargetPos = m_pTerrain.GetTerrainHeightPosition(DrawPlaceNearCup());
            m_sBlueLagoonWormHoleOutPos = m_sBlueLagoonTargetPos +
                new Vector3(0f, Skills.COURSESKILL_BLUELAGOON_WORMHOLEOUTUP, Skills.COURSESKILL_BLUELAGOON_WORMHOLEOUTOFFZ);
            m_sCourseSkillStartPos = m_pTerrain.GetCourseSkillPos() + Up * AboveCourseSkill;
            m_sBlueLagoonWormHoleInPos = m_sCourseSkillStartPos + Up * Skills.COURSESKILL_BLUELAGOON_WORMHOLEINUP +
                UnitXZ(m_sBlueLagoonTargetPos - m_sCourseSkillStartPos) * Skills.COURSESKILL_BLUELAGOON_WORMHOLEINFRONT;
        }
        float appear = Skills.COURSESKILL_BLUELAGOON_STARTDELAYTIME + Skills.COURSESKILL_BLUELAGOON_WORMHOLEINAPPEARTIME;
        float enter = appear + Skills.COURSESKILL_BLUELAGOON_WORMHOLEINENTERTIME;
        float leave = enter + Skills.COURSESKILL_BLUELAGOON_WORMHOLEINDELAYTIME;
        float outside = leave + Skills.COURSESKILL_BLUELAGOON_WORMHOLEOUTAPPEARTIME;
        if (since < appear) return DrawTo(m_sCourseSkillStartPos, timesec);
        if (since < enter) return DrawTo(m_sBlueLagoonWormHoleInPos, timesec);
        if (since >= outside) return SendTo(m_sBlueLagoonTargetPos - m_sCurBallPos, Skills.COURSESKILL_BLUELAGOON_WORMHOLEOUTSPEED);
        m_sCurBallPos = since < leave ? m_sBlueLagoonWormHoleInPos : m_sBlueLagoonWormHoleOutPos;
        return Hold();
    }

    BallControl FollowLionHill(float since, float timesec)
    {
        if (m_sCourseSkillStartPos == Vector3.Zero) m_sCourseSkillStartPos = m_pTerrain.GetCourseSkillPos() + Up * AboveCourseSkill;
        if (since < Skills.COURSESKILL_LIONHILL_STARTDELAYTIME) return DrawTo(m_sCourseSkillStartPos, timesec);
        if (m_sLionTargetPos != Vector3.Zero) return BallControl.Free;
        float radius = Draw(m_sCurBallPos.X, 10f) * 0.01f * m_pTerrain.GetCourseSkillTargetScale() * 0.5f;
        m_sLionTargetPos = DrawPlace(m_pTerrain.GetCourseSkillTargetPos(), radius);
        m_sCurBallPos = m_sCourseSkillStartPos;
        m_sCurBallVelocity = GetVelocityByDirection(m_sCourseSkillStartPos, m_sLionTargetPos, Skills.COURSESKILL_LIONHILL_ANGLEY,
            Skills.COURSESKILL_LIONHILL_ANGLEXZ, DistanceXZ(m_sCourseSkillStartPos, m_sLionTargetPos) * Skills.COURSESKILL_LIONHILL_SPEEDRATIO);
        m_sCurBallSpin = MakeSpin(Skills.COURSESKILL_LIONHILL_TOPSPIN, Skills.COURSESKILL_LIONHILL_SIDESPIN, m_sCurBallVelocity);
        return BallControl.Straight;
    }

    BallControl FollowSkyCastle(float since)
    {
        if (m_sSkyCastleTargetPos == Vector3.Zero) PlanSkyCastle();
        float rise = Skills.COURSESKILL_SKYCASTLE_RISEDELAYTIME;
        float top = rise + Skills.COURSESKILL_SKYCASTLE_RISETIME;
        if (since < rise || since >= top && since < top + Skills.COURSESKILL_SKYCASTLE_FALLDELAYTIME) return Hold();
        return since < top
            ? SendTo(m_sSkyCastleTopPos - m_sCourseSkillStartPos, m_fSkyCastleRiseSpeed)
            : SendTo(m_sSkyCastleTargetPos - m_sSkyCastleTopPos, Skills.COURSESKILL_SKYCASTLE_FALLSPEED);
    }

    void PlanSkyCastle()
    {
        m_sCourseSkillStartPos = m_sCurBallPos;
        m_sSkyCastleTargetPos = DrawPlaceNearCup();
        Vector3 fall = GetVelocityByDirection(m_sCourseSkillStartPos, m_sSkyCastleTargetPos, -Skills.COURSESKILL_SKYCASTLE_FALLANGLE, 0f,
            Skills.COURSESKILL_SKYCASTLE_FALLSPEED) * (Skills.COURSESKILL_SKYCASTLE_FALLTIME * 1000f);
        m_sSkyCastleTopPos = m_sSkyCastleTargetPos - fall;
        // Straight over the start the climb would look like a lift: then the ball comes from beyond the target.
        if (Unit(m_sSkyCastleTopPos - m_sCourseSkillStartPos).Y > 0.9f) m_sSkyCastleTopPos = m_sSkyCastleTargetPos + fall with { Y = -fall.Y };
        m_fSkyCastleRiseSpeed = Length(m_sSkyCastleTopPos - m_sCourseSkillStartPos) / Skills.COURSESKILL_SKYCASTLE_RISETIME / 1000f;
    }
}

using System.Numerics;
using static Plumefrolic.BallMaths;

namespace Plumefrolic;

/// <content>The effects of a course that takes over the ball.</content>
public sealed partial class CPhysics
{
    /// <summary>Metres below the place that the ball is pulled to at which the lagoon's whirl starts.</summary>
    const float WhirlDepth = 3.5f;

    /// <summary>A direction, not a place, because the whole hill is shown when the lion roars.</summary>
    static readonly Vector3 LionViewDirection = new(0f, 0f, 100f);

    /// <summary>
    /// Whether the visible ball is controlled by the course, which ends when the course drops it or an obstacle throws it back.
    /// </summary>
    bool IsControlledByCourse => skillEvents.m_fCourseSkillStartTime > 0f && m_fCurReplayTime >= skillEvents.m_fCourseSkillStartTime
        && (skillEvents.m_fCourseSkillStopTime == 0f || m_fCurReplayTime < skillEvents.m_fCourseSkillStopTime);

    /// <summary>
    /// Whether the course takes over the ball within the given time, or has already done so. The camera sequence restarts there.
    /// </summary>
    public bool IsTakenOverWithin(float seconds) => m_eCourse is COURSE.SKYCASTLE or COURSE.LIONHILL
        && skillEvents.m_fCourseSkillStartTime > 0f && m_fCurReplayTime > skillEvents.m_fCourseSkillStartTime - seconds;

    /// <summary>
    /// The position of the lagoon's second whirl while the ball is in it. The ball is then high above it, and invisible until it falls.
    /// </summary>
    public Vector3? SecondWhirlPosition =>
        m_eCourse == COURSE.BLUELAGOON && IsControlledByCourse
        && m_fCurReplayTime >= skillEvents.m_fCourseSkillStartTime + LagoonTimes.VanishTime
        && HasComeOut(ShownBallPosition, skillEvents.m_sBlueLagoonWormHoleInPos, skillEvents.m_sBlueLagoonWormHoleOutPos)
            ? skillEvents.m_sBlueLagoonTargetPos : null;

    void StageCourseSkill()
    {
        switch (m_eCourse)
        {
            case COURSE.SKYCASTLE: StageSkyCastle(skillEvents.m_fCourseSkillStartTime); break;
            case COURSE.LIONHILL: StageLionHill(skillEvents.m_fCourseSkillStartTime); break;
            case COURSE.BLUELAGOON: StageBlueLagoon(skillEvents.m_fCourseSkillStartTime); break;
        }
    }

    void StageSkyCastle(float start)
    {
        if (IsDue(skillEvents.m_fCourseSkillStopTime))
        {
            Effects?.FadeOut();
            Effects?.Play("COURSESKILL/SKYCASTLE_BOUND", ShownBallPosition);
            ShakeCamera();
        }
        if (!IsControlledByCourse) return;
        float riseTime = start + SkillTuning.COURSESKILL_SKYCASTLE_RISEDELAYTIME;
        float topTime = riseTime + SkillTuning.COURSESKILL_SKYCASTLE_RISETIME;
        if (IsDue(start))
        {
            CameraDirection.Instance?.StartImpactCameraCourseSkillDirection(m_eCourse, ShownBallPosition, m_pTerrain.GetHolePos(),
                m_fCurReplayTime);
            Effects?.Play("COURSESKILL/SKYCASTLE_START", ShownBallPosition);
            m_pBall?.EnableTrailRenderer(false, eIMPACT_ZONE.MAX);
        }
        if (IsDue(riseTime)) Effects?.Play("COURSESKILL/SKYCASTLE_TRAIL", ShownBallPosition);
        if (IsDue(topTime - 1f))
            Effects?.Play("COURSESKILL/SKYCASTLE_TWINKLE", skillEvents.m_sSkyCastleTopPos,
                Turn.Look(UnitXZ(skillEvents.m_sSkyCastleTopPos - skillEvents.m_sCourseSkillStartPos)));
        if (IsDue(topTime)) ReplaceEffects("COURSESKILL/SKYCASTLE_METEOR", skillEvents.m_sSkyCastleTopPos);
    }

    void StageLionHill(float start)
    {
        if (IsDue(start + SkillTuning.COURSESKILL_LIONHILL_CAMERADELAYTIME))
        {
            Vector3 point = skillEvents.m_sCourseSkillStartPos;
            CameraDirection.Instance?.StartImpactCameraCourseSkillDirection(m_eCourse, point, point + LionViewDirection, m_fCurReplayTime);
        }
        if (!IsDue(start)) return;
        Effects?.Play("COURSESKILL/LIONHILL_START", ShownBallPosition);
        m_pBall?.EnableCourseTrail();
    }

    void StageBlueLagoon(float start)
    {
        (_, float vanishTime, float openTime, float returnTime) = LagoonTimes;
        Vector3 whirlPosition = skillEvents.m_sBlueLagoonWormHoleInPos - Up * WhirlDepth;
        if (IsDue(start + SkillTuning.COURSESKILL_BLUELAGOON_STARTDELAYTIME))
        {
            Quaternion facing = Turn.Look(UnitXZ(skillEvents.m_sBlueLagoonWormHoleInPos - skillEvents.m_sCourseSkillStartPos));
            Effects?.Play("COURSESKILL/BLUELAGOON_START", whirlPosition, facing);
            PlaySkillSound("SE_Skill_WormHole");
        }
        if (IsDue(start + vanishTime)) Effects?.Play("COURSESKILL/BLUELAGOON_SWALLOW", whirlPosition);
        if (IsDue(start + vanishTime) || IsDue(start + returnTime)) PlaySkillSound("SE_Skill_WormHole_02");
        if (IsDue(start + openTime)) ReplaceEffects("COURSESKILL/BLUELAGOON_OUT", skillEvents.m_sBlueLagoonTargetPos);
    }

    /// <summary>Replaces the previous effect.</summary>
    static void ReplaceEffects(string effect, Vector3 point)
    {
        Effects?.Clear();
        Effects?.Play(effect, point);
    }
}

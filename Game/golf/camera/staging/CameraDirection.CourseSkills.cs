using System.Numerics;

namespace Plumefrolic;

/// <content>Where a course takes the ball over, that is staged like a second strike, seen from the place itself.</content>
public sealed partial class CameraDirection
{
    /// <summary>Seconds before the ball comes down from the castle, at which the eye waits for it on the ground.</summary>
    const float CastleLanding = 2f;

    /// <summary>Seconds before its landing at which the air shakes the eye that falls with the ball.</summary>
    static readonly float[] Gusts = [3.9f, 3.5f, 3.1f, 2.7f, 2.3f];

    COURSE m_eCourseSkillDirection = COURSE.MAX;
    float m_fCourseSkillStartPhysicsTime;
    CameraStand courseSkillStand;
    bool fallsWithBall;

    bool IsCourseSkillStaged => m_eCourseSkillDirection != COURSE.MAX;

    public void StartImpactCameraCourseSkillDirection(COURSE course, Vector3 curballpos, Vector3 targetpos, float curphysicstime)
    {
        EndCameraDirection();
        (m_eCourseSkillDirection, m_fCourseSkillStartPhysicsTime, fallsWithBall) = (course, curphysicstime, false);
        courseSkillStand = new CameraStand(curballpos, BallMaths.UnitXZ(targetpos - curballpos));
        StartCameraDirection(DIRECTIONTYPE.IMPACT, []);
        SetEventDuration(EVENTTYPE.IMPACT_UPSWINGANIMATIONSTART, 0f);
        SetEventDuration(EVENTTYPE.IMPACT_DOWNSWINGANIMATIONSTART, 0f);
    }

    /// <summary>When the eye leaves the place of the skill.</summary>
    float CourseSkillRiseTime()
    {
        SkillSetting skills = SkillSetting.Instance;
        return CPhysics.Instance.m_fCourseSkillStartTime + (m_eCourseSkillDirection == COURSE.LIONHILL
            ? skills.COURSESKILL_LIONHILL_STARTDELAYTIME + skills.COURSESKILL_LIONHILL_CAMERATIME
            : skills.COURSESKILL_SKYCASTLE_RISEDELAYTIME + skills.COURSESKILL_SKYCASTLE_RISETIME);
    }

    void HearTheLion()
    {
        if (m_eCourseSkillDirection != COURSE.LIONHILL) return;
        SkillSetting skills = SkillSetting.Instance;
        float breath = skills.COURSESKILL_LIONHILL_STARTDELAYTIME + skills.COURSESKILL_LIONHILL_CAMERASHAKETIME;
        if (Passes(CPhysics.Instance.m_fCourseSkillStartTime + breath)) Shake(Roar);
    }

    /// <summary>The eye falls from the sky beside the ball, and waits for it on the ground in the end.</summary>
    void FallFromCastle(CPlayer golfer)
    {
        CPhysics physics = CPhysics.Instance;
        float left = physics.m_fCourseSkillStopTime - m_fPhysicsTime;
        if (left <= CastleLanding)
        {
            if (fallsWithBall)
            {
                Dissolve.Begin(CConst.CAMERA_FADE_TIME);
                MovePosAtFly(golfer);
                LookAtPos(GetLookTargetPoint(golfer));
            }
            else SpringLook(GetLookTargetPoint(golfer));
            fallsWithBall = false;
            return;
        }
        fallsWithBall = true;
        foreach (float gust in Gusts)
            if (Passes(physics.m_fCourseSkillStopTime - gust)) Shake(7);
        Vector3 way = BallMaths.Unit(physics.m_sSkyCastleTargetPos - m_sCurBallPos);
        Vector3 ahead = BallMaths.UnitXZ(way);
        float trembling = Eye.MainCam!.Transform.LocalPosition.Y * SkillSetting.Instance.COURSESKILL_SKYCASTLE_FALLCAMERASHAKE;
        MovePos(m_sCurBallPos + ahead * 0.6f + new Vector3(ahead.Z, 0f, -ahead.X) * 0.9f + Vector3.UnitY * (0.7f + trembling));
        LookAtPos(m_sCurBallPos + way * (0.02f * (left - 3f)));
    }
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>The camera falls from the sky beside the ball, and finally waits for it on the ground.</summary>
sealed class CastleFallView : ShotView
{
    /// <summary>Seconds before the ball lands at which the camera changes to the ground.</summary>
    const float Landing = 2f;

    /// <summary>Seconds before the landing at which gusts shake the falling camera.</summary>
    static readonly float[] Gusts = [3.9f, 3.5f, 3.1f, 2.7f, 2.3f];

    bool falls;

    public CastleFallView(ShotCamera shot, in BallSnapshot ball) : base(shot)
    {
        shot.Cut();
        Fall(ball, Left(ball));
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.FLY;

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        Shot.StepZoom(ball, seconds);
        if (Left(ball) is > Landing and var left) Fall(ball, left);
        else if (falls)
        {
            falls = MotionBlur.Enabled = false;
            Shot.Cut();
            Shot.MoveBesideFlight(golfer, ball);
            ShotCamera.LookAtPos(Shot.Framing.Target(golfer, ball));
        }
        else Shot.SpringLook(Shot.Framing.Target(golfer, ball), ball, seconds);
        // hidden behind an edge
        bool isHidden = Left(ball) <= 0f && !CameraStand.IsOpen(Eye.m_sCurPos, ball.Place + Vector3.UnitY * CConst.BALL_RADIUS);
        return isHidden ? new ChaseView(Shot, golfer, ball) : this;
    }

    static float Left(in BallSnapshot ball) => CPhysics.Instance.m_fCourseSkillStopTime - ball.Time;

    void Fall(in BallSnapshot ball, float left)
    {
        falls = MotionBlur.Enabled = true;
        foreach (float gust in Gusts)
            if (ball.Passes(CPhysics.Instance.m_fCourseSkillStopTime - gust)) Shot.Staging.Shake(7);
        Vector3 way = BallMaths.Unit(CPhysics.Instance.m_sSkyCastleTargetPos - ball.Place);
        Vector3 ahead = BallMaths.UnitXZ(way);
        float trembling = Eye.MainCam!.Transform.LocalPosition.Y * SkillSetting.Instance.COURSESKILL_SKYCASTLE_FALLCAMERASHAKE;
        ShotCamera.MovePos(ball.Place + ahead * 0.6f + new Vector3(ahead.Z, 0f, -ahead.X) * 0.9f + Vector3.UnitY * (0.7f + trembling));
        ShotCamera.LookAtPos(ball.Place + way * (0.02f * (left - 3f)));
    }
}

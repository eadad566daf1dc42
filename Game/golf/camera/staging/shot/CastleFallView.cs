using System.Numerics;

namespace Plumefrolic;

/// <summary>The camera falls from the sky beside the ball, and finally waits for it on the ground.</summary>
sealed class CastleFallView : ShotView
{
    /// <summary>Seconds before the ball lands at which the camera changes to the ground.</summary>
    const float GroundViewTime = 2f;

    /// <summary>Seconds before the landing at which gusts shake the falling camera.</summary>
    static readonly float[] GustTimes = [3.9f, 3.5f, 3.1f, 2.7f, 2.3f];

    bool isFalling;

    public CastleFallView(ShotCamera shot, in BallSnapshot ball) : base(shot)
    {
        shot.Cut();
        FallBesideBall(ball, GetRemainingTime(ball));
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.FLY;

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        Shot.StepZoom(ball, seconds);
        if (GetRemainingTime(ball) is > GroundViewTime and var remainingTime) FallBesideBall(ball, remainingTime);
        else if (isFalling)
        {
            isFalling = MotionBlur.Enabled = false;
            Shot.Cut();
            Shot.MoveBesideFlight(golfer, ball);
            ShotCamera.LookAtPos(Shot.Framing.GetLookTarget(golfer, ball));
        }
        else Shot.SpringLookAt(Shot.Framing.GetLookTarget(golfer, ball), ball, seconds);
        // the ball may roll out of sight behind an edge
        bool isHidden = GetRemainingTime(ball) <= 0f
            && !CameraAnchor.IsFreeOfObjectsAndHills(RoundCamera.m_sCurPos, ball.Position + Vector3.UnitY * CConst.BALL_RADIUS);
        return isHidden ? new ChaseView(Shot, golfer, ball) : this;
    }

    static float GetRemainingTime(in BallSnapshot ball) => CPhysics.Instance.m_fCourseSkillStopTime - ball.Time;

    void FallBesideBall(in BallSnapshot ball, float remainingTime)
    {
        isFalling = MotionBlur.Enabled = true;
        foreach (float gust in GustTimes)
            if (ball.HasJustReached(CPhysics.Instance.m_fCourseSkillStopTime - gust)) Shot.Staging.Shake(7);
        Vector3 direction = BallMaths.Unit(CPhysics.Instance.m_sSkyCastleTargetPos - ball.Position);
        Vector3 forward = BallMaths.UnitXZ(direction);
        float shakeHeight = RoundCamera.MainCam!.Transform.LocalPosition.Y * SkillTuning.COURSESKILL_SKYCASTLE_FALLCAMERASHAKE;
        ShotCamera.MovePos(ball.Position + forward * 0.6f + new Vector3(forward.Z, 0f, -forward.X) * 0.9f
            + Vector3.UnitY * (0.7f + shakeHeight));
        ShotCamera.LookAtPos(ball.Position + direction * (0.02f * (remainingTime - 3f)));
    }
}

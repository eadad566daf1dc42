using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A ball that is hardly hit is watched from where the golfer aimed: from farther back one would see the golfer's head before it.
/// </summary>
sealed class GolferView : ShotView
{
    /// <summary>Metres that such a ball comes at most.</summary>
    const float Farthest = 5f;

    /// <summary>Metres that a trunk may have thrown it back: farther, it lies below the eye.</summary>
    const float FarthestBack = 2f;

    public GolferView(ShotCamera shot, CPlayer golfer, in BallSight ball) : base(shot)
    {
        if (!shot.HasCut) return;
        shot.Cut();
        Eye.SetFOV(CameraDirection.FOVOf(golfer));
        ShotCamera.MovePos(Q4.CameraManager.GetStartPosition());
        ShotCamera.LookAtPos(shot.Look.Target(golfer, ball));
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.FLY;

    /// <summary>Left-handed golfers stand on the eye's side of the ball.</summary>
    public static bool Suits(ShotCamera shot, CPlayer golfer, in BallSight ball)
    {
        if (!ball.KnowsEnd || shot is not { Takeover: null, Type: not IMPACTCAMERATYPE.PUTT } || golfer.m_bMirrorState) return false;
        Vector3 way = (CPhysics.Instance.BallStoppedPosition - golfer.m_sBallSourcePosition) with { Y = 0f };
        return way.Length() < Farthest && Vector3.Dot(way, ShotCamera.AimDirection(golfer)) > -FarthestBack;
    }

    public override ShotView Step(CPlayer golfer, in BallSight ball, float seconds)
    {
        Shot.SpringLook(Shot.Look.Target(golfer, ball), ball, seconds);
        return this;
    }
}

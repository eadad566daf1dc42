using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A ball that is hardly hit is watched from where the golfer aimed: from farther back one would see the golfer's head before it. An approach that
/// a trunk throws back is watched from where the next one will be aimed: the eye would else have to come back from the cup.
/// </summary>
sealed class GolferView : ShotView
{
    /// <summary>Metres that such a ball comes at most.</summary>
    const float Farthest = 5f;

    /// <summary>Metres that a trunk may have thrown it back: farther, it lies below that eye.</summary>
    const float BelowEye = 2f;

    const float FarthestBack = 12f;

    public GolferView(ShotCamera shot, CPlayer golfer, in BallSight ball) : base(shot)
    {
        bool isBehind = IsBehind(golfer);
        if (!shot.HasCut && !isBehind) return;
        shot.Cut();
        Eye.SetFOV(CameraDirection.FOVOf(golfer));
        ShotCamera.MovePos(isBehind
            ? Q4.CameraManager.RegularPosition(CPhysics.Instance.BallStoppedPosition, CTerrain.Instance.GetHolePos(), golfer.m_eClubType)
            : Q4.CameraManager.GetStartPosition());
        ShotCamera.LookAtPos(shot.Look.Target(golfer, ball));
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.FLY;

    public static bool Suits(ShotCamera shot, CPlayer golfer, in BallSight ball)
    {
        if (!ball.KnowsEnd || shot is not { Takeover: null, Type: not IMPACTCAMERATYPE.PUTT }) return false;
        float away = WayOf(golfer).Length();
        return IsBehind(golfer)
            ? shot.Type == IMPACTCAMERATYPE.APPROACH && away < FarthestBack
            : !golfer.m_bMirrorState && away < Farthest; // left-handed golfers stand on the eye's side of the ball
    }

    static Vector3 WayOf(CPlayer golfer) => (CPhysics.Instance.BallStoppedPosition - golfer.m_sBallSourcePosition) with { Y = 0f };

    static bool IsBehind(CPlayer golfer) => Vector3.Dot(WayOf(golfer), ShotCamera.AimDirection(golfer)) < -BelowEye;

    public override ShotView Step(CPlayer golfer, in BallSight ball, float seconds)
    {
        Shot.SpringLook(Shot.Look.Target(golfer, ball), ball, seconds);
        return this;
    }
}

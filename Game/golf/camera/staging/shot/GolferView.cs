using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Watches a ball that hardly moves from where the golfer aimed, as long as the golfer doesn't hide it. The same goes for a ball that
/// leaves the land around the hole, because there is nothing to see where it ends.
/// </summary>
sealed class GolferView : ShotView
{
    /// <summary>The largest distance in metres that such a ball covers.</summary>
    public const float Farthest = 5f;

    /// <summary>Metres that it may have come back: beyond that, it lies below the camera.</summary>
    const float BelowEye = 2f;

    /// <summary>In metres; lower than any land or lake around a hole.</summary>
    const float MinLandHeight = -3f;

    public GolferView(ShotCamera shot, CPlayer golfer, in BallSnapshot ball) : base(shot)
    {
        if (!shot.HasCut) return;
        shot.Cut();
        Eye.SetFOV(CameraDirection.FOVOf(golfer));
        ShotCamera.MovePos(Q4.CameraManager.GetStartPosition());
        ShotCamera.LookAtPos(shot.Framing.Target(golfer, ball));
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.FLY;

    /// <summary>Whether a ball that ends there stays close to its golfer.</summary>
    public static bool IsAtGolfer(CPlayer golfer, Vector3 end) => CUtil.GetDistXZ(end, golfer.m_sBallSourcePosition) < Farthest;

    public static bool Suits(ShotCamera shot, CPlayer golfer, in BallSnapshot ball)
    {
        if (!ball.KnowsEnd || shot is not { Takeover: null, Type: not IMPACTCAMERATYPE.PUTT }) return false;
        Vector3 end = CPhysics.Instance.BallStoppedPosition;
        return end.Y < MinLandHeight || IsAtGolfer(golfer, end)
            && Vector3.Dot(end - golfer.m_sBallSourcePosition, ShotCamera.GetAimDirection(golfer)) > -BelowEye
            && !IsBetween(golfer, Q4.CameraManager.GetStartPosition(), end);
    }

    /// <summary>Whether the golfer hides a ball, or almost does.</summary>
    /// <param name="room">The distance in metres from the golfer's middle at which the line to the ball counts as free.</param>
    public static bool IsBetween(CPlayer golfer, Vector3 eye, Vector3 ball, float room = 0.75f)
    {
        (Vector3 way, Vector3 toGolfer) = ((ball - eye) with { Y = 0f }, (golfer.Transform.Position - eye) with { Y = 0f });
        float fraction = Math.Clamp(Vector3.Dot(toGolfer, way) / MathF.Max(way.LengthSquared(), 0.01f), 0f, 1f);
        return Vector3.Distance(toGolfer, way * fraction) < room;
    }

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        Shot.SpringLook(Shot.Framing.Target(golfer, ball), ball, seconds);
        return this;
    }
}

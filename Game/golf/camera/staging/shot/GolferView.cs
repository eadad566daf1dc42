using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Watches a ball that hardly moves from where the golfer aimed, as long as the golfer doesn't hide it. The same goes for a ball that
/// leaves the land around the hole, because there is nothing to see where it ends.
/// </summary>
sealed class GolferView : ShotView
{
    /// <summary>The largest distance in metres that such a ball covers.</summary>
    public const float MaxDistance = 5f;

    /// <summary>Metres that it may have come back: beyond that, it lies below the camera.</summary>
    const float MaxBackwardDistance = 2f;

    /// <summary>In metres; lower than any land or lake around a hole.</summary>
    const float MinLandHeight = -3f;

    public GolferView(ShotCamera shot, CPlayer golfer, in BallSnapshot ball) : base(shot)
    {
        if (!shot.HasCut) return;
        shot.Cut();
        RoundCamera.SetFOV(CameraDirection.GetFOV(golfer));
        ShotCamera.MovePos(Q4.CameraManager.GetStartPosition());
        ShotCamera.LookAtPos(shot.Framing.GetLookTarget(golfer, ball));
    }

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.FLY;

    /// <summary>Whether a ball that ends there stays close to its golfer.</summary>
    public static bool IsNearGolfer(CPlayer golfer, Vector3 restPosition) =>
        CUtil.GetDistXZ(restPosition, golfer.m_sBallSourcePosition) < MaxDistance;

    public static bool IsSuitable(ShotCamera shot, CPlayer golfer, in BallSnapshot ball)
    {
        if (!ball.IsEndKnown || shot is not { Takeover: null, Type: not IMPACTCAMERATYPE.PUTT }) return false;
        Vector3 restPosition = CPhysics.Instance.BallStoppedPosition;
        return restPosition.Y < MinLandHeight || IsNearGolfer(golfer, restPosition)
            && Vector3.Dot(restPosition - golfer.m_sBallSourcePosition, ShotCamera.GetAimDirection(golfer)) > -MaxBackwardDistance
            && !IsGolferInFront(golfer, Q4.CameraManager.GetStartPosition(), restPosition);
    }

    /// <summary>Whether the golfer hides a ball, or almost does.</summary>
    /// <param name="clearance">The distance in metres from the golfer's middle at which the line to the ball counts as free.</param>
    public static bool IsGolferInFront(CPlayer golfer, Vector3 cameraPosition, Vector3 ball, float clearance = 0.75f)
    {
        (Vector3 toBall, Vector3 toGolfer) = ((ball - cameraPosition) with { Y = 0f }, (golfer.Transform.Position - cameraPosition) with
        {
            Y = 0f
        });
        float fraction = Math.Clamp(Vector3.Dot(toGolfer, toBall) / MathF.Max(toBall.LengthSquared(), 0.01f), 0f, 1f);
        return Vector3.Distance(toGolfer, toBall * fraction) < clearance;
    }

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        Shot.SpringLookAt(Shot.Framing.GetLookTarget(golfer, ball), ball, seconds);
        return this;
    }
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>Makes a lobby golfer look at something with its eyes, however its head moves.</summary>
public sealed class CPlayerOutGameIK : Component
{
    /// <summary>
    /// Degrees from straight ahead: the eyes turn to a target beyond the first, return to the middle below the second, and reach as far as
    /// the third.
    /// </summary>
    const float MinSideAngle = 13f, ReturnAngle = 8f, MaxSideAngle = 75f;

    CPlayerOutGame m_outGamePlayer;

    /// <summary>The target; null to look straight ahead.</summary>
    public Transform? Target { get; set; }

    protected override void OnCreated() => m_outGamePlayer = Object.Get<CPlayerOutGame>()!;

    protected override void OnLateFrame() => SetEyeMoving();

    void SetEyeMoving()
    {
        if (m_outGamePlayer.GetPlayerGlassTransform() is not { } head) return;
        Vector3 direction = Target is null ? Vector3.UnitZ
            : Vector3.Transform(Target.Position - head.Position, Quaternion.Conjugate(head.Rotation));
        float angle = MathF.Atan2(direction.X, direction.Z) * CConst.R2D;
        float threshold = m_outGamePlayer.Gaze == GAZE.AHEAD ? MinSideAngle : ReturnAngle;
        m_outGamePlayer.Gaze = MathF.Abs(angle) < threshold || MathF.Abs(angle) > MaxSideAngle ? GAZE.AHEAD
            : angle > 0f ? GAZE.RIGHT : GAZE.LEFT;
    }
}

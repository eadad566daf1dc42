using System.Numerics;

namespace Plumefrolic;

/// <summary>Lets a golfer of the lobby look at something with its eyes, whatever its head does.</summary>
public sealed class CPlayerOutGameIK : Component
{
    /// <summary>Degrees beside the nose from which the eyes turn aside, below which they return, and up to which they reach.</summary>
    const float Aside = 13f, Ahead = 8f, Farthest = 75f;

    CPlayerOutGame m_outGamePlayer;

    /// <summary>What is looked at; null for straight ahead.</summary>
    public Transform? Target { get; set; }

    protected override void OnCreated() => m_outGamePlayer = Object.Get<CPlayerOutGame>()!;

    protected override void OnLateFrame() => SetEyeMoving();

    void SetEyeMoving()
    {
        if (m_outGamePlayer.GetPlayerGlassTransform() is not { } head) return;
        Vector3 way = Target is null ? Vector3.UnitZ
            : Vector3.Transform(Target.Position - head.Position, Quaternion.Conjugate(head.Rotation));
        float right = MathF.Atan2(way.X, way.Z) * CConst.R2D, least = m_outGamePlayer.Gaze == GAZE.AHEAD ? Aside : Ahead;
        m_outGamePlayer.Gaze =
            MathF.Abs(right) < least || MathF.Abs(right) > Farthest ? GAZE.AHEAD : right > 0f ? GAZE.RIGHT : GAZE.LEFT;
    }
}

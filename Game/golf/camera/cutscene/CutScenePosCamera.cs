using System.Numerics;

namespace Plumefrolic;

/// <summary>Stays at an offset from its target, the origin or a point on the line of aim. The first of these that is set counts.</summary>
public sealed class CutScenePosCamera : CutSceneCamera
{
    const float RayStartHeight = 1000f;

    public Vector3 m_Offset;

    /// <summary>The position along the aim, from the ball (0) to its end (1).</summary>
    public float m_DistanceRate;

    public bool m_FromBall;
    public bool m_FromPlayer;
    public bool m_FromZero;
    public bool m_FromFullDistance;
    public bool m_FromCamera;

    /// <summary>Measures the offset's height from the ground below it.</summary>
    public bool m_FromGround;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        Vector3 offset = Vector3.Zero;
        if (m_Target is { } target)
        {
            float angle = Turn.Angle(FullDistancePosition - target.Transform.Position, Transform.Forward);
            offset = Vector3.Transform(m_Offset, Turn.About(Vector3.UnitY, angle));
        }
        m_kCurPosition = GetPosition(offset);
        if (m_FromGround && RayWorld.Current.Cast(m_kCurPosition with { Y = RayStartHeight }, -Vector3.UnitY,
            float.MaxValue, Layers.Mask("Default"), out RayHit ground))
            m_kCurPosition = ground.Point + Vector3.UnitY * offset.Y;
        Transform.Position = m_kCurPosition;
    }

    Vector3 GetPosition(Vector3 offset)
    {
        if (m_FromBall || m_FromPlayer) return m_Target is { } target ? target.Transform.Position + offset : m_kCurPosition;
        if (m_FromZero) return offset;
        if (m_FromFullDistance && CPlayerManager.CurPlayerInstance() is { } golfer)
            return Vector3.Lerp(golfer.m_sBallSourcePosition, FullDistancePosition, m_DistanceRate) + offset;
        return m_FromCamera ? Transform.Position : m_kCurPosition;
    }
}

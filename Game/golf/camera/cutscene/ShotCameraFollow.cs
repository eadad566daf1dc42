using System.Numerics;

namespace Plumefrolic;

/// <summary>Chases the ball at a distance, and rises if it would see a slow ball from too low.</summary>
public sealed class ShotCameraFollow : ShotCameraBase
{
    /// <summary>In metres, on top of the near distance that the camera can't show.</summary>
    public float m_MinDistance = 1f;

    /// <summary>The speed, in metres per frame, above which a ball is fast.</summary>
    public float m_AdjustMinVelocity = 10f;

    /// <summary>The camera's minimum height as a share of its distance.</summary>
    public float m_AdjustMinSlope = 0.4f;

    Vector3 m_kPreTargetPos;
    bool chasing;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (m_Target is { } target) MoveFollow(target.Transform.Position);
        Transform.Position = m_kCurPosition;
    }

    void MoveFollow(Vector3 target)
    {
        Vector3 velocity = m_kCurVelocity;
        Vector3 next = Follow(target);
        float near = (Object.GetInChildren<Camera>()?.Near ?? 0f) + m_MinDistance;
        if (Vector3.Distance(next, target) <= near) (next, m_kCurVelocity) = (m_kCurPosition, Vector3.Zero);
        if (chasing && Vector3.Distance(target, m_kPreTargetPos) < m_AdjustMinVelocity)
        {
            Vector3 way = next - target;
            if (BallMaths.Unit(way).Y < m_AdjustMinSlope)
            {
                m_kCurVelocity = velocity;
                next = Follow(Raised(target, way));
            }
        }
        chasing = true;
        (m_kCurPosition, m_kPreTargetPos) = (next, target);
    }

    /// <summary>The same direction from the ball, at twice the minimum height.</summary>
    Vector3 Raised(Vector3 target, Vector3 way)
    {
        float rise = 2f * m_AdjustMinSlope;
        float length = way.Length() * MathF.Sqrt(1f + rise * rise);
        return target + BallMaths.Unit(way) with { Y = rise } * length;
    }
}

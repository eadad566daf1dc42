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
    bool hasPreviousTarget;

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
        float minDistance = (Object.GetInChildren<Camera>()?.Near ?? 0f) + m_MinDistance;
        if (Vector3.Distance(next, target) <= minDistance) (next, m_kCurVelocity) = (m_kCurPosition, Vector3.Zero);
        if (hasPreviousTarget && Vector3.Distance(target, m_kPreTargetPos) < m_AdjustMinVelocity)
        {
            Vector3 offset = next - target;
            if (BallMaths.Unit(offset).Y < m_AdjustMinSlope)
            {
                m_kCurVelocity = velocity;
                next = Follow(GetRaisedPosition(target, offset));
            }
        }
        hasPreviousTarget = true;
        (m_kCurPosition, m_kPreTargetPos) = (next, target);
    }

    /// <summary>The same direction from the ball, at twice the minimum height.</summary>
    Vector3 GetRaisedPosition(Vector3 target, Vector3 offset)
    {
        float slope = 2f * m_AdjustMinSlope;
        float length = offset.Length() * MathF.Sqrt(1f + slope * slope);
        return target + BallMaths.Unit(offset) with { Y = slope } * length;
    }
}

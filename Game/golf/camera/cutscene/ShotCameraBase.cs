using System.Numerics;

namespace Plumefrolic;

/// <summary>Follows a ball in flight.</summary>
public abstract class ShotCameraBase : CutSceneCamera
{
    /// <summary>The approximate seconds that it takes to catch up.</summary>
    public float m_FollowDamp = 2f;

    protected static Vector3 m_kCurVelocity;

    /// <summary>
    /// Takes its position immediately, because the ball's trail and the like are scaled by the distance to the camera before its first
    /// move.
    /// </summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Transform.Position = m_kCurPosition;
    }

    protected override void FirstLateUpdate() => m_kCurVelocity = Vector3.Zero;

    protected Vector3 Follow(Vector3 goal) => Damping.MoveToward(m_kCurPosition, goal, ref m_kCurVelocity, m_FollowDamp, Clock.Delta);
}

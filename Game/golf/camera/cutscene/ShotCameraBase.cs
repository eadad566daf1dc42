using System.Numerics;

namespace Plumefrolic;

/// <summary>Films a ball in flight.</summary>
public abstract class ShotCameraBase : CutSceneCamera
{
    /// <summary>Seconds that it takes to catch up, about.</summary>
    public float m_FollowDamp = 2f;

    protected static Vector3 m_kCurVelocity;

    /// <summary>It is there at once: what is as large as the eye needs it, like the ball's trail, comes before its first move.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Transform.Position = m_kCurPosition;
    }

    protected override void FirstLateUpdate() => m_kCurVelocity = Vector3.Zero;

    protected Vector3 Follow(Vector3 goal) => Damping.Toward(m_kCurPosition, goal, ref m_kCurVelocity, m_FollowDamp, Clock.Delta);
}

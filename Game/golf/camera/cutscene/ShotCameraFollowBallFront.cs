using System.Numerics;

namespace Plumefrolic;

/// <summary>Flies ahead of the ball, and requests the next cut as soon as the ball falls or stops.</summary>
public sealed class ShotCameraFollowBallFront : ShotCameraBase
{
    const float StopSpeed = 0.1f;

    /// <summary>Relative to the ball, whose direction of flight counts as forward.</summary>
    public Vector3 m_Offset;

    /// <summary>Seconds until the cut.</summary>
    public float m_SendDelay;

    Quaternion m_kAdjustRotation = Quaternion.Identity;
    bool m_bSendTransaction;

    /// <summary>Metres per second.</summary>
    static Vector3 BallVelocity => CPhysics.Instance.GetCurBallVector() / CConst.S_UNIT_SEC;

    protected override void FirstLateUpdate()
    {
        base.FirstLateUpdate();
        m_bSendTransaction = false;
        m_kAdjustRotation = BallVelocity.LengthSquared() > 0f ? Turn.Between(Vector3.UnitZ, BallVelocity) : Quaternion.Identity;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (m_Target is { } target)
        {
            m_kCurPosition = Follow(target.Transform.Position + Vector3.Transform(m_Offset, m_kAdjustRotation));
            Vector3 velocity = BallVelocity;
            if (!m_bSendTransaction && (velocity.Y < 0f || velocity.Length() < StopSpeed))
            {
                m_bSendTransaction = true;
                MessageQueue.SendEvent("CutSceneRoot/TriggerNormal01", m_SendDelay, []);
            }
        }
        Transform.Position = m_kCurPosition;
    }
}

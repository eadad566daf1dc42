using System.Numerics;

namespace Plumefrolic;

/// <summary>One golfer's ball.</summary>
public sealed class CBall : Component
{
    public Vector3 m_sSimPosition;
    public Vector3 m_sVelocity;
    public Vector3 m_sSpin;
    public BALLSTATE m_eState;
    public BALLEXTRASTATE m_eExtraState;

    public bool IsBallStop => m_eState < BALLSTATE.BS_FLY;

    public void StartInitialStatus(Vector3 velocity, Vector3 spin, BALLSTATE ballstate) =>
        (m_sVelocity, m_sSpin, m_eState, m_eExtraState) = (velocity, spin, ballstate, BALLEXTRASTATE.BES_NONE);

    /// <summary>Takes over where the live shot is.</summary>
    internal void ShowStep(CPhysics physics)
    {
        m_sSimPosition = physics.m_sCurBallPos;
        m_sVelocity = physics.m_sCurBallVelocity;
        m_sSpin = physics.m_sCurBallSpin;
        m_eState = physics.m_eCurBallState;
        m_eExtraState = physics.m_eCurBallExtraState;
    }
}

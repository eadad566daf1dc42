using System.Numerics;

namespace Plumefrolic;

/// <summary>Pans slowly back and forth, high behind the tee, while a result is shown.</summary>
sealed class SubResultCamera : CameraBaseState
{
    const float CAMERA_MOVE_PHASE_TIME = 30f;

    float m_fCurTime;
    bool m_bRightPhase;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        RoundCamera.MoveToSubResultPosition();
        RoundCamera.SetFOV(CameraDirection.CameraFOV);
        (m_fCurTime, m_bRightPhase) = (CAMERA_MOVE_PHASE_TIME / 2f, true);
    }

    public override void Update()
    {
        m_fCurTime += RoundCamera.m_fRuntime;
        if (m_fCurTime >= CAMERA_MOVE_PHASE_TIME) (m_fCurTime, m_bRightPhase) = (0f, !m_bRightPhase);
        float speed = MathF.Min(0.3f * MathF.Min(m_fCurTime, CAMERA_MOVE_PHASE_TIME - m_fCurTime), 1f);
        Quaternion rotation = Turn.About(Vector3.UnitY, (m_bRightPhase ? speed : -speed) * RoundCamera.m_fRuntime);
        RoundCamera.LookAtPos(RoundCamera.m_sCurPos + Vector3.Transform(RoundCamera.m_sCurLookVector, rotation));
    }
}

using System.Numerics;

namespace Plumefrolic;

/// <content>The springs on which the eye hangs while it watches a shot.</content>
public sealed partial class CameraDirection
{
    const float SlackSeconds = 0.2f;

    /// <summary>Degrees per second: a ball that rushes past the eye must not whirl the picture round.</summary>
    const float FastestTurn = 240f;

    int m_nSpringLevel;
    float m_fSpringConst;
    float m_fSpringLookConst;
    bool m_bChangeFOV;
    float m_fLastFOV;
    float m_fSpringFOVConst;

    /// <summary>The ball is about to rest: everything slows down.</summary>
    bool IsSettling => m_bKnowStopTime && m_fPhysicsTime > CPhysics.Instance.m_fBallTraceTime - SlackSeconds;

    /// <summary>The golfer's portrait, or the cup, is shown instead while it lasts.</summary>
    static void MovePos(Vector3 position)
    {
        if (!Eye.IsCeremony) Eye.MovePos(position);
    }

    static void LookAtPos(Vector3 point)
    {
        if (!Eye.IsCeremony) Eye.LookAtPos(point);
    }

    void SpringPos(Vector3 target) => MovePos(CUtil.SpringDamp(Eye.m_sCurPos, target, m_fSpringConst, 0f, m_fRunTime));

    void SpringLook(Vector3 target)
    {
        Vector3 wanted = BallMaths.Unit(target - Eye.m_sCurPos);
        Vector3 look = CUtil.SpringDamp(Eye.m_sCurLookVector, wanted, m_fSpringLookConst, 0f, m_fRunTime);
        float share = FastestTurn * m_fRunTime / MathF.Max(Turn.Angle(Eye.m_sCurLookVector, look), 0.01f);
        LookAtPos(Eye.m_sCurPos + (share < 1f ? Vector3.Lerp(Eye.m_sCurLookVector, look, share) : look));
        SetSpringLookConst(wanted);
    }

    void SetSpringLookConst(Vector3 wanted)
    {
        if (m_nSpringLevel == 1 && Eye.m_bSplitScreenMode) m_nSpringLevel = 4;
        m_fSpringLookConst = StiffnessAt(m_nSpringLevel, wanted);
    }

    float StiffnessAt(int level, Vector3 wanted) => level switch
    {
        1 => IsSettling ? MathF.Max(m_fSpringLookConst - m_fRunTime * 0.0003f, 0.0001f) : 0.001f,
        3 => Math.Clamp(m_fSpringLookConst + (m_fBallLookOffAngleY >= m_fBallLookOffAngleYMax ? m_fRunTime : -m_fRunTime * 0.07f), 0.001f, 0.2f),
        4 => 0.1f,
        5 => StiffnessFor(wanted),
        6 => StiffnessFor(wanted) * 2f,
        _ => 0f,
    };

    /// <summary>The farther the ball runs out of the middle, the faster the eye turns after it.</summary>
    static float StiffnessFor(Vector3 wanted) => Turn.Angle(Eye.m_sCurLookVector with { Y = 0f }, wanted with { Y = 0f }) switch
    {
        > 20f => 0.7f,
        > 15f and var angle => 0.6f + (angle - 15f) * 0.02f,
        > 10f and var angle => 0.5f + (angle - 10f) * 0.02f,
        > 5f and var angle => 0.3f + (angle - 5f) * 0.04f,
        var angle => 0.1f + angle * 0.04f,
    };

    void ChangeFOV(float from, float to, float springConst)
    {
        (m_bChangeFOV, m_fLastFOV, m_fSpringFOVConst) = (true, to, springConst);
        Eye.SetFOV(from);
    }

    void SpringFOV()
    {
        if (!m_bChangeFOV || Eye.MainCamera is not { } camera) return;
        if (IsSettling) m_fSpringFOVConst = MathF.Max(m_fSpringFOVConst - m_fRunTime * 0.0015f, 0.0005f);
        Eye.SetFOV(CUtil.SpringDamp(camera.FieldOfView, m_fLastFOV, m_fSpringFOVConst, m_fRunTime));
    }
}

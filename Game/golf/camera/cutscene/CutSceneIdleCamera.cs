using System.Numerics;

namespace Plumefrolic;

/// <summary>Glides from the last camera's position to a view from behind its target, and then lets the round continue.</summary>
public sealed class CutSceneIdleCamera : CutSceneCamera
{
    /// <summary>The final distance behind the target and height above it.</summary>
    public Vector2 m_Offset;

    /// <summary>The approximate duration in seconds.</summary>
    public float m_SmoothTime = 2f;

    Vector3 from;
    Vector3 to;
    float progress;
    float velocity;
    bool hasSentEvents;

    protected override void FirstLateUpdate()
    {
        if (m_Target is not { } target) return;
        Vector3 point = target.Transform.Position;
        (from, to) = ((m_kCurPosition - point) with { Y = 0f }, (point - FullDistancePosition) with { Y = 0f });
        (progress, velocity, hasSentEvents) = (0f, 0f, false);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (m_Target is { } target) Glide(target.Transform.Position);
        Transform.Position = m_kCurPosition;
    }

    void Glide(Vector3 target)
    {
        progress = Damping.MoveToward(progress, 1f, ref velocity, m_SmoothTime, Clock.Delta);
        Vector3 direction = CameraBaseState.InterpolateOnArc(BallMaths.Unit(from), BallMaths.Unit(to), progress);
        float distance = m_Offset.X + (from.Length() - m_Offset.X) * (1f - progress);
        m_kCurPosition = target + BallMaths.Unit(direction) * distance + Vector3.UnitY * (m_Offset.Y * progress);
        if (hasSentEvents || progress < 0.99f) return;
        hasSentEvents = true;
        MessageQueue.SendEvent("CutSceneRoot/TriggerHide");
        MessageQueue.SendEvent("CPlayerManager/NextShot");
    }
}

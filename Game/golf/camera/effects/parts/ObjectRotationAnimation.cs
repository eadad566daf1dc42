using System.Numerics;

namespace Plumefrolic;

/// <summary>Rotates its object about its own axes.</summary>
public sealed class ObjectRotationAnimation : Component
{
    /// <summary>The frame rate that the speeds refer to. They don't depend on the actual one.</summary>
    const float FramesPerSecond = 30f;

    /// <summary>Degrees per frame at that rate.</summary>
    public Vector3 m_RotateVelocity;

    protected override void OnLateFrame() =>
        Transform.LocalRotation =
            Quaternion.Normalize(Transform.LocalRotation * Turn.FromEuler(m_RotateVelocity * (Clock.Delta * FramesPerSecond)));
}

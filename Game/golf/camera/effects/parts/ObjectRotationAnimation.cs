using System.Numerics;

namespace Plumefrolic;

/// <summary>Turns its object about its own axes.</summary>
public sealed class ObjectRotationAnimation : Component
{
    /// <summary>The speeds were found at so many frames a second, and are the same at any other.</summary>
    const float FramesPerSecond = 30f;

    /// <summary>Degrees for each of those frames.</summary>
    public Vector3 m_RotateVelocity;

    protected override void OnLateFrame() =>
        Transform.LocalRotation =
            Quaternion.Normalize(Transform.LocalRotation * Turn.FromEuler(m_RotateVelocity * (Clock.Delta * FramesPerSecond)));
}

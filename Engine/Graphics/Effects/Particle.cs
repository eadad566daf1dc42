using System.Numerics;

namespace Engine;

/// <summary>One particle. Its owner may read and write all of it.</summary>
public struct Particle
{
    /// <summary>In world space, or relative to the emitter if its particles move with it.</summary>
    public Vector3 Position;

    /// <summary>Metres per second.</summary>
    public Vector3 Velocity;

    public Color StartColor;
    public float StartSize;

    /// <summary>Degrees, and degrees per second.</summary>
    public float Rotation;
    public float Spin;

    /// <summary>Seconds: the whole life, and what is left of it.</summary>
    public float StartLifetime;
    public float RemainingLifetime;

    /// <summary>From 0 at birth to 1 at the end.</summary>
    public readonly float Age => StartLifetime <= 0f ? 1f : 1f - RemainingLifetime / StartLifetime;
}

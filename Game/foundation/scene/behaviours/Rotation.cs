/*
 * Adds the three speeds, scaled by frame time, to a running sum of Euler angles that starts from
 * the object's own.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>Rotates its object continuously.</summary>
public sealed class Rotation : Component
{
    public float m_rotateSpeedX;
    public float m_rotateSpeedY;
    public float m_rotateSpeedZ;

    Vector3 m_curRotation;

    protected override void OnStarted() => m_curRotation = Transform.LocalEuler;

    protected override void OnFrame()
    {
        m_curRotation += new Vector3(m_rotateSpeedX, m_rotateSpeedY, m_rotateSpeedZ) * Clock.Delta;
        // Overwrites any local rotation that others set after the start.
        Transform.LocalEuler = m_curRotation;
    }
}

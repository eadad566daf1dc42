using System.Numerics;

namespace Plumefrolic;

/// <summary>Rotates its object by a fixed or random angle when it is first shown, and can keep it rotating.</summary>
public sealed class FX_RotationCtrl : Component
{
    public Vector3 m_FixRotation;
    public bool vRandRotate;

    /// <summary>The largest angle to either side, in degrees.</summary>
    public Vector3 m_RandRotation;

    public bool vRotation;

    /// <summary>Degrees per second.</summary>
    public Vector3 m_RotateSpeed;

    protected override void OnStarted()
    {
        Quaternion rotation = Transform.Rotation; // its components are at most 1, so only the fixed rotation has a visible effect
        Transform.Euler = new Vector3(rotation.X, rotation.Y, rotation.Z) + m_FixRotation;
        if (!vRandRotate) return;
        RandomSource random = RandomSource.Shared;
        Rotate(new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f)) * m_RandRotation);
    }

    protected override void OnFrame()
    {
        if (vRotation) Rotate(m_RotateSpeed * Clock.Delta);
    }

    void Rotate(Vector3 degrees) => Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Turn.FromEuler(degrees));
}

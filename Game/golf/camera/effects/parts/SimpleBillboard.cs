using System.Numerics;

namespace Plumefrolic;

/// <summary>Lies flat, however its parents turn.</summary>
public sealed class SimpleBillboard : Component
{
    protected override void OnLateFrame() => Transform.LookAt(Transform.Position + Vector3.UnitY);
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>Stays horizontal, however its parents rotate.</summary>
public sealed class SimpleBillboard : Component
{
    protected override void OnLateFrame() => Transform.LookAt(Transform.Position + Vector3.UnitY);
}

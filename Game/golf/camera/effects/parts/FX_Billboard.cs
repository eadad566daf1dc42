using System.Numerics;

namespace Plumefrolic;

/// <summary>Always faces the camera.</summary>
public sealed class FX_Billboard : Component
{
    /// <summary>Stays upright.</summary>
    public bool FixedY;

    protected override void OnFrame()
    {
        if (Eye.MainCamera is not { } camera) return;
        Vector3 eye = camera.Transform.Position;
        Transform.LookAt(FixedY ? eye with { Y = Transform.Position.Y } : eye);
    }
}

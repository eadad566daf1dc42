using System.Numerics;

namespace Plumefrolic;

/// <summary>Always faces the camera.</summary>
public sealed class FX_Billboard : Component
{
    /// <summary>Stays upright.</summary>
    public bool FixedY;

    protected override void OnFrame()
    {
        if (RoundCamera.MainCamera is not { } camera) return;
        Vector3 cameraPosition = camera.Transform.Position;
        Transform.LookAt(FixedY ? cameraPosition with { Y = Transform.Position.Y } : cameraPosition);
    }
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>Scales a picture so that it covers its whole frame.</summary>
public sealed class TeamActivity2DRenderSize : Component
{
    protected override void OnLateFrame()
    {
        Vector2 scales = ((UIRect)Transform.Parent!).Size / Rect.Size;
        Transform.LocalScale = new Vector3(Math.Max(scales.X, scales.Y));
    }
}

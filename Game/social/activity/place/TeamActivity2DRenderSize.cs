using System.Numerics;

namespace Plumefrolic;

/// <summary>Lets a picture cover all of its frame, whatever the frame's shape.</summary>
public sealed class TeamActivity2DRenderSize : Component
{
    protected override void OnLateFrame()
    {
        Vector2 needed = ((UIRect)Transform.Parent!).Size / Rect.Size;
        Transform.LocalScale = new Vector3(Math.Max(needed.X, needed.Y));
    }
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>Lets the texture of a flat mesh run across it.</summary>
public sealed class UIMeshRendererUVAnimation : Component
{
    /// <summary>Textures in a second.</summary>
    public float aniSpeedX;
    public float aniSpeedY;

    UIMeshRenderer uiMeshRenderer = null!;

    protected override void OnCreated() => uiMeshRenderer = Object.Get<UIMeshRenderer>()!;

    /// <summary>A texture repeats itself: the number must not grow until it has no fractions left.</summary>
    protected override void OnLateFrame()
    {
        Vector2 offset = uiMeshRenderer.Offset + new Vector2(aniSpeedX, aniSpeedY) * Clock.Delta;
        uiMeshRenderer.Offset = new Vector2(offset.X % 1f, offset.Y % 1f);
    }
}

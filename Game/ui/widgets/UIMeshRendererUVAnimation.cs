using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves the texture across a flat mesh.</summary>
public sealed class UIMeshRendererUVAnimation : Component
{
    /// <summary>The speed in texture widths per second.</summary>
    public float aniSpeedX;
    public float aniSpeedY;

    UIMeshRenderer uiMeshRenderer = null!;

    protected override void OnCreated() => uiMeshRenderer = Object.Get<UIMeshRenderer>()!;

    protected override void OnLateFrame() => uiMeshRenderer.Offset += new Vector2(aniSpeedX, aniSpeedY) * Clock.Delta;
}

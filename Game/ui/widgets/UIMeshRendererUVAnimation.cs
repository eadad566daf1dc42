using System.Numerics;

namespace Plumefrolic;

/// <summary>Lets the picture on a flat mesh run across it.</summary>
public sealed class UIMeshRendererUVAnimation : Component
{
    /// <summary>Patterns in a second.</summary>
    public float aniSpeedX;
    public float aniSpeedY;

    UIMeshRenderer uiMeshRenderer = null!;

    protected override void OnCreated() => uiMeshRenderer = Object.Get<UIMeshRenderer>()!;

    protected override void OnLateFrame() => uiMeshRenderer.Offset += new Vector2(aniSpeedX, aniSpeedY) * Clock.Delta;
}

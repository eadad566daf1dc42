using System.Numerics;

namespace Plumefrolic;

/// <summary>Tells the surface which part of its sheet the shown picture is, so that nothing of the neighbours is seen.</summary>
public sealed class SpriteAtlasUVSetter : Component
{
    /// <summary>Left, upper, right and lower edge, as shares of the sheet.</summary>
    public const string Rectangle = "_UVRect";

    protected override void OnStarted() => Follow();

    /// <summary>Another picture of the sheet is shown.</summary>
    public void Follow()
    {
        if (Object.Get<MeshRenderer>() is not { Materials: [var material, ..] }) return;
        Vector4 area = material.GetVector(Material.TextureArea);
        material.SetVector(Rectangle, new Vector4(area.Z, area.W, area.Z + area.X, area.W + area.Y));
    }
}

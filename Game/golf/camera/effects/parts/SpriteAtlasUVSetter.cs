using System.Numerics;

namespace Plumefrolic;

/// <summary>Tells the material which part of the sprite sheet is shown, so that no neighbouring sprite shows at the edges.</summary>
public sealed class SpriteAtlasUVSetter : Component
{
    /// <summary>Left, upper, right and lower edge, as shares of the sheet.</summary>
    public const string RectangleProperty = "_UVRect";

    protected override void OnStarted() => UpdateArea();

    /// <summary>Updates the area after the sprite has changed.</summary>
    public void UpdateArea()
    {
        if (Object.Get<MeshRenderer>() is not { Materials: [var material, ..] }) return;
        Vector4 area = material.GetVector(Material.TextureArea);
        material.SetVector(RectangleProperty, new Vector4(area.Z, area.W, area.Z + area.X, area.W + area.Y));
    }
}

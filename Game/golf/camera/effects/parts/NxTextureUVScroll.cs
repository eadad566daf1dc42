using System.Numerics;

namespace Plumefrolic;

/// <summary>Scrolls the texture of one of its object's materials.</summary>
public sealed class NxTextureUVScroll : Component
{
    public int materialIndex;

    /// <summary>Texture widths and heights per second.</summary>
    public Vector2 UVaniRate = Vector2.One;

    Vector2 texcoord;
    MeshRenderer? renderer;

    protected override void OnStarted() => renderer = Object.Get<MeshRenderer>();

    protected override void OnLateFrame()
    {
        texcoord += UVaniRate * Clock.Delta;
        texcoord = new Vector2(texcoord.X % 1f, texcoord.Y % 1f);
        if (renderer is { Enabled: true } && renderer.GetOwnMaterials() is { } materials && materialIndex < materials.Length)
            materials[materialIndex].TextureOffset = texcoord;
    }
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>Scrolls the texture of one of its object's materials.</summary>
public sealed class NxTextureUVScroll : Component
{
    public int materialIndex;

    /// <summary>Texture widths and heights per second.</summary>
    public Vector2 UVaniRate = Vector2.One;

    Vector2 texcoord;
    MeshRenderer? look;

    protected override void OnStarted() => look = Object.Get<MeshRenderer>();

    protected override void OnLateFrame()
    {
        texcoord += UVaniRate * Clock.Delta;
        texcoord = new Vector2(texcoord.X % 1f, texcoord.Y % 1f);
        if (look is { Enabled: true } && look.GetOwnMaterials() is { } materials && materialIndex < materials.Length)
            materials[materialIndex].TextureOffset = texcoord;
    }
}

using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>One caddie, or one outfit for all caddies, as read from its text file.</summary>
sealed class CaddieDesign
{
    public List<ShapeSkin> Skins { get; } = [];

    public CaddieFace? Face { get; set; }

    /// <summary>Where hats sit, and how large a head they must fit; the usual head is 1.</summary>
    public Vector3 HatPosition { get; set; } = new(0f, 0.325f, 0f);

    public float HatSize { get; set; } = 1f;

    /// <summary>The same for outfits on the body and on the back.</summary>
    public Vector3 ChestPosition { get; set; } = new(0f, 0.150f, 0f);

    public float ChestSize { get; set; } = 1f;
}

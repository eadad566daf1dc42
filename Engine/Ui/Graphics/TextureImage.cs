using System.Numerics;

namespace Engine;

/// <summary>Shows a texture that changes or is drawn by a camera: a golfer in a menu, the blurred screen behind a popup.</summary>
public class TextureImage : Graphic
{
    Raster? shown;

    [Optional] public Texture? Texture { get; set; }

    /// <summary>Shows of the texture's middle as much as fills the rectangle, instead of stretching it: the window may have another shape by now.</summary>
    public bool Covers { get; set; }

    internal override void Draw(UIPainter painter)
    {
        if (Texture is not { } texture) return;
        uint id = texture.Id;
        PixelFrame frame = Frame(painter);
        Area part = PartFor(texture.Size, new Vector2(frame.Width, frame.Height));
        if (shown is null || (shown.Texture, shown.U0, shown.V0, shown.U1, shown.V1) != (id, part.X, part.Y, part.Right, part.Top))
            shown = new Raster(id, part.X, part.Y, part.Right, part.Top, 1, 1);
        painter.Draw(frame, shown, 0f, 0f, frame.Width, frame.Height, 0f, 0f, 1f, 1f, painter.Pack(Color * Tint));
    }

    /// <summary>What a rectangle shows, as shares of the texture from its top left corner.</summary>
    internal Area PartFor(Vector2 texture, Vector2 rectangle)
    {
        Vector2 scales = rectangle / texture, share = Covers ? scales / MathF.Max(scales.X, scales.Y) : Vector2.One;
        return new Area((1f - share.X) / 2f, (1f - share.Y) / 2f, share.X, share.Y);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a texture that changes or that a camera draws into: a golfer in a menu, the blurred screen behind a popup. It is never stretched.
/// If the texture has another aspect ratio, for example after the window was resized, its middle part is shown.
/// </summary>
public class TextureImage : Graphic
{
    Raster? raster;

    [Optional] public Texture? Texture { get; set; }

    internal override void Draw(UIPainter painter)
    {
        if (Texture is not { } texture) return;
        PixelFrame frame = GetPixelFrame(painter);
        if (frame.Width < 1f || frame.Height < 1f) return;
        (uint id, Area area) = (texture.Id, GetVisibleArea(texture.Size));
        if (raster is null || (raster.Texture, raster.U0, raster.V0, raster.U1, raster.V1) != (id, area.X, area.Y, area.Right, area.Top))
            raster = new Raster(id, area.X, area.Y, area.Right, area.Top, 1, 1);
        painter.Draw(frame, raster, 0f, 0f, frame.Width, frame.Height, 0f, 0f, 1f, 1f, painter.PackColor(Color * Tint));
    }

    /// <summary>The visible part of a texture, as shares from its top left corner.</summary>
    internal Area GetVisibleArea(Vector2 texture)
    {
        Vector2 scales = Rect.Size / texture, fraction = scales / MathF.Max(scales.X, scales.Y);
        return new Area((1f - fraction.X) / 2f, (1f - fraction.Y) / 2f, fraction.X, fraction.Y);
    }
}

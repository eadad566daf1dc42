namespace Engine;

/// <summary>Shows a texture that changes or is drawn by a camera: a golfer in a menu, the blurred screen behind a popup.</summary>
public class TextureImage : Graphic
{
    Raster? shown;

    [Optional] public Texture? Texture { get; set; }

    /// <summary>The part of the texture that is shown, as shares from its top left corner.</summary>
    public Area Part { get; set; } = new(0f, 0f, 1f, 1f);

    internal override void Draw(UIPainter painter)
    {
        if (Texture is not { } texture) return;
        uint id = texture.Id;
        if (shown is null || (shown.Texture, shown.U0, shown.V0, shown.U1, shown.V1) != (id, Part.X, Part.Y, Part.Right, Part.Top))
            shown = new Raster(id, Part.X, Part.Y, Part.Right, Part.Top, 1, 1);
        PixelFrame frame = Frame(painter);
        painter.Draw(frame, shown, 0f, 0f, frame.Width, frame.Height, 0f, 0f, 1f, 1f, painter.Pack(Color * Tint));
    }
}

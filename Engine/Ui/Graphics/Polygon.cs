using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A filled shape with straight edges and a line round it.</summary>
public sealed class Polygon : Graphic
{
    /// <summary>Shapes are compared by the list itself, so its points must never change.</summary>
    readonly record struct Look(IReadOnlyList<Vector2> Points, float Width, float Height, float Line, Color Face, Color LineColor);

    static readonly RasterCache<Look> Shapes = new(DrawShape);

    /// <summary>As shares of the rectangle, from its upper left corner. To change the shape, set a new list.</summary>
    public IReadOnlyList<Vector2> Points { get; set; } = [];

    public Color Face { get; set; } = Color.White;

    public float Line { get; set; } = 2.5f;

    public Color LineColor { get; set; } = Color.White;

    internal override void Draw(UIPainter painter)
    {
        PixelFrame frame = GetPixelFrame(painter);
        if (Points.Count < 3 || frame.Width < 1f || frame.Height < 1f) return;
        if (Shapes.Get(new Look(Points, frame.Width, frame.Height, Line * frame.Scale, Face, LineColor)) is { } shape)
            painter.Draw(frame, shape, 0f, 0f, painter.PackColor(Color * Tint));
    }

    static Drawing? DrawShape(Look look)
    {
        SKBitmap bitmap = SkiaHelpers.CreateBitmap(look.Width, look.Height);
        using var canvas = new SKCanvas(bitmap);
        using var corners = new SKPathBuilder();
        corners.AddPoly([.. look.Points.Select(point => new SKPoint(point.X * look.Width, point.Y * look.Height))], close: true);
        using SKPath edge = corners.Detach();
        using SKPaint fill = SkiaHelpers.Fill(look.Face), line = SkiaHelpers.Stroke(look.LineColor, look.Line);
        canvas.DrawPath(edge, fill);
        canvas.DrawPath(edge, line);
        return bitmap;
    }
}

using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A line through any points of its rectangle, round at its ends and corners.</summary>
public sealed class Polyline : Graphic
{
    static readonly RasterCache<int> Pens = new(static size =>
    {
        SKBitmap bitmap = SkiaHelpers.CreateBitmap(size, size);
        using var canvas = new SKCanvas(bitmap);
        using SKPaint fill = SkiaHelpers.Fill(Color.White);
        canvas.DrawCircle(size / 2f, size / 2f, size / 2f, fill);
        return bitmap;
    });

    /// <summary>In the rectangle's own units, y upwards.</summary>
    public List<Vector2> Points { get; set; } = [];

    public float Width { get; set; } = 4f;

    internal override void Draw(UIPainter painter)
    {
        if (Points.Count == 0) return;
        PixelFrame frame = GetPixelFrame(painter);
        float width = Math.Max(1f, Width * frame.Scale);
        if (Pens.Get((int)MathF.Ceiling(width)) is not { } pen) return;
        Rgba color = painter.PackColor(Color * Tint);
        Vector2 previous = ToPixels(Points[0], frame.Scale);
        DrawDot(painter, frame, pen, previous, width, color);
        for (int i = 1; i < Points.Count; i++)
        {
            Vector2 next = ToPixels(Points[i], frame.Scale);
            DrawSegment(painter, frame, pen, previous, next, width, color);
            DrawDot(painter, frame, pen, next, width, color);
            previous = next;
        }
    }

    Vector2 ToPixels(Vector2 point, float scale) => new Vector2(point.X - Rect.Bounds.X, Rect.Bounds.Top - point.Y) * scale;

    static void DrawDot(UIPainter painter, in PixelFrame frame, Raster pen, Vector2 point, float width, Rgba color) =>
        painter.Draw(frame, pen, point.X - width / 2f, point.Y - width / 2f, width, width, 0f, 0f, pen.Width, pen.Height, color);

    /// <summary>Draws a segment by stretching the middle row of the pen's picture.</summary>
    static void DrawSegment(UIPainter painter, in PixelFrame frame, Raster pen, Vector2 from, Vector2 to, float width, Rgba color)
    {
        Vector2 offset = to - from;
        float length = offset.Length();
        if (length < 0.01f) return;
        Vector2 direction = offset / length, side = new(direction.Y, -direction.X);
        Vector2 corner = from + side * (width / 2f);
        var strokeFrame = new PixelFrame(frame.GetPoint(corner.X, corner.Y), frame.Across * direction.X + frame.Down * direction.Y,
            -(frame.Across * side.X + frame.Down * side.Y), length, width, frame.Scale);
        float center = pen.Width / 2f;
        painter.Draw(strokeFrame, pen, 0f, 0f, length, width, center, 0f, center, pen.Height, color);
    }
}

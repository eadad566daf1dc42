using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>The map around a golf ball: dimples spread evenly like the seeds of a sunflower, and the club's feather.</summary>
static class BallSkin
{
    const int Width = 1024;
    const int Height = 512;
    const int Dimples = 240;
    const float GoldenAngle = 2.39996f;

    public static SKBitmap Paint()
    {
        var skin = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(skin);
        canvas.Clear(SKColor.Parse("FFFDF6"));
        using SKPaint edge = Fill("E3E0E6");
        using SKPaint hollow = Fill("F7F4F2");
        for (int i = 0; i < Dimples; i++)
        {
            float fromTop = MathF.Acos(1f - 2f * (i + 0.5f) / Dimples);
            float x = i * GoldenAngle % MathF.Tau / MathF.Tau * Width;
            float y = fromTop / MathF.PI * Height;
            // Towards the poles the map is drawn ever wider.
            float stretch = MathF.Min(9f, 1f / MathF.Max(0.05f, MathF.Sin(fromTop)));
            foreach (int wrap in (ReadOnlySpan<int>)[-Width, 0, Width])
            {
                canvas.DrawOval(x + wrap, y, 13.5f * stretch, 13.5f, edge);
                canvas.DrawOval(x + wrap, y + 2.6f, 11.5f * stretch, 11f, hollow);
            }
        }
        DrawFeather(canvas);
        return skin;
    }

    static SKPaint Fill(string color) => new() { IsAntialias = true, Color = SKColor.Parse(color) };

    static void DrawFeather(SKCanvas canvas)
    {
        using SKPath vane = SKPath.ParseSvgPathData("M0 0C-30-18-34-62 8-104C36-70 34-26 0 0Z");
        using SKPaint coral = Fill("FF6B57");
        using SKPaint quill = Fill("FFF8EA");
        (quill.Style, quill.StrokeWidth, quill.StrokeCap) = (SKPaintStyle.Stroke, 5f, SKStrokeCap.Round);
        canvas.Save();
        canvas.Translate(745f, 285f);
        canvas.RotateDegrees(24f);
        canvas.DrawPath(vane, coral);
        canvas.DrawLine(0f, 14f, 6f, -90f, quill);
        canvas.Restore();
    }
}

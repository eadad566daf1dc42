using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>Draws a hole from above, as players see it before a round.</summary>
static class HoleMap
{
    /// <summary>Pixels for a unit, enough for a large window.</summary>
    const int PixelsPerUnit = 2;

    /// <summary>The map's outline: a leaf with two large and two small round corners, like the game's buttons.</summary>
    const string Leaf = "M32 0H352A8 8 0 0 1 360 8V608A32 32 0 0 1 328 640H8A8 8 0 0 1 0 632V32A32 32 0 0 1 32 0Z";

    public static byte[] Draw(HoleDesign design, CoursePalette palette, MapSymbols symbols)
    {
        using var bitmap = new SKBitmap(MapFrame.Width * PixelsPerUnit, MapFrame.Height * PixelsPerUnit);
        using var skia = new SKCanvas(bitmap);
        skia.Clear(SKColors.Transparent);
        skia.Scale(PixelsPerUnit);
        var canvas = new MapCanvas(skia, new MapFrame(design.Ground));
        using SKPath leaf = SKPath.ParseSvgPathData(Leaf);
        using (canvas.Clip(leaf))
        {
            var water = new MapField(canvas.Frame, point => design.Ground.At(point).Water);
            new MapGroundPainter(canvas, design.Ground, water, palette).Paint();
            new MapWaterPainter(canvas, design.Ground, water, palette).Paint();
            var playPainter = new MapPlayPainter(canvas, design.Ground);
            playPainter.PaintGround();
            new MapPropPainter(canvas, design, symbols, palette).Paint();
            playPainter.PaintSafeRoute();
            canvas.Line(leaf, "#FFF6E6", 12 / canvas.Frame.Scale);
        }
        skia.Flush();
        using SKPixmap pixels = bitmap.PeekPixels()!;
        using SKData png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 3))!; // twice as fast as usual
        return png.ToArray();
    }
}

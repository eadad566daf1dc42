using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>Paints what a golfer looks for on a map: paths, sand, tees, the green, and the safe way to it.</summary>
sealed class MapPlayPainter(MapCanvas canvas, HoleGround ground)
{
    const string Coral = "#FF6B57";
    const string Teal = "#17A6A2";
    const string Cream = "#FFFBEF";

    readonly MapFrame frame = canvas.Frame;
    readonly HoleFile hole = ground.File;

    /// <summary>Everything that lies on the ground, below the trees.</summary>
    public void PaintGround()
    {
        foreach (Band path in ground.Paths) canvas.Line(frame.Path(path.Points, isClosed: false), "#A98F5E", 3.3, 0.55);
        foreach (Band path in ground.Paths) canvas.Line(frame.Path(path.Points, isClosed: false), "#F2DFB0", 2.3);
        PaintSlides();
        foreach (Outline bunker in ground.Bunkers) PaintBunker(bunker);
        PaintGreen();
        foreach ((string name, Spot tee) in hole.Tees) PaintTee(tee, name == "T1" ? Coral : Teal);
    }

    void PaintSlides()
    {
        if (ground.Slides.Count == 0) return;
        var slides = new MapField(frame, point => ground.At(point).Slide);
        canvas.Fill(slides.Below(1.4f), "#FFFFFF");
        canvas.Fill(slides.Below(0f), "#8FD0EC");
        canvas.Fill(slides.Below(-1.6f), "#BFE8F8");
    }

    /// <summary>Light sand in a darker rim that is wider towards the sun.</summary>
    void PaintBunker(Outline bunker)
    {
        using SKPath rim = frame.Path(bunker.Points, isClosed: true);
        canvas.Line(rim, "#5E9A45", 1.1, 0.7);
        canvas.Fill(rim, "#D2B27C");
        SKRect box = rim.Bounds;
        float depth = (float)Math.Min(1.2 * frame.Scale, 0.12 * Math.Min(box.Width, box.Height));
        using SKPath sand = new(rim);
        sand.Transform(SKMatrix.CreateScale(0.88f, 0.88f, box.MidX, box.MidY));
        sand.Offset(-depth * 0.55f, depth * 0.4f);
        canvas.Fill(sand, "#FFF0BC");
    }

    void PaintGreen()
    {
        const double CheckSize = 3;
        using SKPath green = frame.Path(ground.GreenEdge.Points, isClosed: true);
        canvas.Line(green, "#86BE50", 5.4);
        canvas.Fill(green, "#CEE57A");
        using (canvas.Clip(green))
        {
            SKRect box = green.Bounds;
            float size = (float)(CheckSize * frame.Scale), extent = MathF.Max(box.Width, box.Height);
            canvas.Skia.Translate(box.MidX, box.MidY);
            canvas.Skia.RotateDegrees(34f);
            using var checks = new SKPathBuilder();
            for (int row = -(int)(extent / size); row * size < extent; row++)
                for (int column = -(int)(extent / size); column * size < extent; column++)
                    if ((row + column & 1) == 0) checks.AddRect(SKRect.Create(column * size, row * size, size, size));
            canvas.Fill(checks.Detach(), "#A9D168", 0.62);
        }
        canvas.Line(green, "#E4F29A", 0.7);
    }

    void PaintTee(Spot tee, string color)
    {
        using var restore = new SKAutoCanvasRestore(canvas.Skia);
        canvas.Skia.Translate(frame.ToMap(tee));
        canvas.Skia.RotateRadians((float)tee.HeadingTo(ground.AimPoint));
        canvas.Skia.Scale((float)Math.Max(1, 1.25 / frame.Scale)); // large enough to be found on the map of a long hole
        float unit = (float)frame.Scale;
        PaintBox(5f, 6f, 3f, "#6FAE49");
        PaintBox(3.7f, 4.7f, 2f, "#CEE57A");
        foreach (float side in (ReadOnlySpan<float>)[-2.2f, 2.2f])
        {
            using var marker = new SKPathBuilder();
            marker.AddCircle(side * unit, -unit, 1.15f * unit);
            canvas.Fill(marker.Detach(), color);
        }

        void PaintBox(float halfWidth, float halfLength, float corner, string grass)
        {
            using var box = new SKPathBuilder();
            (float x, float y) = (halfWidth * unit, halfLength * unit);
            box.AddRoundRect(new SKRect(-x, -y, x, y), corner * unit, corner * unit);
            canvas.Fill(box.Detach(), grass);
        }
    }

    /// <summary>
    /// Paints the top layer: the safe line in dots. The flag isn't painted, because matches on the map have their own cups.
    /// </summary>
    public void PaintSafeRoute()
    {
        Spot[] stops = [hole.Tees["T1"], .. hole.Par > 3 ? hole.Plays["safe"] : [], hole.Green.At];
        var dots = new List<Spot>();
        for (int i = 0; i + 1 < stops.Length; i++)
        {
            double length = stops[i].DistanceTo(stops[i + 1]) * frame.Scale;
            int count = Math.Max(2, (int)Math.Round((length - 20) / 9));
            for (int dot = 0; dot <= count; dot++) dots.Add(stops[i].Toward(stops[i + 1], (10 + (length - 20) * dot / count) / length));
        }
        canvas.Dots(dots, "#2F6B4A", 4.2 / frame.Scale, 0.35);
        canvas.Dots(dots, Cream, 2.6 / frame.Scale);
        foreach (Spot stop in stops[1..^1])
        {
            using var ring = new SKPathBuilder();
            ring.AddCircle(frame.ToMap(stop).X, frame.ToMap(stop).Y, 4.6f);
            canvas.Line(ring.Detach(), Cream, 2.2 / frame.Scale);
        }
    }
}

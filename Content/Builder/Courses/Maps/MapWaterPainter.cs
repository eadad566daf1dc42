namespace Plumefrolic.Content;

/// <summary>Paints lakes, streams and the sea: deeper blue far from the shore, with foam, waves and light upon them.</summary>
sealed class MapWaterPainter(MapCanvas canvas, HoleGround ground, MapField water, CoursePalette palette)
{
    static readonly (float Depth, string Color)[] DepthColors =
        [(0f, "#8FE3D0"), (-1.6f, "#6AD0CB"), (-3.6f, "#49B9C6"), (-6.4f, "#33A4BC"), (-10f, "#2795B0"), (-24f, "#2088A6")];

    public void Paint()
    {
        if (water.Below(0f).IsEmpty) return;
        canvas.Fill(water.Below(1.9f), "#D8C583");
        canvas.Fill(water.Below(0.9f), "#F0DDA6");
        foreach ((float depth, string color) in DepthColors)
            canvas.Fill(water.Below(depth), palette.HasOwnColor("water") ? MixOwnColor(depth) : color);

        var swell = new MapField(canvas.Frame, point =>
            ground.At(point).Water < -15 ? Noise.Value((float)point.X / 34f, (float)point.Z / 15f, 61) : 0);
        canvas.Fill(swell.Above(0.56f, 60), "#38A6BC", 0.45);
        canvas.Fill(swell.Above(0.7f, 60), "#5CBCC6", 0.4);
        canvas.Line(water.Below(-1f), "#FFFBEF", 0.55, 0.85);
        canvas.Line(water.Below(-2.6f), "#FFFBEF", 0.4, 0.5, dashes: [7, 5, 2, 6]);
        PaintGlints();
        if (ground.File.Wild.Clouds > 0) PaintClouds((float)ground.File.Wild.Clouds);
    }

    void PaintClouds(float fraction)
    {
        var banks = new MapField(canvas.Frame, point => Blending.Smooth(-1f, -7f, (float)ground.At(point).Water)
            * Noise.Layers((float)point.X / 22f, (float)point.Z / 15f, 3, 62));
        foreach ((float level, string color) in (ReadOnlySpan<(float, string)>)[(0.62f, "#D5E4F3"), (0.66f, "#F1F6FC"), (0.74f, "#FFFFFF")])
            canvas.Fill(banks.Above(level - 0.25f * fraction, 20), color, 0.95);
    }

    /// <summary>The course's own blue at a depth.</summary>
    string MixOwnColor(float depth) => MapCanvas.ToHex(Color.Lerp(palette["water"][1], palette["water"][0], MathF.Min(-depth / 10f, 1f)));

    void PaintGlints()
    {
        const int Gap = 13;
        for (int row = 0; row * Gap < MapFrame.Height; row++)
        {
            for (int column = 0; column * Gap * 2 < MapFrame.Width; column++)
            {
                float x = column * Gap * 2 + 24 * Noise.Hash(column, row, 1), y = row * Gap + 10 * Noise.Hash(column, row, 2);
                Spot point = canvas.Frame.ToGround(x, y);
                if (Noise.Hash(column, row, 3) > 0.5f || ground.At(point).Water > -6) continue;
                Spot end = canvas.Frame.ToGround(x + 4 + 7 * Noise.Hash(column, row, 4), y);
                canvas.Line(canvas.Frame.Path([point, end], isClosed: false), "#DFF8F2", 1.3 / canvas.Frame.Scale, 0.6);
            }
        }
    }
}

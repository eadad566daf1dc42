using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>Paints the land of a map: rough in many greens, hills by their light, fields of flowers, striped fairways, cliffs.</summary>
sealed class MapGroundPainter(MapCanvas canvas, HoleGround ground, MapField water, CoursePalette palette)
{
    const string Glow = "#F3F07C";
    const float CliffSlope = 0.62f;

    /// <summary>The direction of the sun.</summary>
    static readonly (float X, float Y, float Z) SunDirection = (0.65f, 0.643f, 0.406f);

    static readonly string[] Petals = ["#FFFBEF", "#FFE372", "#FFC3C4"];

    readonly MapFrame frame = canvas.Frame;
    readonly HoleFile hole = ground.File;
    readonly MapField heights = new(canvas.Frame, point => ground.At(point).Height);

    public void Paint()
    {
        MapField light = ComputeLight();
        PaintRough();
        PaintRelief(light, 1);
        if (hole.Wild.Grass != "snow") PaintStrayFlowers();
        for (int i = 0; i < hole.Meadows.Length; i++) PaintMeadow(hole.Meadows[i], i);
        PaintFairways(light);
        PaintCliffs(light);
    }

    void PaintRough()
    {
        string[] greens = Greens(palette["rough"]);
        canvas.Skia.Clear(SKColor.Parse(greens[0]));
        var patches = new MapField(frame, point => 0.65 * NoiseAt(point, 46, 0) + 0.35 * NoiseAt(point, 17, 1));
        canvas.Fill(patches.Below(0.46f, 50), greens[1]);
        canvas.Fill(patches.Below(0.35f, 50), greens[2]);
        canvas.Fill(patches.Above(0.66f, 50), greens[3]);
        canvas.Fill(patches.Above(0.745f, 50), greens[4]);
    }

    /// <summary>From the main green to the driest.</summary>
    static string[] Greens(Color[] rough) => Array.ConvertAll(
        [
            rough[0], Color.Lerp(rough[0], rough[1], 0.5f), rough[1],
            Color.Lerp(rough[0], rough[3], 0.35f), Color.Lerp(rough[0], rough[3], 0.7f),
        ], MapCanvas.ToHex);

    float NoiseAt(Spot point, double size, int seed) => Noise.Value((float)(point.X / size), (float)(point.Z / size), hole.Hole * 7 + seed);

    /// <summary>How brightly the sun lights each point.</summary>
    MapField ComputeLight() => new((column, row) =>
    {
        float slopeX = SlopeBetween(column - 1, row, column + 1, row), slopeZ = SlopeBetween(column, row + 1, column, row - 1);
        float sunlight = (SunDirection.Y - slopeX * SunDirection.X - slopeZ * SunDirection.Z)
            / MathF.Sqrt(1f + slopeX * slopeX + slopeZ * slopeZ);
        return water[column, row] > 1f ? sunlight : SunDirection.Y;
    });

    /// <summary>The slope between two grid points that are two steps apart.</summary>
    float SlopeBetween(int column, int row, int toColumn, int toRow) =>
        (heights[toColumn, toRow] - heights[column, row]) * (float)frame.Scale / (2 * MapField.Step);

    void PaintRelief(MapField light, double strength)
    {
        foreach (float less in (ReadOnlySpan<float>)[0.045f, 0.1f, 0.18f, 0.28f])
            canvas.Fill(light.Below(SunDirection.Y - less, 30), hole.Wild.Grass == "snow" ? "#4F86B8" : "#16584F", 0.15 * strength);
        foreach (float more in (ReadOnlySpan<float>)[0.045f, 0.09f, 0.15f])
            canvas.Fill(light.Above(SunDirection.Y + more, 30), Glow, 0.14 * strength);
    }

    void PaintStrayFlowers()
    {
        ILookup<int, Spot> flowers = Scatter(frame.Land, 3.2, 301)
            .Where(point => NoiseAt(point, 15, 2) > 0.66f && ground.At(point) is { Fairway: > 6, Water: > 4, Green: > 6 })
            .ToLookup(point => Math.Min((int)(3 * NoiseAt(point, 30, 3)), 2));
        for (int i = 0; i < Petals.Length; i++) canvas.Dots(flowers[i], Petals[i], 0.62, 0.8);
    }

    /// <summary>One random point in each square of a box.</summary>
    static IEnumerable<Spot> Scatter(Box box, double gap, int seed)
    {
        for (int row = 0; box.MinZ + row * gap < box.MaxZ; row++)
        {
            for (int column = 0; box.MinX + column * gap < box.MaxX; column++)
            {
                double x = column + Noise.Hash(column, row, seed), z = row + Noise.Hash(column, row, seed + 1);
                yield return new Spot(box.MinX + x * gap, box.MinZ + z * gap);
            }
        }
    }

    void PaintMeadow(HoleFile.Meadow meadow, int number)
    {
        string[] colors = [.. palette[meadow.Of].Select(MapCanvas.ToHex)];
        var edge = new Outline(meadow.Edge);
        canvas.Fill(frame.Path(edge.Points, isClosed: true), colors[0], 0.82);
        ILookup<bool, Spot> flowers = Scatter(edge.Box, 2.1, 50 + 10 * number)
            .Where(point => edge.Distance(point.X, point.Z) < -0.8)
            .ToLookup(point => Noise.Hash((int)(point.X * 10), (int)(point.Z * 10), number) < 0.6f);
        canvas.Dots(flowers[true], colors[1], 1.1);
        canvas.Dots(flowers[false], colors[2], 1.1);
    }

    void PaintFairways(MapField light)
    {
        const double StripeWidth = 5.5;
        var fairways = new MapField(frame, point => ground.At(point).Fairway);
        canvas.Fill(fairways.Below(4.6f), MapCanvas.ToHex(palette["semirough"][0]));
        using SKPath mown = fairways.Below(0f);
        using SKAutoCanvasRestore clip = canvas.Clip(mown);
        (string bright, string dark) = (MapCanvas.ToHex(palette["fairway"][0]), MapCanvas.ToHex(palette["fairway"][1]));
        canvas.Fill(mown, dark);
        foreach (Band fairway in ground.Fairways)
        {
            double widest = fairway.Points.Max(point => point.Extra!.Value) + 3;
            for (double offset = StripeWidth / 2 - 8 * StripeWidth; offset < widest; offset += 2 * StripeWidth)
            {
                using SKPath stripe = frame.Path(OffsetCenterLine(fairway, offset), isClosed: false);
                if (offset > -widest) canvas.Line(stripe, bright, StripeWidth, cap: SKStrokeCap.Butt);
            }
        }
        PaintRelief(light, 0.7);
    }

    /// <summary>The middle of a fairway, moved to its left and drawn out beyond its round ends.</summary>
    static IEnumerable<Spot> OffsetCenterLine(Band fairway, double offset)
    {
        Spot[] points = fairway.Points;
        Spot first = points[0].Toward(points[1], -1.2 * points[0].Extra!.Value / points[0].DistanceTo(points[1]));
        Spot last = points[^1].Toward(points[^2], -1.2 * points[^1].Extra!.Value / points[^1].DistanceTo(points[^2]));
        Spot[] centerLine = [first, .. points, last];
        for (int i = 0; i < centerLine.Length; i++)
        {
            (double sin, double cos) =
                Math.SinCos(centerLine[Math.Max(i - 1, 0)].HeadingTo(centerLine[Math.Min(i + 1, centerLine.Length - 1)]));
            yield return new Spot(centerLine[i].X - cos * offset, centerLine[i].Z + sin * offset);
        }
    }

    void PaintCliffs(MapField light)
    {
        var slopes = new MapField((column, row) =>
        {
            if (water[column, row] <= 7f || ground.At(MapField.GetPlace(frame, column, row)).Tee <= 13) return 0;
            float slopeX = SlopeBetween(column - 1, row, column + 1, row), slopeZ = SlopeBetween(column, row + 1, column, row - 1);
            return MathF.Sqrt(slopeX * slopeX + slopeZ * slopeZ);
        });
        using SKPath cliffs = slopes.Above(CliffSlope, 700);
        if (cliffs.IsEmpty) return;
        canvas.Fill(cliffs, "#96705A");
        canvas.Line(cliffs, "#7C5A4C", 1.2);
        using SKAutoCanvasRestore clip = canvas.Clip(cliffs);
        var stones = new MapField(frame, point => 0.7 * NoiseAt(point, 5.5, 4) + 0.3 * NoiseAt(point, 2.6, 5));
        canvas.Fill(stones.Above(0.36f), "#B98C66");
        canvas.Fill(stones.Above(0.48f), "#DDB585");
        canvas.Fill(stones.Above(0.6f), "#F3DBAE");
        canvas.Fill(light.Below(SunDirection.Y - 0.25f, 20), "#4E4A6A", 0.22);
    }
}

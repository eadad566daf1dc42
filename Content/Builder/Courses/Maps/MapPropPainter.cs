using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>
/// Paints the objects on a map, each with its shadow: trees of the hole and of the surrounding land, houses, boats and bridges.
/// </summary>
sealed class MapPropPainter(MapCanvas canvas, HoleDesign design, MapSymbols symbols, CoursePalette palette)
{
    const string Shadow = "#1E4468";

    /// <summary>The shadow's direction and length per unit of height, away from the sun.</summary>
    static readonly SKPoint ShadowDirection = new(-0.36f, 0.22f);

    readonly MapFrame frame = canvas.Frame;
    readonly HoleGround ground = design.Ground;

    /// <summary>Objects are painted from back to front, in order of their foot.</summary>
    readonly record struct Thing(string Symbol, SKPoint Foot, float Size, float Turn);

    public void Paint()
    {
        foreach (HoleFile.Prop prop in design.File.Props.Where(prop => prop.Line is not null)) PaintLine(prop);
        (Spot Place, string Kind, double Crown)[] trees =
        [
            .. design.Trees.Select(tree => (tree.Position, tree.Name, tree.CrownRadius)),
            .. FindWoodTrees().Select(tree => (tree.Place, tree.Kind, TreeKind.All[tree.Kind].CrownRadius * tree.Size)),
        ];
        // Crowns are a little larger than life, so that they read on small maps.
        double crownScale = Math.Clamp(1.85 / frame.Scale, 1.12, 1.5);
        PaintTreeShadows(trees, crownScale);

        Thing[] things =
        [
            .. trees.Select(tree => new Thing(tree.Kind, frame.ToMap(tree.Place), (float)(tree.Crown * frame.Scale * crownScale), 0f)),
            .. design.File.Props.Where(prop => prop.At is not null).Select(prop =>
                new Thing(prop.Is, frame.ToMap(prop.At!.Value), (float)(prop.Size * Math.Max(frame.Scale, 1.3)), (float)prop.Turn)),
        ];
        Dictionary<string, SKPaint> leafTints = TreeKind.All.Keys.Where(palette.HasOwnColor)
            .ToDictionary(kind => kind, kind => CreateLeafTint(palette[kind][1]));
        foreach (Thing thing in things.OrderBy(thing => thing.Foot.Y))
        {
            if (!TreeKind.All.ContainsKey(thing.Symbol)) PaintShadow(thing);
            symbols.Draw(canvas.Skia, thing.Symbol, thing.Foot, thing.Size, thing.Turn, leafTints.GetValueOrDefault(thing.Symbol));
        }
        foreach (SKPaint paint in leafTints.Values) paint.Dispose();
    }

    /// <summary>Tints a drawing with the course's leaf colour but keeps its shading.</summary>
    static SKPaint CreateLeafTint(Color color)
    {
        const float Lightest = 0.7f;
        (float r, float g, float b) = (color.R / Lightest, color.G / Lightest, color.B / Lightest);
        float[] matrix =
        [
            0.3f * r, 0.59f * r, 0.11f * r, 0f, 0f,
            0.3f * g, 0.59f * g, 0.11f * g, 0f, 0f,
            0.3f * b, 0.59f * b, 0.11f * b, 0f, 0f,
            0f, 0f, 0f, 1f, 0f,
        ];
        return new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix(matrix) };
    }

    /// <summary>The forest beyond the bounds, whose trees aren't listed in the hole's file.</summary>
    IEnumerable<(Spot Place, string Kind, double Size)> FindWoodTrees()
    {
        double gap = Math.Max(8.6, 12.5 / frame.Scale);
        HoleFile.Wilds wild = design.File.Wild;
        Box land = frame.Land;
        for (int row = (int)(land.MinZ / gap) - 3; row * gap < land.MaxZ + 3 * gap; row++)
        {
            for (int column = (int)(land.MinX / gap) - 3; column * gap < land.MaxX + 3 * gap; column++)
            {
                double x = (column + (row & 1) * 0.5 + 0.5 * Noise.Hash(column, row, 901)) * gap;
                double z = (row + 0.5 * Noise.Hash(column, row, 902)) * gap;
                GroundPlace place = ground.At(x, z);
                double outside = place.Bounds, cover = wild.Cover * (0.72 + 0.28 * Curve.SmoothStep(0, 30, outside)) + 0.12;
                float clearing = Noise.Layers((float)x / 70f, (float)z / 70f, 3, design.File.Hole);
                if (outside < 3 || (clearing - 0.5f) * 1.8f + 0.5f > cover) continue;
                if (place is { Water: < 5 } or { Path: < 4 } or { Fairway: < 12 } || ground.FindNearestMeadow(x, z).Distance < 3) continue;
                double kind = 0.6 * Noise.Value((float)x / 50f, (float)z / 50f, 930) + 0.4 * Noise.Hash(column, row, 905);
                yield return (new Spot(x, z), HolePlanting.PickKind(wild.Of, kind), 0.95 + 0.5 * Noise.Hash(column, row, 904));
            }
        }
    }

    /// <summary>All shadows are one shape: where they overlap they are no darker.</summary>
    void PaintTreeShadows(IEnumerable<(Spot Place, string Kind, double Crown)> trees, double crownScale)
    {
        using var shadows = new SKPathBuilder { FillType = SKPathFillType.Winding };
        foreach ((Spot point, string kind, double crown) in trees)
        {
            TreeKind tree = TreeKind.All[kind];
            float radius = (float)(crown * frame.Scale * crownScale),
                length = (float)(tree.Height / tree.CrownRadius * crown * frame.Scale);
            SKPoint foot = frame.ToMap(point);
            for (int i = 0; i <= 4; i++)
                shadows.AddCircle(foot.X + ShadowDirection.X * length * i / 4, foot.Y + ShadowDirection.Y * length * i / 4, radius);
        }
        canvas.Fill(shadows.Detach(), Shadow, 0.34);
    }

    /// <summary>Paints the object's outline in one dark colour, stretched along its shadow.</summary>
    void PaintShadow(Thing thing)
    {
        float length = PropKind.All[thing.Symbol].Height * thing.Size;
        using var layer = new SKPaint { Color = SKColors.Black.WithAlpha(90) };
        using var dark = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColor.Parse(Shadow), SKBlendMode.SrcIn) };
        canvas.Skia.SaveLayer(layer);
        int steps = Math.Max(1, (int)length);
        for (int i = 1; i <= steps; i++)
        {
            float offset = length * i / steps;
            var position = new SKPoint(thing.Foot.X + ShadowDirection.X * offset, thing.Foot.Y + ShadowDirection.Y * offset);
            symbols.Draw(canvas.Skia, thing.Symbol, position, thing.Size, thing.Turn, dark);
        }
        canvas.Skia.Restore();
    }

    void PaintLine(HoleFile.Prop prop)
    {
        using SKPath line = frame.Path(Curve.Through(prop.Line!, isClosed: false, 4), isClosed: false);
        switch (prop.Is)
        {
            case "bridge" or "jetty":
                canvas.Line(line, Shadow, 6, 0.3, SKStrokeCap.Butt);
                canvas.Line(line, "#7A5143", 4.6, cap: SKStrokeCap.Butt);
                canvas.Line(line, "#D9A873", 3.2, cap: SKStrokeCap.Butt);
                canvas.Line(line, "#8F6448", 3.2, cap: SKStrokeCap.Butt, dashes: [0.5, 1.3]);
                break;
            case "stairs":
                canvas.Line(line, "#8E7A5B", 4.2, cap: SKStrokeCap.Butt);
                canvas.Line(line, "#F4E3BC", 3.2, cap: SKStrokeCap.Butt);
                canvas.Line(line, "#A98F66", 3.2, cap: SKStrokeCap.Butt, dashes: [0.6, 1.5]);
                break;
            case "wall":
                canvas.Line(line, "#A8845E", 1.9);
                canvas.Line(line, "#EFD3A2", 1.1);
                break;
            case "bunting":
                canvas.Line(line, "#FFF6E6", 0.6);
                canvas.Line(line, "#FF6B57", 2, cap: SKStrokeCap.Butt, dashes: [1.2, 4.8]);
                canvas.Line(line, "#FFC736", 2, cap: SKStrokeCap.Butt, dashes: [0, 3, 1.2, 1.8]);
                break;
            case "slalom":
                canvas.Line(line, "#C2502F", 1.8, dashes: [0, 9]);
                break;
            case "lanterns":
                canvas.Line(line, "#7A5143", 0.6);
                canvas.Line(line, "#FFC54D", 2.4, dashes: [0, 4.5]);
                break;
            case "hedge":
                canvas.Line(line, "#2A6A60", 2.6);
                canvas.Line(line, "#6DB088", 1.3);
                break;
            case "nest":
                canvas.Line(line, Shadow, 5.4, 0.3);
                canvas.Line(line, "#96634F", 4);
                canvas.Line(line, "#E8B878", 4, cap: SKStrokeCap.Butt, dashes: [0.8, 1]);
                break;
            default:
                canvas.Line(line, "#7A5143", 0.7);
                canvas.Line(line, "#FFF6E6", 1.6, cap: SKStrokeCap.Butt, dashes: [0.7, 3]);
                break;
        }
    }
}

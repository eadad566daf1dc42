using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>
/// How a hole fits on its map: upright, with the tee at the bottom, and as large as possible while everything important is visible.
/// </summary>
sealed class MapFrame
{
    public const int Width = 360;
    public const int Height = 640;
    const double Padding = 8;
    const double MaxScale = 2.7;

    /// <summary>A lake that is wider is the sea, and may be cut off.</summary>
    const double MaxLakeWidth = 150;

    readonly double left;
    readonly double top;

    public MapFrame(HoleGround ground)
    {
        Box box = Box.Around([.. FindImportantPoints(ground)], 0);
        box = new Box(box.MinX - 14, box.MinZ - 12, box.MaxX + 14, box.MaxZ + 22);
        double width = (Width - 2 * Padding) / (box.MaxX - box.MinX), height = (Height - 2 * Padding) / (box.MaxZ - box.MinZ);
        Scale = Math.Min(MaxScale, Math.Min(width, height));
        left = (box.MinX + box.MaxX) / 2 - Width / 2 / Scale;
        top = (box.MinZ + box.MaxZ) / 2 + Height / 2 / Scale;
    }

    /// <summary>Map units per metre.</summary>
    public double Scale { get; }

    static IEnumerable<Spot> FindImportantPoints(HoleGround ground)
    {
        HoleFile hole = ground.File;
        foreach (Spot point in ground.Fairways.SelectMany(fairway => fairway.Points))
        {
            double width = point.Extra!.Value;
            yield return new Spot(point.X - width, point.Z - width);
            yield return new Spot(point.X + width, point.Z + width);
        }
        foreach (Spot tee in hole.Tees.Values)
        {
            yield return new Spot(tee.X - 5, tee.Z - 7);
            yield return new Spot(tee.X + 5, tee.Z + 5);
        }
        IEnumerable<Spot[]> outlines = ground.Bunkers.Select(bunker => bunker.Points).Append(ground.GreenEdge.Points)
            .Concat(hole.Lakes.Select(lake => lake.Edge)
                .Where(edge => Box.Around(edge, 0) is var box && box.MaxX - box.MinX < MaxLakeWidth));
        foreach (Spot point in outlines.SelectMany(outline => outline)) yield return point;
        foreach (HoleFile.Prop landmark in hole.Props.Where(prop => prop.Is is "clubhouse" or "lighthouse" or "windmill" or "fox"))
        {
            yield return new Spot(landmark.At!.Value.X - 12, landmark.At.Value.Z - 12);
            yield return new Spot(landmark.At.Value.X + 12, landmark.At.Value.Z + 8);
        }
    }

    /// <summary>The land that the map shows.</summary>
    public Box Land => new(left, top - Height / Scale, left + Width / Scale, top);

    public SKPoint ToMap(Spot point) => new((float)((point.X - left) * Scale), (float)((top - point.Z) * Scale));

    public Spot ToGround(float x, float y) => new(left + x / Scale, top - y / Scale);

    public SKPath Path(IEnumerable<Spot> points, bool isClosed)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(points.Select(ToMap).ToArray(), isClosed);
        return path.Detach();
    }
}

using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// A ribbon on the ground along an outline, where <paramref name="distance"/> is zero. In its texture, v runs across the ribbon from the
/// outline, and u follows the position on the ground, so that neighbouring pieces match.
/// </summary>
/// <param name="width">Metres outwards, or inwards if negative.</param>
sealed class OutlineRibbon(HoleGround ground, Func<double, double, double> distance, double width)
{
    const int CellSize = 4;
    const int Margin = 8;
    const float AboveGround = 0.25f;

    /// <summary>The length of one repetition of the pattern, in metres.</summary>
    const double PatternLength = 7;

    readonly MeshBuilder mesh = new();

    readonly record struct Corner(double X, double Z, double Distance);

    public Mesh Build()
    {
        Box box = ground.Bounds.Box;
        for (double x = box.MinX - Margin; x < box.MaxX + Margin; x += CellSize)
            for (double z = box.MinZ - Margin; z < box.MaxZ + Margin; z += CellSize)
            {
                (Corner a, Corner b, Corner c, Corner d) = (CreateCorner(x, z), CreateCorner(x, z + CellSize),
                    CreateCorner(x + CellSize, z + CellSize), CreateCorner(x + CellSize, z));
                AddCrossing(a, b, c);
                AddCrossing(a, c, d);
            }
        return mesh.Build();
    }

    Corner CreateCorner(double x, double z) => new(x, z, distance(x, z));

    /// <summary>Adds the ribbon's piece where the outline crosses a triangle and separates one corner from the others.</summary>
    void AddCrossing(Corner a, Corner b, Corner c)
    {
        (bool insideA, bool insideB, bool insideC) = (a.Distance < 0, b.Distance < 0, c.Distance < 0);
        if (insideA == insideB && insideB == insideC) return;
        if (insideB == insideC) Add(Between(a, b), Between(a, c));
        else if (insideA == insideC) Add(Between(b, c), Between(b, a));
        else Add(Between(c, a), Between(c, b));
    }

    static (double X, double Z) Between(Corner from, Corner to)
    {
        double fraction = from.Distance / (from.Distance - to.Distance);
        return (from.X + (to.X - from.X) * fraction, from.Z + (to.Z - from.Z) * fraction);
    }

    void Add((double X, double Z) from, (double X, double Z) to)
    {
        (double fromX, double fromZ) = GetFarPoint(from);
        (double toX, double toZ) = GetFarPoint(to);
        // The pattern follows the axis along which the outline runs, so that it neither shrinks nor changes direction.
        bool alongX = Math.Abs(to.X - from.X) > Math.Abs(to.Z - from.Z);
        double U((double X, double Z) point) => (alongX ? point.X : point.Z) / PatternLength;
        mesh.Quad(Vertex(from.X, from.Z, U(from), 0), Vertex(to.X, to.Z, U(to), 0),
            Vertex(toX, toZ, U(to), 1), Vertex(fromX, fromZ, U(from), 1));
    }

    /// <summary>The point on the ribbon's far side, perpendicular to the outline.</summary>
    (double X, double Z) GetFarPoint((double X, double Z) point)
    {
        const double Step = 0.5;
        double dx = distance(point.X + Step, point.Z) - distance(point.X - Step, point.Z);
        double dz = distance(point.X, point.Z + Step) - distance(point.X, point.Z - Step);
        double length = Math.Max(Math.Sqrt(dx * dx + dz * dz), 1e-6);
        return (point.X + dx / length * width, point.Z + dz / length * width);
    }

    int Vertex(double x, double z, double u, double v)
    {
        float height = MathF.Max((float)ground.HeightAt(x, z), 0f) + AboveGround;
        return mesh.Vertex(new Vector3((float)x, height, (float)z), Vector3.UnitY, Rgba.White, new Vector2((float)u, (float)v));
    }
}

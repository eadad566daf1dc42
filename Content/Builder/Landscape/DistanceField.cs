using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Speeds up millions of distance queries during baking: far from an object, the distance from the middle of a four-metre square is
/// accurate enough.
/// </summary>
sealed class DistanceField
{
    const float Square = 4f;
    const float ExactWithin = 22f;

    readonly Func<double, double, double> exact;
    readonly Area area;
    readonly int columns;
    readonly float[] rough;

    public DistanceField(Func<double, double, double> exact, Area area)
    {
        (this.exact, this.area) = (exact, area);
        columns = (int)(area.Width / Square) + 1;
        rough = new float[columns * ((int)(area.Height / Square) + 1)];
        Parallel.For(0, rough.Length, i =>
            rough[i] = (float)exact(area.X + (i % columns + 0.5) * Square, area.Y + (i / columns + 0.5) * Square));
    }

    public float At(Vector2 point)
    {
        if (area.Contains(point))
        {
            float distance = rough[(int)((point.Y - area.Y) / Square) * columns + (int)((point.X - area.X) / Square)];
            if (MathF.Abs(distance) > ExactWithin) return distance;
        }
        return (float)exact(point.X, point.Y);
    }
}

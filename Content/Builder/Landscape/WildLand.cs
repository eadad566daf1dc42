using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>The land around a hole: it blends in outside the bounds, and rises to hills or sinks into the sea.</summary>
sealed class WildLand(GroundPlan plan)
{
    const float HillStart = 60f;
    const float SeaBedHeight = -3f;

    readonly Vector2 center = plan.PlayArea.Center;

    public float HeightAt(Vector2 point)
    {
        float outside = DistanceOutside(point);
        float height = plan.HeightAt(point);
        if (outside <= HillStart) return height;
        float ridge = 1f - MathF.Abs(2f * Noise.Layers(point.X / 520f + 3.3f, point.Y / 520f + 1.7f, 4, 21) - 1f);
        float hilliness = (float)plan.Wild.Hills;
        float rise = Blending.Smooth(HillStart, 800f, outside) * hilliness
            * (12f + 150f * ridge * ridge * (0.55f + 0.45f * Blending.Smooth(500f, 1400f, outside)));
        float hills = height + rise
            + Blending.Smooth(HillStart, 200f, outside) * (Noise.Layers(point.X / 90f, point.Y / 90f, 3, 3) - 0.5f) * 8f
                * (0.3f + 0.7f * hilliness);
        return Blending.Lerp(hills, MathF.Min(height, SeaBedHeight), SeaFraction(point, outside));
    }

    /// <summary>Metres outside the box of the playable area; negative inside.</summary>
    public float DistanceOutside(Vector2 point)
    {
        Vector2 halfSize = plan.PlayArea.Size / 2f;
        Vector2 excess = Vector2.Abs(point - center) - halfSize;
        return Vector2.Max(excess, Vector2.Zero).Length() + MathF.Min(MathF.Max(excess.X, excess.Y), 0f);
    }

    public float SeaFraction(Vector2 point, float outside)
    {
        if (plan.Wild.Sea is not [var from, var to]) return 0f;
        Vector2 offset = point - center;
        float angle = MathF.Atan2(offset.X, offset.Y) * 180f / MathF.PI;
        float half = (float)(to - from) / 2f;
        float inside = half - MathF.Abs(Turn.GetHeadingChange((float)from + half, angle));
        return Blending.Smooth(-6f, 6f, inside) * Blending.Smooth(HillStart, HillStart + 60f, outside);
    }
}

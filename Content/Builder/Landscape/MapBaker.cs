using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Writes the outlines of a hole as signed distances, sharp at any size, and paints the ground between them.</summary>
sealed class MapBaker(GroundPlan plan)
{
    const float LieTexel = 0.4f;
    const float GroundTexel = 0.55f;

    /// <summary>
    /// The ranges must match those in the ground shader. A byte has only 256 steps, so outlines that are seen from close by have short
    /// ranges; otherwise the steps would show.
    /// </summary>
    public Texture BakeLies() => Bake("lies", LieTexel, point => new Rgba(
        EncodeDistance(plan.DistanceToGreen(point), 4f),
        // ice is painted on the ground: no mown grass may cover it
        EncodeDistance(MathF.Max(plan.DistanceToFairway(point), -12f * plan.DistanceToSlide(point)), 16f),
        EncodeDistance(plan.DistanceToBunker(point), 2f),
        EncodeDistance(plan.DistanceToWater(point), 16f)));

    static byte EncodeDistance(float distance, float range) => (byte)Math.Clamp(127.5f - distance / range * 127.5f, 0f, 255f);

    /// <summary>The colour of the wild ground, darker below the trees, with the sunlight in alpha.</summary>
    public Texture BakeGround(GroundPainter painter, HeightGrid heights)
    {
        TreeShade shade = new(plan.MapArea, GroundTexel, plan.Light.ToSun, plan.Trees);
        return Bake("ground", GroundTexel, point =>
        {
            (float shadow, float dimness) = shade.At(point);
            Color color = painter.ColorAt(point, heights.GetSteepness(point.X, point.Y));
            float light = 1f - 0.18f * dimness;
            return new Color(color.R * light, color.G * light, color.B * light, 1f - shadow);
        });
    }

    Texture Bake(string name, float texel, Func<Vector2, Rgba> getPixel)
    {
        Area area = plan.MapArea;
        int width = (int)MathF.Ceiling(area.Width / texel);
        int height = (int)MathF.Ceiling(area.Height / texel);
        var pixels = new byte[width * height * 4];
        Parallel.For(0, height, row =>
        {
            for (int column = 0; column < width; column++)
            {
                var point = new Vector2(area.X + (column + 0.5f) / width * area.Width, area.Y + (row + 0.5f) / height * area.Height);
                int first = (row * width + column) * 4;
                (pixels[first], pixels[first + 1], pixels[first + 2], pixels[first + 3]) = getPixel(point);
            }
        });
        return new Texture(name, width, height, pixels) { Mipmaps = true };
    }
}

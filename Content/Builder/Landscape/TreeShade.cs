using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>The trees' shadows as soft ellipses on the ground, and the dimness right below the crowns.</summary>
sealed class TreeShade
{
    readonly Area area;
    readonly float texel;
    readonly int columns;
    readonly int rows;
    readonly float[] shadow;
    readonly float[] dimness;

    public TreeShade(Area area, float texel, Vector3 toSun, IEnumerable<(string Kind, Vector2 Place, float Size)> trees)
    {
        (this.area, this.texel) = (area, texel);
        (columns, rows) = ((int)MathF.Ceiling(area.Width / texel), (int)MathF.Ceiling(area.Height / texel));
        (shadow, dimness) = (new float[columns * rows], new float[columns * rows]);
        Vector2 away = Vector2.Normalize(new Vector2(toSun.X, toSun.Z));
        float steepness = toSun.Y / new Vector2(toSun.X, toSun.Z).Length();
        foreach ((string kind, Vector2 point, float size) in trees)
        {
            TreeKind form = TreeKind.All[kind];
            float radius = (float)form.Crown * size;
            float length = MathF.Sqrt(radius * radius + MathF.Pow(form.Half * size / steepness, 2f));
            Splat(shadow, point - away * (form.Middle * size / steepness), away, length, radius, softness: 0.16f, strength: 1f);
            Splat(dimness, point, away, radius * 1.3f, radius * 1.3f, softness: 0.7f, strength: 0.75f);
        }
    }

    void Splat(float[] map, Vector2 center, Vector2 along, float length, float width, float softness, float strength)
    {
        float reach = length + 2f;
        int left = Math.Max(0, (int)((center.X - reach - area.X) / texel));
        int right = Math.Min(columns - 1, (int)((center.X + reach - area.X) / texel));
        int near = Math.Max(0, (int)((center.Y - reach - area.Y) / texel));
        int far = Math.Min(rows - 1, (int)((center.Y + reach - area.Y) / texel));
        for (int row = near; row <= far; row++)
            for (int column = left; column <= right; column++)
            {
                Vector2 way = new Vector2(area.X + (column + 0.5f) * texel, area.Y + (row + 0.5f) * texel) - center;
                float u = Vector2.Dot(way, along) / length;
                float v = (way.X * along.Y - way.Y * along.X) / width;
                float ragged = (Noise.Value(way.X * 0.9f + center.X, way.Y * 0.9f, 4) - 0.5f) * 0.3f;
                float fraction = Blending.Smooth(1f + softness, 1f - softness, MathF.Sqrt(u * u + v * v) + ragged) * strength;
                ref float texelValue = ref map[row * columns + column];
                texelValue = MathF.Max(texelValue, fraction);
            }
    }

    public (float Shadow, float Dimness) At(Vector2 point)
    {
        int column = Math.Clamp((int)((point.X - area.X) / texel), 0, columns - 1);
        int row = Math.Clamp((int)((point.Y - area.Y) / texel), 0, rows - 1);
        return (shadow[row * columns + column], dimness[row * columns + column]);
    }
}

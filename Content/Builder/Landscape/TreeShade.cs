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
        Vector2 towardsSun = Vector2.Normalize(new Vector2(toSun.X, toSun.Z));
        float steepness = toSun.Y / new Vector2(toSun.X, toSun.Z).Length();
        foreach ((string kind, Vector2 point, float size) in trees)
        {
            TreeKind treeKind = TreeKind.All[kind];
            float radius = (float)treeKind.CrownRadius * size;
            float length = MathF.Sqrt(radius * radius + MathF.Pow(treeKind.FoliageHalfHeight * size / steepness, 2f));
            AddEllipse(shadow, point - towardsSun * (treeKind.FoliageCenter * size / steepness), towardsSun, length, radius,
                softness: 0.16f, strength: 1f);
            AddEllipse(dimness, point, towardsSun, radius * 1.3f, radius * 1.3f, softness: 0.7f, strength: 0.75f);
        }
    }

    void AddEllipse(float[] map, Vector2 center, Vector2 along, float length, float width, float softness, float strength)
    {
        float reach = length + 2f;
        int left = Math.Max(0, (int)((center.X - reach - area.X) / texel));
        int right = Math.Min(columns - 1, (int)((center.X + reach - area.X) / texel));
        int firstRow = Math.Max(0, (int)((center.Y - reach - area.Y) / texel));
        int lastRow = Math.Min(rows - 1, (int)((center.Y + reach - area.Y) / texel));
        for (int row = firstRow; row <= lastRow; row++)
            for (int column = left; column <= right; column++)
            {
                Vector2 offset = new Vector2(area.X + (column + 0.5f) * texel, area.Y + (row + 0.5f) * texel) - center;
                float u = Vector2.Dot(offset, along) / length;
                float v = (offset.X * along.Y - offset.Y * along.X) / width;
                float ragged = (Noise.Value(offset.X * 0.9f + center.X, offset.Y * 0.9f, 4) - 0.5f) * 0.3f;
                float darkness = Blending.Smooth(1f + softness, 1f - softness, MathF.Sqrt(u * u + v * v) + ragged) * strength;
                ref float texelValue = ref map[row * columns + column];
                texelValue = MathF.Max(texelValue, darkness);
            }
    }

    public (float Shadow, float Dimness) At(Vector2 point)
    {
        int column = Math.Clamp((int)((point.X - area.X) / texel), 0, columns - 1);
        int row = Math.Clamp((int)((point.Y - area.Y) / texel), 0, rows - 1);
        return (shadow[row * columns + column], dimness[row * columns + column]);
    }
}

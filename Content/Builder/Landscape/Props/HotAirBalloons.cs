using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Balloons in all colours, and the market that hangs from seven of them.</summary>
static class HotAirBalloons
{
    static readonly Color[] SilkColors =
    [
        Color.Parse("FF5F8A"), PropBuilder.Yellow, Color.Parse("3FA9EE"), PropBuilder.Coral, Color.Parse("8F66E6"), PropBuilder.Teal,
        Color.Parse("FF9A3C"),
    ];

    public static void Balloon(PropBuilder prop) => AddBalloon(prop, Vector3.Zero, 1f, prop.Number);

    /// <summary>A round deck with five stalls, pennants between the ropes, and a ladder.</summary>
    public static void Market(PropBuilder prop)
    {
        const float Radius = 7f;
        prop.Round(0f, -0.9f, 0f, Radius * 0.8f, Radius, 0.9f, prop.DarkWood, 20).Round(0f, 0f, 0f, Radius, Radius, 0.25f, prop.Wood, 20);
        for (int i = 0; i < 6; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 6f);
            Vector3 stall = new Vector3(sin, 0f, cos) * 4.6f, edge = new Vector3(sin, 0.1f, cos) * Radius;
            prop.Round(stall.X, 0.2f, stall.Z, 1.1f, 1.1f, 1f, PropBuilder.Cream, 8)
                .Round(stall.X, 2.6f, stall.Z, 1.9f, 0.1f, 1.2f, SilkColors[i], 8)
                .Post(stall, stall + Vector3.UnitY * 2.7f, 0.12f, prop.DarkWood);
            for (int rung = 0; rung < 8 && i == 0; rung++)
                prop.Post(edge - new Vector3(0.5f, rung * 1.1f, 0f), edge + new Vector3(0.5f, -rung * 1.1f, 0f), 0.08f, prop.Wood);
        }
        for (int i = 0; i < Balloons.MarketBalloons.Length; i++)
        {
            (Vector3 foot, float size) = Balloons.MarketBalloons[i];
            AddBalloon(prop, foot, size, i);
            Vector3 edge = i == 0 ? Vector3.Zero : Vector3.Normalize(foot with { Y = 0f }) * Radius;
            prop.Post(edge, foot + Vector3.UnitY * size, 0.09f, PropBuilder.Cream);
        }
    }

    /// <summary>A striped bag, four ropes, and a basket with bags of sand.</summary>
    static void AddBalloon(PropBuilder prop, Vector3 foot, float size, int number)
    {
        const int Gores = 12;
        (Color one, Color other) = (SilkColors[number % SilkColors.Length],
            number % 3 == 1 ? SilkColors[(number + 3) % SilkColors.Length] : PropBuilder.Cream);
        for (int gore = 0; gore < Gores; gore++) Gore(prop, foot, size, gore, Gores, gore % 2 == 0 ? one : other);
        prop.Round(foot.X, foot.Y, foot.Z, 0.75f * size, 0.95f * size, 1.1f * size, prop.Wood, 8)
            .Round(foot.X, foot.Y + 1.1f * size, foot.Z, 1.05f * size, 1.05f * size, 0.16f * size, prop.DarkWood, 8);
        for (int i = 0; i < 4; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 4f);
            var outward = new Vector3(sin, 0f, cos);
            prop.Post(foot + (outward * 0.9f + Vector3.UnitY * 1.1f) * size, foot + (outward * 0.9f + Vector3.UnitY * 3.1f) * size,
                0.05f * size,
                prop.DarkWood);
            prop.Mesh.Ball(foot + (outward * 1.05f + Vector3.UnitY * 0.5f) * size, 0.26f * size, PropBuilder.Cream, 6);
        }
    }

    /// <summary>One strip of the bag, from its mouth to its top.</summary>
    static void Gore(PropBuilder prop, Vector3 foot, float size, int gore, int gores, Color color)
    {
        int first = prop.Mesh.Vertices.Count;
        for (int i = 0; i < Balloons.Bag.Length; i++)
        {
            (float height, float radius) = Balloons.Bag[i];
            (float previousHeight, float previousRadius) = Balloons.Bag[Math.Max(i - 1, 0)];
            (float nextHeight, float nextRadius) = Balloons.Bag[Math.Min(i + 1, Balloons.Bag.Length - 1)];
            for (int side = 0; side <= 2; side++)
            {
                (float sin, float cos) = MathF.SinCos((gore + side / 2f) * MathF.Tau / gores);
                var outward = new Vector3(sin, 0f, cos);
                Vector3 normal = Vector3.Normalize(outward * (nextHeight - previousHeight) + Vector3.UnitY * (previousRadius - nextRadius));
                prop.Mesh.Vertex(foot + (outward * radius + Vector3.UnitY * height) * size, normal, color);
            }
        }
        prop.Mesh.ConnectGrid(first, 3, Balloons.Bag.Length);
    }
}

using System.Numerics;
using Engine;
using static Plumefrolic.Content.Distance;

namespace Plumefrolic.Content;

/// <summary>
/// The plants of our courses at size 1. Their heights and crown radii are those that the planting of the holes reckons with.
/// </summary>
static class PlantShapes
{
    readonly record struct Ball(Vector3 Center, Vector3 Radii);

    public static readonly IReadOnlyList<PlantShape> All =
    [
        Round("round", height: 9f, radius: 3.6f, lobes: 6, seed: 3, "43905A", "93C65A", [0.46f, 0.88f, 1.9f, 2.9f])
            with { TrunkRadius = 0.26f, TrunkHeight = 5.9f },
        Round("blossom", height: 6.2f, radius: 2.9f, lobes: 5, seed: 31, "E690A4", "FFC9C6", [0.35f, 0.66f, 1.43f, 2.2f])
            with { TrunkRadius = 0.16f, TrunkHeight = 4.1f },
        Poplar(),
        Pine(),
        Umbrella(),
        Bush(),
        Grove("grove-round", tall: 1f, "34805F", "7DB661"),
        Grove("grove-pine", tall: 1.9f, "1F6F66", "58A67C"),
    ];

    static float Lumps(Vector3 point, float fineness, float size) => (Noise.Value(point * fineness, 3) - 0.5f) * size;

    static float JoinAll(Ball[] balls, Vector3 point, float fillet)
    {
        float distance = float.MaxValue;
        foreach (Ball ball in balls) distance = Join(distance, Ellipsoid(point, ball.Center, ball.Radii), fillet);
        return distance;
    }

    static PlantShape Round(string name, float height, float radius, int lobes, ulong seed, string bottom, string top, float[] cells)
    {
        var random = new RandomSource(seed);
        float middle = height * 0.66f;
        float half = height * 0.33f;
        var balls = new List<Ball>
        {
            new(new Vector3(0f, middle + half * 0.18f, 0f), new Vector3(radius * 0.66f, half * 0.82f, radius * 0.66f)),
            new(new Vector3(radius * 0.12f, middle + half * 0.62f, -radius * 0.1f),
                new Vector3(radius * 0.46f, half * 0.42f, radius * 0.46f)),
        };
        for (int i = 0; i < lobes; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / lobes + random.Range(0f, 0.4f));
            float size = radius * random.Range(0.5f, 0.58f);
            balls.Add(new(new Vector3(cos * radius / 2f, middle + half * random.Range(-0.42f, 0.08f), sin * radius / 2f),
                new Vector3(size, size * 0.8f, size)));
        }
        Ball[] all = [.. balls];
        return new PlantShape(name, point => JoinAll(all, point, 0.28f) + Lumps(point, 1.05f, 0.5f) + Lumps(point, 2.3f, 0.2f),
            new Vector3(-radius * 1.35f, height * 0.22f, -radius * 1.35f), new Vector3(radius * 1.35f, height * 1.1f, radius * 1.35f),
            Color.Parse(bottom), Color.Parse(top), cells);
    }

    static PlantShape Poplar()
    {
        const float Height = 12f;
        float Crown(Vector3 point)
        {
            float tall = Ellipsoid(point, new Vector3(0f, Height * 0.54f, 0f), new Vector3(1.55f, Height * 0.455f, 1.55f));
            float belly = Ellipsoid(point, new Vector3(0.35f, Height * 0.36f, 0.2f), new Vector3(1.5f, Height * 0.25f, 1.5f));
            return Join(tall, belly, 0.4f) + Lumps(point * new Vector3(1f, 0.6f, 1f), 1f, 0.7f) + Lumps(point, 2.1f, 0.2f);
        }
        return new PlantShape("poplar", Crown, new Vector3(-2.3f, 0.6f, -2.3f), new Vector3(2.3f, Height * 1.05f, 2.3f),
            Color.Parse("4C9A55"), Color.Parse("A6D65A"), [0.37f, 0.7f, 1.3f, 1.8f])
            { TrunkRadius = 0.17f, TrunkHeight = 2.4f, Roundness = 0.3f };
    }

    /// <summary>Four skirts of boughs, one above the other, with wavy hems.</summary>
    static PlantShape Pine()
    {
        const float Height = 11.5f;
        float Crown(Vector3 point)
        {
            float distance = float.MaxValue;
            float angle = MathF.Atan2(point.Z, point.X);
            float outward = MathF.Sqrt(point.X * point.X + point.Z * point.Z);
            for (int i = 0; i < 4; i++)
            {
                float foot = Height * (0.15f + 0.195f * i);
                float tall = Height * (0.36f - 0.035f * i);
                float radius = 2.75f - 0.57f * i;
                float wave = MathF.Sin(angle * 7f + i * 1.7f);
                float up = (point.Y - foot) / tall;
                float edge = radius * (1f + 0.07f * wave) * MathF.Pow(MathF.Max(0f, 1f - up), 0.86f);
                float hem = foot - 0.16f * wave - outward / radius * 0.45f - point.Y;
                float skirt = MathF.Max(MathF.Max((outward - edge) * 0.74f, hem), point.Y - foot - tall);
                distance = Join(distance, skirt, 0.16f);
            }
            return distance + Lumps(point, 1.4f, 0.22f) - 0.1f;
        }
        return new PlantShape("pine", Crown, new Vector3(-3.3f, 0.6f, -3.3f), new Vector3(3.3f, Height * 1.06f, 3.3f),
            Color.Parse("1F6F66"), Color.Parse("63B487"), [0.46f, 0.69f, 1.13f, 1.75f])
            { TrunkRadius = 0.26f, TrunkHeight = 3.4f, Roundness = 0.3f, MediumUntil = 100f };
    }

    static PlantShape Umbrella()
    {
        const float Height = 9.5f;
        Ball[] balls =
        [
            new(new Vector3(0f, Height * 0.86f, 0f), new Vector3(3f, 1.25f, 2.9f)),
            new(new Vector3(0f, Height * 0.74f, 0f), new Vector3(2.9f, 1.05f, 2.9f)),
            new(new Vector3(1.9f, Height * 0.76f, 0.8f), new Vector3(2.2f, 0.95f, 2f)),
            new(new Vector3(-1.9f, Height * 0.72f, 0.6f), new Vector3(2.1f, 0.95f, 2f)),
            new(new Vector3(-0.2f, Height * 0.76f, -2f), new Vector3(2.1f, 0.9f, 1.9f)),
            new(new Vector3(0.3f, Height * 0.7f, 2.1f), new Vector3(1.7f, 0.75f, 1.5f)),
        ];
        return new PlantShape("umbrella", point => JoinAll(balls, point, 0.25f) + Lumps(point, 1.1f, 0.45f),
            new Vector3(-4.6f, Height * 0.55f, -4.6f), new Vector3(4.6f, Height * 1.05f, 4.6f),
            Color.Parse("27705A"), Color.Parse("5DB55C"), [0.46f, 0.75f, 1.6f, 2.2f]) { TrunkRadius = 0.26f, TrunkHeight = 6.3f };
    }

    static PlantShape Bush()
    {
        Ball[] balls =
        [
            new(new Vector3(0f, 0.55f, 0f), new Vector3(0.8f, 0.72f, 0.8f)),
            new(new Vector3(0.6f, 0.4f, 0.25f), new Vector3(0.6f, 0.55f, 0.6f)),
            new(new Vector3(-0.55f, 0.38f, 0.3f), new Vector3(0.62f, 0.5f, 0.6f)),
            new(new Vector3(-0.1f, 0.36f, -0.6f), new Vector3(0.6f, 0.5f, 0.55f)),
        ];
        return new PlantShape("bush", point => MathF.Max(JoinAll(balls, point, 0.12f) + Lumps(point, 3f, 0.16f), -point.Y - 0.25f),
            new Vector3(-1.6f, -0.4f, -1.6f), new Vector3(1.6f, 1.6f, 1.6f),
            Color.Parse("34805F"), Color.Parse("7DB661"), [0.24f, 0.42f, 0.75f, 1f]);
    }

    /// <summary>Nine crowns in one, for woods on far hills.</summary>
    static PlantShape Grove(string name, float tall, string bottom, string top)
    {
        var random = new RandomSource(8);
        var balls = new Ball[9];
        for (int i = 0; i < balls.Length; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * 2.4f);
            float outward = 2.55f * MathF.Sqrt(i);
            float size = random.Range(2.5f, 3.6f) / MathF.Sqrt(tall);
            float height = (random.Range(3.1f, 5.3f) - outward * 0.12f) * (0.5f + tall / 2f);
            balls[i] = new Ball(new Vector3(cos * outward, height, sin * outward), new Vector3(size, size * 1.25f * tall, size));
        }
        return new PlantShape(name, point => MathF.Max(JoinAll(balls, point, 0.25f), -point.Y - 0.5f),
            new Vector3(-11f, -1f, -11f), new Vector3(11f, 11f * (0.5f + tall / 2f), 11f),
            Color.Parse(bottom), Color.Parse(top), [2.1f, 3.1f, 4.2f, 5f])
            { FineUntil = 200f, MediumUntil = 400f };
    }
}

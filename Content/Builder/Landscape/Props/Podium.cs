using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// The winners' podium at the end of a season: striped boxes for the best three, benches around them for the spectators, lanterns, and two
/// tents behind. The winners look towards positive z, with the second place on the winner's right.
/// </summary>
static class Podium
{
    const float FloorHeight = 0.14f, FloorRadius = 3.1f;

    /// <summary>The lower end of all parts, below the ground, because greens are never quite level.</summary>
    const float BottomHeight = -0.6f;

    static readonly Color Gold = Color.Parse("FFC736");
    static readonly Color Felt = Color.Parse("8FCF6E");
    static readonly Color Ink = Color.Parse("1C2B2E");

    /// <summary>The first place's box, then the others'. PODIUM.xml uses the same heights.</summary>
    static readonly (float X, float Radius, float Height, Color Cloth, Color Medal)[] Boxes =
    [
        (0f, 0.78f, 0.72f, PropBuilder.Coral, Gold),
        (1.5f, 0.68f, 0.5f, PropBuilder.Teal, Color.Parse("DCE6EA")),
        (-1.5f, 0.68f, 0.38f, PropBuilder.Yellow, Color.Parse("E8A274")),
    ];

    /// <summary>The strokes of the digits 1 to 3, as seen by the viewer.</summary>
    static readonly Vector2[][] Digits =
    [
        [new(-0.035f, 0.045f), new(0.012f, 0.08f), new(0.012f, -0.08f)],
        [new(-0.05f, 0.045f), new(-0.03f, 0.076f), new(0.018f, 0.08f), new(0.046f, 0.048f), new(0.034f, 0.008f), new(-0.052f, -0.08f),
            new(0.054f, -0.08f)],
        [
            new(-0.048f, 0.058f), new(-0.018f, 0.08f), new(0.026f, 0.074f), new(0.042f, 0.042f), new(0.026f, 0.01f), new(-0.008f, 0f),
            new(0.034f, -0.014f), new(0.05f, -0.045f), new(0.03f, -0.074f), new(-0.016f, -0.082f), new(-0.05f, -0.058f),
        ],
    ];

    public static Mesh Build(CoursePalette palette)
    {
        var prop = new PropBuilder(palette);
        Drum(prop, new Vector3(0f, BottomHeight, -0.3f), FloorRadius, FloorHeight - BottomHeight, 64, PropBuilder.Coral, prop.Wood);
        for (int i = 0; i < Boxes.Length; i++)
        {
            (float x, float radius, float height, Color cloth, Color medal) = Boxes[i];
            Drum(prop, new Vector3(x, FloorHeight, 0f), radius, height, 32, cloth, Felt);
            Rosette(prop.Mesh, new Vector3(x, FloorHeight + height * 0.5f, radius + 0.02f), cloth, medal, Digits[i]);
        }
        Bench(prop, 3.2f, 0.62f);
        Bench(prop, 4f, 1.08f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) Decorate(prop, side);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var tent = new PropBuilder(palette);
            Fairground.Marquee(tent);
            prop.Mesh.Add(tent.Mesh, Matrix4x4.CreateScale(0.8f) * Matrix4x4.CreateTranslation(side * 9f, -0.3f, -11f));
        }
        return prop.Mesh.Build();
    }

    /// <summary>A round box in stripes, with a golden rim.</summary>
    static void Drum(PropBuilder prop, Vector3 foot, float radius, float height, int sides, Color cloth, Color top)
    {
        const float Rim = 0.06f, Overhang = 0.03f;
        Vector3 up = Vector3.UnitY * (height - Rim), edge = foot + up;
        for (int i = 0; i < sides; i++)
            Wall(prop.Mesh, foot, edge, radius, DirectionAt(i, sides), DirectionAt(i + 1, sides),
                i / 2 % 2 == 0 ? PropBuilder.Cream : cloth);
        prop.Mesh.Rod(edge, edge + Vector3.UnitY * Rim, radius + Overhang, radius + Overhang, Gold, sides)
            .Rod(edge + Vector3.UnitY * Rim, edge + Vector3.UnitY * (Rim + 0.015f), radius + Overhang, radius - Overhang, Gold, sides);
        prop.Round(foot.X, foot.Y + height + 0.012f, foot.Z, radius - Overhang, radius - Overhang, 0f, top, sides);
    }

    /// <summary>A piece of a round wall between two directions, seen from outside.</summary>
    static void Wall(MeshBuilder mesh, Vector3 foot, Vector3 edge, float radius, Vector3 a, Vector3 b, Color color)
    {
        int first = mesh.Vertex(foot + a * radius, a, color);
        mesh.Vertex(foot + b * radius, b, color);
        mesh.Vertex(edge + b * radius, b, color);
        mesh.Vertex(edge + a * radius, a, color);
        mesh.Quad(first, first + 1, first + 2, first + 3);
    }

    static Vector3 DirectionAt(float i, int count)
    {
        (float sin, float cos) = MathF.SinCos(i * MathF.Tau / count);
        return new Vector3(sin, 0f, cos);
    }

    /// <summary>A medal in a ruffle of cloth, with two ribbons.</summary>
    static void Rosette(MeshBuilder mesh, Vector3 center, Color cloth, Color medal, Vector2[] strokes)
    {
        const int Ruffles = 14;
        const float Radius = 0.125f;
        Matrix4x4 flat = Matrix4x4.CreateScale(1f, 1f, 0.25f) * Matrix4x4.CreateTranslation(center);
        var disc = new MeshBuilder();
        for (int i = 0; i < Ruffles; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Ruffles);
            disc.Ball(new Vector3(sin, cos, 0f) * Radius, 0.045f, i % 2 == 0 ? PropBuilder.Cream : cloth, 10);
        }
        disc.Ball(new Vector3(0f, 0f, 0.06f), Radius, medal, 24);
        mesh.Add(disc, flat);
        for (int i = 0; i < strokes.Length; i++)
        {
            mesh.Ball(At(strokes[i]), 0.015f, Ink, 8);
            if (i > 0) mesh.Rod(At(strokes[i - 1]), At(strokes[i]), 0.015f, 0.015f, Ink, 8);
        }

        Vector3 At(Vector2 point) => center + new Vector3(-point.X, point.Y, 0.046f);
    }

    /// <summary>A bench in a half circle behind the boxes, with broad stripes of cloth on its front.</summary>
    static void Bench(PropBuilder prop, float radius, float height)
    {
        const int Pieces = 36;
        const float Depth = 0.8f;
        var center = new Vector3(0f, 0f, -0.3f);
        for (int i = 0; i < Pieces; i++)
        {
            Vector3 a = DirectionBehind(i), b = DirectionBehind(i + 1), top = center + Vector3.UnitY * height,
                foot = center + Vector3.UnitY * BottomHeight;
            prop.Face(foot + a * radius, foot + b * radius, top + b * radius, top + a * radius, -a,
                i / 2 % 2 == 0 ? PropBuilder.Cream : PropBuilder.Teal)
                .Face(top + a * radius, top + b * radius, top + b * (radius + Depth), top + a * (radius + Depth), Vector3.UnitY, prop.Wood);
            prop.Mesh.Rod(top + a * radius, top + b * radius, 0.03f, 0.03f, Gold, 6);
            if (i is 0 or Pieces - 1)
            {
                Vector3 end = i == 0 ? a : b, along = Vector3.Cross(Vector3.UnitY, end) * (i == 0 ? 1f : -1f);
                prop.Face(foot + end * radius, top + end * radius, top + end * (radius + Depth), foot + end * (radius + Depth), along,
                    prop.DarkWood);
            }
        }

        static Vector3 DirectionBehind(int i) => -DirectionAt(Pieces * (i / (float)Pieces - 0.5f) * 0.52f, Pieces);
    }

    /// <summary>Pennants and lanterns from pole to pole.</summary>
    static void Decorate(PropBuilder prop, int side)
    {
        Vector3 front = new(side * 4.9f, 3.5f, -0.6f), back = new(side * 3.2f, 4.1f, -5.4f), center = new(0f, 4.4f, -6f);
        foreach (Vector3 top in (ReadOnlySpan<Vector3>)[front, back])
        {
            prop.Post(top with { Y = BottomHeight }, top, 0.06f, PropBuilder.Cream);
            prop.Mesh.Ball(top + Vector3.UnitY * 0.1f, 0.13f, PropBuilder.Brass, 12);
        }
        Rope(prop, front, back, 0.5f, 14);
        Rope(prop, back, center, 0.35f, 10);
    }

    static void Rope(PropBuilder prop, Vector3 from, Vector3 to, float sag, int pieces)
    {
        for (int i = 0; i < pieces; i++)
        {
            Vector3 a = LineProps.PointOnRope(from, to, sag, i / (float)pieces),
                b = LineProps.PointOnRope(from, to, sag, (i + 1f) / pieces);
            prop.Post(a, b, 0.012f, PropBuilder.Cream);
            if (i % 3 == 1) Lanterns.PaperLantern(prop, (a + b) / 2f - Vector3.UnitY * 0.2f, 0.17f);
            else Fairground.Pennant(prop, a, b, 0.42f, i);
        }
    }
}

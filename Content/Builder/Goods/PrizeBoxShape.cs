using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// A box one metre wide with its front towards -z. The lid's origin is the hinge at the back of the rim, so that it opens by turning about
/// x.
/// </summary>
sealed class PrizeBoxShape(PrizeBoxLook look)
{
    public const float Height = 0.56f, HingeDistance = 0.33f;

    const float Cell = 0.02f, Seam = 0.012f, Top = Height - 0.05f;

    static readonly Color Ink = Color.Parse("12303A");

    readonly MeshBuilder mesh = new();

    bool IsRound => look.Form == PrizeBoxLook.Kind.HatBox;

    /// <summary>The glowing contents.</summary>
    static readonly Color Light = Color.Parse("FFF3C4");

    public Mesh BuildBody()
    {
        Add(p => Intersect(DistanceToBody(p), p.Y - Top), p => p.Y > Top - 0.03f && DistanceToBody(p) < -0.03f ? Light : WallColorAt(p));
        Add(p => Intersect(DistanceToBands(p, DistanceToBody(p) - 0.016f), p.Y - Top + 0.04f), _ => look.Band);
        Add(p => DistanceToRim(p, Height - 0.045f), _ => look.Rim);
        if (IsRound) AddStaves();
        return mesh.Build();
    }

    float DistanceToBody(Vector3 p)
    {
        var center = new Vector3(0f, Height / 2f, 0f);
        float taper = 0.9f + 0.1f * Math.Clamp(p.Y / Height, 0f, 1f);
        var straight = new Vector3(p.X / taper, p.Y, p.Z / taper);
        float weave = look.Form == PrizeBoxLook.Kind.Basket ? 0.012f * Weave(p) : 0f;
        return (IsRound ? Drum(straight, center, 0.43f, Height / 2f, 0.04f)
            : Block(straight, center, new Vector3(0.5f, Height / 2f, 0.35f), 0.06f)) * taper - weave;
    }

    Color WallColorAt(Vector3 p) =>
        look.Form == PrizeBoxLook.Kind.Basket ? Color.Lerp(look.Band, look.Face, 0.7f + 0.5f * Weave(p)) : look.Face;

    /// <summary>From 1 where a twig lies on top to -1 where it goes below another.</summary>
    static float Weave(Vector3 p) => MathF.Cos(p.Y * MathF.Tau / 0.15f) * MathF.Cos((p.X + p.Z) * MathF.Tau / 0.25f);

    /// <summary>Ribbons of another colour all round a drum.</summary>
    void AddStaves()
    {
        const int Count = 12;
        for (int i = 0; i < Count; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Count);
            mesh.Rod(new Vector3(sin * 0.37f, 0.03f, cos * 0.37f), new Vector3(sin * 0.41f, Height - 0.05f, cos * 0.41f),
                0.045f, 0.05f, look.Band, 10);
        }
    }

    /// <summary>Straps or a ribbon that run from the bottom over the lid.</summary>
    float DistanceToBands(Vector3 p, float skin) => look.Form switch
    {
        PrizeBoxLook.Kind.Chest => Intersect(skin, MathF.Abs(MathF.Abs(p.X) - 0.29f) - 0.06f),
        PrizeBoxLook.Kind.Present => Intersect(skin, MathF.Min(MathF.Abs(p.X), MathF.Abs(p.Z)) - 0.075f),
        _ => 1f,
    };

    /// <summary>The rim where body and lid meet. Each of them has one half.</summary>
    float DistanceToRim(Vector3 p, float height) => IsRound
        ? MathF.Max(Drum(p, new Vector3(0f, height, 0f), 0.47f, 0.045f, 0.03f), -Drum(p, new Vector3(0f, height, 0f), 0.36f, 0.2f, 0.01f))
        : MathF.Max(Block(p, new Vector3(0f, height, 0f), new Vector3(0.535f, 0.045f, 0.385f), 0.03f),
            -Block(p, new Vector3(0f, height, 0f), new Vector3(0.42f, 0.2f, 0.27f), 0.01f));

    public Mesh BuildLid()
    {
        float height = look.Form switch { PrizeBoxLook.Kind.Chest => 0.28f, PrizeBoxLook.Kind.Basket => 0.15f, _ => 0.13f },
            rounding = MathF.Min(height - 0.02f, 0.2f);
        float DistanceToDome(Vector3 p) => IsRound
            ? Drum(p, Vector3.Zero, 0.44f, height, 0.05f)
            : Block(p, Vector3.Zero, new Vector3(0.5f, height, 0.35f), rounding);
        Color lining = Color.Lerp(look.Face, Ink, 0.3f);
        Add(p => Intersect(DistanceToDome(p), 0.04f - p.Y), p => p.Y < 0.06f && DistanceToDome(p) < -0.03f ? lining : LidColorAt(p));
        Add(p => Intersect(DistanceToBands(p, DistanceToDome(p) - 0.016f), 0.08f - p.Y), _ => look.Band);
        Add(p => DistanceToRim(p, 0.05f + Seam), _ => look.Rim);
        if (look.Form == PrizeBoxLook.Kind.Chest) AddLock();
        if (look.Crest is { } crest) AddCrest(crest, height);
        var whole = new MeshBuilder();
        return whole.Add(mesh, Matrix4x4.CreateTranslation(0f, 0f, -HingeDistance)).Build();
    }

    /// <summary>The cloth over a basket is checked.</summary>
    Color LidColorAt(Vector3 p) => look is { Form: PrizeBoxLook.Kind.Basket, Crest: { } check }
        ? Color.Lerp(look.Rim, check, (MathF.Sin(p.X * 26f) > 0f ? 0.45f : 0f) + (MathF.Sin(p.Z * 26f) > 0f ? 0.45f : 0f))
        : look.Form == PrizeBoxLook.Kind.HatBox ? look.Rim : look.Face;

    void AddLock()
    {
        Add(static p => Block(p, new Vector3(0f, -0.01f, -0.4f), new Vector3(0.105f, 0.125f, 0.035f), 0.03f),
            _ => Color.Lerp(look.Band, look.Rim, 0.3f));
        mesh.Add(new MeshBuilder().Ball(Vector3.Zero, 0.034f, Ink, 12),
            Matrix4x4.CreateScale(1f, 1f, 0.3f) * Matrix4x4.CreateTranslation(0f, 0.02f, -0.435f));
        mesh.Add(new MeshBuilder().Rod(new Vector3(0f, 0.01f, 0f), new Vector3(0f, -0.07f, 0f), 0.014f, 0.02f, Ink, 8),
            Matrix4x4.CreateScale(1f, 1f, 0.4f) * Matrix4x4.CreateTranslation(0f, 0f, -0.437f));
    }

    void AddCrest(Color color, float lidHeight)
    {
        if (look.Form == PrizeBoxLook.Kind.Chest) AddFeather(mesh, new Vector3(0.17f, lidHeight - 0.03f, 0.02f), 0.46f, color);
        else if (look.Form == PrizeBoxLook.Kind.Basket) Add(p => Loop(p, Vector3.Zero, 0.34f, 0.03f), _ => look.Face);
        else
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                var bow = new Vector3(side * 0.13f, lidHeight + 0.07f, 0f);
                Add(p => Distance.Ellipsoid(Vector3.Transform(p - bow, Matrix4x4.CreateRotationZ(-side * 0.45f)),
                    Vector3.Zero, new Vector3(0.135f, 0.085f, 0.075f)), _ => color);
                Add(p => Distance.Ellipsoid(p, new Vector3(0f, lidHeight + 0.05f, 0f), new Vector3(0.055f, 0.06f, 0.07f)),
                    _ => Color.Lerp(color, Ink, 0.15f));
            }
    }

    /// <summary>A handle that stands upright over x.</summary>
    static float Loop(Vector3 p, Vector3 center, float radius, float thickness)
    {
        Vector3 offset = p - center;
        float ringDistance = MathF.Sqrt(offset.X * offset.X + offset.Y * offset.Y) - radius;
        return MathF.Max(MathF.Sqrt(ringDistance * ringDistance + offset.Z * offset.Z) - thickness, -offset.Y);
    }

    /// <summary>It leans to the right and bends back a little at its tip.</summary>
    static void AddFeather(MeshBuilder mesh, Vector3 foot, float length, Color color)
    {
        const float Lean = -0.42f;
        var upright = Matrix4x4.CreateRotationZ(Lean) * Matrix4x4.CreateTranslation(foot);
        Matrix4x4.Invert(upright, out Matrix4x4 back);
        float Vane(Vector3 p)
        {
            Vector3 q = Vector3.Transform(p, back) / length;
            q.X -= 0.25f * q.Y * q.Y;
            return Distance.Ellipsoid(q, new Vector3(0f, 0.58f, 0f),
                new Vector3(0.2f * (1.15f - 0.35f * q.Y), 0.44f, 0.05f)) * length * 0.8f;
        }
        Vector3 low = Vector3.Min(foot, foot + new Vector3(-length * 0.6f, 0f, -0.1f)) - new Vector3(0.1f), high = foot
            + new Vector3(length, length * 1.1f, 0.1f);
        Color shade = Color.Lerp(color, Ink, 0.2f);
        mesh.Add(new SurfaceNet(Vane, low, high, length * 0.05f)
            .Build((p, _) => Vector3.Transform(p, back) is var q && q.X - 0.25f * q.Y * q.Y / length < 0f ? color : shade,
                static _ => Vector2.Zero));
        for (int i = 0; i < 6; i++)
            mesh.Rod(Spine(i), Spine(i + 1), length * 0.036f * (1f - i / 8f), length * 0.036f * (1f - (i + 1) / 8f),
                Color.Parse("FFF0DC"), 6);

        Vector3 Spine(int i)
        {
            float fraction = i / 6f * 0.86f;
            return Vector3.Transform(new Vector3(0.25f * fraction * fraction, fraction, -0.05f) * length, upright);
        }
    }

    /// <summary>A feather larger than any box, on which a box floats down.</summary>
    public static Mesh BuildCarrier()
    {
        var mesh = new MeshBuilder();
        AddFeather(mesh, Vector3.Zero, 1.7f, Color.Parse("FF6546"));
        return mesh.Build();
    }

    /// <summary>The soft shadow below a box.</summary>
    public static Mesh BuildShadow()
    {
        const int Sides = 28;
        var mesh = new MeshBuilder();
        foreach ((float radius, float strength) in (ReadOnlySpan<(float, float)>)[(0.01f, 0.5f), (0.45f, 0.46f), (0.75f, 0f)])
            for (int i = 0; i <= Sides; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Sides);
                mesh.Vertex(new Vector3(cos * radius, 0f, sin * radius * 0.7f), Vector3.UnitY, Ink with { A = strength });
            }
        mesh.ConnectGrid(0, Sides + 1, 3);
        return mesh.Build();
    }

    void Add(Func<Vector3, float> solid, Func<Vector3, Color> color) =>
        mesh.Add(new SurfaceNet(solid, new Vector3(-0.6f, -0.2f, -0.5f), new Vector3(0.6f, 0.6f, 0.5f), Cell)
            .Build((p, _) => color(p), static _ => Vector2.Zero));

    /// <summary>The intersection of two solids, with soft edges.</summary>
    static float Intersect(float a, float b) => -Distance.Join(-a, -b, 0.02f);

    static float Block(Vector3 p, Vector3 center, Vector3 halfSize, float rounding)
    {
        Vector3 excess = Vector3.Abs(p - center) - halfSize + new Vector3(rounding);
        return Vector3.Max(excess, Vector3.Zero).Length() + MathF.Min(MathF.Max(excess.X, MathF.Max(excess.Y, excess.Z)), 0f) - rounding;
    }

    static float Drum(Vector3 p, Vector3 center, float radius, float halfHeight, float rounding)
    {
        Vector3 offset = p - center;
        var excess = new Vector2(MathF.Sqrt(offset.X * offset.X + offset.Z * offset.Z) - radius + rounding,
            MathF.Abs(offset.Y) - halfHeight + rounding);
        return Vector2.Max(excess, Vector2.Zero).Length() + MathF.Min(MathF.Max(excess.X, excess.Y), 0f) - rounding;
    }
}

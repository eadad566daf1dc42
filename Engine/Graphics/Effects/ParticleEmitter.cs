using System.Numerics;

namespace Engine;

/// <summary>Defines the initial state of new particles. Pairs are the minimum and maximum of a random value.</summary>
[TemplateRecord]
public sealed class ParticleEmitter
{
    public EmitterShape Shape = EmitterShape.Cone;

    /// <summary>Radius of the ball or ring, or the whole size of the box.</summary>
    public Vector3 Extent;

    /// <summary>Degrees between the cone's middle and its side.</summary>
    public float Spread = 25f;

    public Vector2 Lifetime = Vector2.One;
    public Vector2 Speed = Vector2.One;
    public Vector2 Rotation;
    public Vector2 Spin;

    /// <summary>How much smaller than the system's start size a particle may be, from 0 to 1.</summary>
    public float SizeVariation;

    public Color Color = Color.White;
    public Color OtherColor = Color.White;

    internal void Initialize(ref Particle particle, float size, RandomSource random)
    {
        (Vector3 point, Vector3 direction) = Shape switch
        {
            EmitterShape.Ball => FromBall(random),
            EmitterShape.Ring => FromRing(random),
            EmitterShape.Box => (InBox(random), Vector3.UnitZ),
            _ => (Vector3.Zero, InCone(random)),
        };
        float lifetime = Pick(Lifetime, random);
        particle = new Particle
        {
            Position = point,
            Velocity = direction * Pick(Speed, random),
            StartColor = Color.Lerp(Color, OtherColor, random.Range(0f, 1f)),
            StartSize = size * (1f - SizeVariation * random.Range(0f, 1f)),
            Rotation = Pick(Rotation, random),
            Spin = Pick(Spin, random),
            StartLifetime = lifetime,
            RemainingLifetime = lifetime,
        };
    }

    static float Pick(Vector2 range, RandomSource random) => range.X == range.Y ? range.X : random.Range(range.X, range.Y);

    Vector3 InBox(RandomSource random) =>
        new Vector3(random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)) * Extent;

    (Vector3, Vector3) FromBall(RandomSource random)
    {
        float height = random.Range(-1f, 1f);
        (float sin, float cos) = MathF.SinCos(random.Range(0f, MathF.Tau));
        float flat = MathF.Sqrt(1f - height * height);
        var direction = new Vector3(cos * flat, height, sin * flat);
        return (direction * Extent * MathF.Cbrt(random.Range(0f, 1f)), direction);
    }

    (Vector3, Vector3) FromRing(RandomSource random)
    {
        (float sin, float cos) = MathF.SinCos(random.Range(0f, MathF.Tau));
        var direction = new Vector3(cos, 0f, sin);
        return (direction * Extent, direction);
    }

    Vector3 InCone(RandomSource random)
    {
        float angle = Spread * MathF.PI / 180f * MathF.Sqrt(random.Range(0f, 1f));
        (float sin, float cos) = MathF.SinCos(random.Range(0f, MathF.Tau));
        return new Vector3(cos * MathF.Sin(angle), sin * MathF.Sin(angle), MathF.Cos(angle));
    }
}

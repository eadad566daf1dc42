using System.Numerics;

namespace Engine;

/// <summary>
/// Lets small pictures fly over the screen: feathers after a good shot, sparks on a button. All bursts use the same particles.
/// </summary>
public sealed class UIParticles : Graphic
{
    Particle[] particles = [];

    struct Particle
    {
        public Vector2 Position, Speed;
        public float Rotation, Spin, Age, Life, Size;
        public int Sprite;
    }

    public List<Sprite> Sprites { get; set; } = [];

    public int Count { get; set; } = 12;

    /// <summary>The shortest and the longest life, in seconds.</summary>
    public Vector2 Life { get; set; } = new(0.8f, 1.4f);

    /// <summary>The slowest and the fastest start, in units a second.</summary>
    public Vector2 Speed { get; set; } = new(120f, 320f);

    /// <summary>The middle of the directions, where 0 is right and 90 is up, and the angle over which they spread.</summary>
    public Vector2 Direction { get; set; } = new(90f, 160f);

    /// <summary>The smallest and the largest height of a picture.</summary>
    public Vector2 Size { get; set; } = new(18f, 34f);

    public float Gravity { get; set; } = 420f;

    /// <summary>The fraction of the speed that is left after a second.</summary>
    public float Drag { get; set; } = 0.35f;

    /// <summary>The fastest turn, in degrees a second.</summary>
    public float Spin { get; set; } = 240f;

    protected override void OnEnabled() => Play();

    protected override void OnFrame()
    {
        float delta = Clock.Delta, drag = MathF.Pow(Drag, delta);
        for (int i = 0; i < particles.Length; i++)
        {
            ref Particle particle = ref particles[i];
            particle.Age += delta;
            particle.Speed = particle.Speed * drag - new Vector2(0f, Gravity * delta);
            particle.Position += particle.Speed * delta;
            particle.Rotation += particle.Spin * delta;
        }
    }

    /// <summary>Starts a new burst.</summary>
    public void Play()
    {
        if (particles.Length != Count) particles = new Particle[Count];
        RandomSource random = RandomSource.Shared;
        for (int i = 0; i < particles.Length; i++)
        {
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(Direction.X + random.Range(-0.5f, 0.5f) * Direction.Y));
            particles[i] = new Particle
            {
                Speed = new Vector2(cos, sin) * random.Range(Speed.X, Speed.Y),
                Rotation = random.Range(0f, 360f),
                Spin = random.Range(-Spin, Spin),
                Life = random.Range(Life.X, Life.Y),
                Size = random.Range(Size.X, Size.Y),
                Sprite = random.Range(0, Sprites.Count),
            };
        }
    }

    internal override void Draw(UIPainter painter)
    {
        if (Sprites.Count == 0) return;
        PixelFrame frame = GetPixelFrame(painter);
        Vector2 center = new Vector2(frame.Width, frame.Height) / 2f;
        foreach (ref readonly Particle particle in particles.AsSpan())
        {
            float remainingLife = 1f - particle.Age / particle.Life;
            if (remainingLife <= 0f) continue;
            Sprite sprite = Sprites[particle.Sprite];
            float height = particle.Size * frame.Scale, width = height * sprite.Size.X / sprite.Size.Y;
            if (Image.GetRaster(sprite, MathF.Ceiling(Size.Y * frame.Scale)) is not { } raster) continue;
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(-particle.Rotation));
            Vector2 across = frame.Across * cos + frame.Down * sin, down = frame.Down * cos - frame.Across * sin;
            Vector2 point = frame.GetPoint(center.X + particle.Position.X * frame.Scale, center.Y - particle.Position.Y * frame.Scale);
            var rotatedFrame = new PixelFrame(point - across * (width / 2f) - down * (height / 2f), across, down, width, height,
                frame.Scale);
            Color color = Color * Tint;
            painter.Draw(rotatedFrame, raster, 0f, 0f, width, height, 0f, 0f, raster.Width, raster.Height,
                painter.PackColor(color.WithAlpha(color.A * Math.Min(1f, remainingLife * 4f))));
        }
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// Many small pictures that are born, fly and fade: sparks, petals, dust, coins. It emits them by itself, or its owner sets them one by
/// one. Particles are born along the object's forward axis.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    static readonly Material Default = new("Plain") { Blend = Blend.Alpha, TwoSided = true };

    /// <summary>The velocity of the air, in metres per second.</summary>
    public static Vector3 Wind { get; set; }

    readonly RandomSource random = new(1);
    readonly ParticleMesh mesh = new();
    Particle[] particles = [];
    float time;
    float pendingParticles;

    [Optional] public Material? Material { get; set; }

    public ParticleEmitter Emitter { get; set; } = new();

    public ParticleBurst[] Bursts { get; set; } = [];

    /// <summary>Particles per second.</summary>
    public float Rate { get; set; } = 10f;

    public int MaxParticles { get; set => Reserve(field = value); } = 100;

    /// <summary>Seconds of one round of emission.</summary>
    public float Duration { get; set; } = 1f;

    public bool Loops { get; set; } = true;

    /// <summary>Starts whenever the object is shown.</summary>
    public bool PlaysWhenShown { get; set; } = true;

    public float StartSize { get; set; } = 0.1f;

    /// <summary>Particles move along with the object.</summary>
    public bool Local { get; set; }

    /// <summary>The relative size and the opacity during a particle's life, from 0 to 1.</summary>
    [Optional] public Curve? SizeOverLife { get; set; }

    [Optional] public Curve? AlphaOverLife { get; set; }

    /// <summary>Metres per second, gained every second.</summary>
    public Vector3 Acceleration { get; set; }

    /// <summary>The share of its speed that a particle loses in a second.</summary>
    public float Drag { get; set; }

    /// <summary>How strongly the wind affects particles. The drag determines how fast they follow it.</summary>
    public float WindShare { get; set; }

    /// <summary>Stretches particles by the distance that they fly in this time, in seconds.</summary>
    public float VelocityScale { get; set; }

    /// <summary>Particles closer to the camera than this, in metres, start to fade, so that they don't cover the picture.</summary>
    public float FadesNearer { get; set; }

    /// <summary>How fast its time goes.</summary>
    [RuntimeOnly] public float Speed { get; set; } = 1f;

    public bool Playing { get; private set; }

    /// <summary>How many particles live.</summary>
    public int Count { get; private set; }

    /// <summary>Those that live, to be read and written in place.</summary>
    public Span<Particle> Alive => particles.AsSpan(0, Count);

    /// <summary>Seconds since the start of this round. Setting it back lets bursts happen again.</summary>
    public float Time { get => time; set => (time, pendingParticles) = (value, 0f); }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysWhenShown) Play();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Stop();
        Clear();
    }

    public void Play()
    {
        if (!Playing) Time = 0f;
        Playing = true;
    }

    /// <summary>Ends the emission; living particles go on.</summary>
    public void Stop() => Playing = false;

    public void Clear() => Count = 0;

    public void Emit(int count)
    {
        for (; count > 0 && Count < MaxParticles; count--)
        {
            Reserve(Count + 1);
            ref Particle particle = ref particles[Count++];
            Emitter.Initialize(ref particle, StartSize, random);
            if (Local) continue;
            particle.Position = Transform.ToWorldPoint(particle.Position);
            particle.Velocity = Transform.ToWorldDirection(particle.Velocity);
        }
    }

    /// <summary>Replaces all particles.</summary>
    public void Set(ReadOnlySpan<Particle> newParticles)
    {
        Reserve(newParticles.Length);
        newParticles.CopyTo(particles);
        Count = newParticles.Length;
    }

    /// <summary>Reserves space for all future particles at once, so that bursts aren't delayed by repeated growth.</summary>
    void Reserve(int count)
    {
        if (count <= particles.Length) return;
        Array.Resize(ref particles, Math.Max(count, MaxParticles));
        mesh.Reserve(particles.Length);
    }

    protected override void OnFrame()
    {
        Move(Clock.Delta * Speed);
        if (Playing) EmitFor(Clock.Delta * Speed);
    }

    void EmitFor(float seconds)
    {
        float endTime = time + seconds;
        foreach (ParticleBurst burst in Bursts)
            if (burst.Time >= time && burst.Time < endTime) Emit(burst.Count);
        pendingParticles += Rate * seconds;
        Emit((int)pendingParticles);
        pendingParticles -= (int)pendingParticles;
        time = endTime;
        if (time < Duration) return;
        if (Loops) time -= Duration;
        else Stop();
    }

    void Move(float seconds)
    {
        float speedFactor = MathF.Max(0f, 1f - Drag * seconds);
        Vector3 air = Wind * WindShare;
        for (int i = 0; i < Count; i++)
        {
            ref Particle particle = ref particles[i];
            particle.RemainingLifetime -= seconds;
            if (particle.RemainingLifetime <= 0f)
            {
                particles[i--] = particles[--Count];
                continue;
            }
            particle.Velocity = air + (particle.Velocity - air + Acceleration * seconds) * speedFactor;
            particle.Position += particle.Velocity * seconds;
            particle.Rotation += particle.Spin * seconds;
        }
    }

    internal override void Collect(View view, DrawQueue queue)
    {
        if (Count == 0 || view.Pass != Pass.Picture) return;
        mesh.Build(this, view);
        Material material = Material ?? Default;
        queue.Add(new DrawItem
        {
            Mesh = mesh.Mesh,
            Part = mesh.Mesh.GetPart(0),
            Material = material,
            ToWorld = Local ? Transform.ToWorld : Matrix4x4.Identity,
            Alpha = 1f,
        }, view.Distance(Transform.Position));
    }
}

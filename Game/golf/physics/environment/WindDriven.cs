using System.Numerics;

namespace Plumefrolic;

/// <summary>Makes the particles on its object fly with the wind, and increases their number with its strength.</summary>
public sealed class WindDriven : Component
{
    /// <summary>The number of particles per second in still air, and the increase per metre per second of wind.</summary>
    public float Rate;
    public float RateInWind;

    /// <summary>The range of the particles' speed, as fractions of the wind's.</summary>
    public Vector2 Share = new(0.8f, 1.2f);

    /// <summary>A speed that is added to the wind's, so that the particles move even in still air.</summary>
    public float Calm = 0.25f;

    /// <summary>The flight time in seconds from their start to the middle of their area.</summary>
    public float Lead;

    ParticleSystem particles = null!;

    protected override void OnCreated() => particles = Object.Get<ParticleSystem>()!;

    protected override void OnFrame()
    {
        float wind = Terrain.m_fCurWindSpeed;
        particles.Rate = Rate + RateInWind * wind;
        particles.Emitter.Speed = Share * (Calm + wind);
        Transform.LocalPosition = Transform.LocalPosition with { Z = -Lead * particles.Emitter.Speed.Y };
    }
}

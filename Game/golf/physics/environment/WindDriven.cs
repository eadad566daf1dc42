using System.Numerics;

namespace Plumefrolic;

/// <summary>Lets the particles beside it fly as fast as the wind blows, and the more of them the harder it does.</summary>
public sealed class WindDriven : Component
{
    /// <summary>Particles per second in still air, and for each metre per second of wind.</summary>
    public float Rate;
    public float RateInWind;

    /// <summary>Least and greatest share of the wind's speed.</summary>
    public Vector2 Share = new(0.8f, 1.2f);

    /// <summary>How much faster than the wind they are; even still air moves a little.</summary>
    public float Calm = 0.25f;

    /// <summary>For how many seconds they fly until they reach the middle of the place where they belong.</summary>
    public float Lead;

    ParticleSystem particles = null!;

    protected override void OnCreated() => particles = Object.Get<ParticleSystem>()!;

    protected override void OnFrame()
    {
        float wind = CTerrain.Instance.m_fCurWindSpeed;
        particles.Rate = Rate + RateInWind * wind;
        particles.Emitter.Speed = Share * (Calm + wind);
        Transform.LocalPosition = Transform.LocalPosition with { Z = -Lead * particles.Emitter.Speed.Y };
    }
}

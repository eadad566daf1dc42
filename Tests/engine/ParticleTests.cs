using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class ParticleTests : WorldTest
{
    static ParticleSystem CreateSystem(Action<ParticleSystem> configure)
    {
        var holder = new SceneObject("Sparks") { Active = false };
        ParticleSystem system = holder.Add<ParticleSystem>();
        (system.Rate, system.Loops, system.Duration, system.Emitter.Lifetime) = (0f, false, 1f, new Vector2(2f));
        configure(system);
        holder.Active = true;
        return system;
    }

    [Fact]
    public void Rate_and_bursts_fill_the_system_up_to_its_limit()
    {
        ParticleSystem system = CreateSystem(sparks =>
        {
            (sparks.Rate, sparks.MaxParticles) = (10f, 12);
            sparks.Bursts = [new ParticleBurst { Time = 0.5f, Count = 5 }];
        });
        Loop.Step(0.3f);
        Assert.Equal(3, system.Count);
        Loop.Step(0.3f);
        Assert.Equal(11, system.Count);
        Loop.Step(0.3f);
        Assert.Equal(12, system.Count);
    }

    [Fact]
    public void Particles_written_by_their_owner_fly_and_expire()
    {
        ParticleSystem system = CreateSystem(_ => { });
        system.Set([new Particle { Velocity = Vector3.UnitX, StartLifetime = 1f, RemainingLifetime = 1f },
            new Particle { RemainingLifetime = 0.2f }]);
        Loop.Step(0.3f);
        Assert.Equal(1, system.Count);
        AssertNear(new Vector3(0.3f, 0f, 0f), system.Alive[0].Position);
        system.Alive[0].RemainingLifetime = 0.1f;
        Loop.Step(0.3f);
        Assert.Equal(0, system.Count);
    }

    /// <summary>Leaves reach the speed of the wind, but never exceed it. Stones aren't affected.</summary>
    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(0.5f, 2f)]
    public void Wind_carries_light_particles(float fraction, float speed)
    {
        ParticleSystem system = CreateSystem(leaves => (leaves.Drag, leaves.WindShare) = (3f, fraction));
        ParticleSystem.Wind = new Vector3(4f, 0f, 0f);
        system.Set([new Particle { StartLifetime = 9f, RemainingLifetime = 9f }]);
        for (int i = 0; i < 200; i++) Loop.Step(0.02f);
        Assert.Equal(speed, system.Alive[0].Velocity.X, 2);
    }

    [Fact]
    public void A_trail_follows_its_object_and_fades_behind_it()
    {
        TrailRenderer trail = new SceneObject("Ball").Add<TrailRenderer>();
        trail.Lifetime = 0.25f;
        for (int i = 0; i < 10; i++)
        {
            trail.Transform.Position += Vector3.UnitZ;
            Loop.Step(0.1f);
        }
        Assert.InRange(trail.Count, 3, 5);
        trail.Emitting = false;
        for (int i = 0; i < 4; i++) Loop.Step(0.1f);
        Assert.Equal(0, trail.Count);
    }
}

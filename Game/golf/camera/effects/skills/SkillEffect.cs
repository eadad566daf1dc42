using System.Numerics;

namespace Plumefrolic;

/// <summary>A burst, glow or trail that a skill shows; see <see cref="EffectTriggerImpact"/>.</summary>
public sealed class SkillEffect : Component
{
    /// <summary>Stays with the ball instead of where it was set off.</summary>
    public bool RidesOnBall;

    List<ParticleSystem> particles = [];
    bool rides;

    protected override void OnCreated() => particles = Object.GetAllBelow<ParticleSystem>(hidden: true);

    public void Play(Vector3 place, Quaternion turn, float scale)
    {
        Object.Active = false; // what was left of the last time goes
        Transform.Position = place;
        Transform.Rotation = turn;
        Transform.LocalScale = new Vector3(scale);
        Object.Active = true;
        rides = RidesOnBall;
    }

    /// <summary>Nothing new comes; what is there dies out.</summary>
    public void FadeOut()
    {
        rides = false;
        foreach (ParticleSystem system in particles) system.Stop();
    }

    protected override void OnLateFrame()
    {
        if (rides && CPhysics.Instance.m_pBall is { } ball) Transform.Position = ball.position;
    }
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>The small bursts of a round: grass and sand that fly up, petals for a fine shot, feathers for a great score.</summary>
public sealed class CEffectManager : SingletonMono<CEffectManager>
{
    readonly Dictionary<INGAMEEFFECT, ParticleSystem?> systems = [];

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    public void Play(INGAMEEFFECT effect, Vector3 place)
    {
        if (!systems.TryGetValue(effect, out ParticleSystem? system)) systems[effect] = system = Make(effect);
        if (system is null) return;
        system.Transform.Position = place;
        system.Emit(system.MostParticles / 2);
    }

    /// <summary>Ends what still flies.</summary>
    public void Reset()
    {
        foreach (ParticleSystem? system in systems.Values) system?.Clear();
    }

    ParticleSystem? Make(INGAMEEFFECT effect)
    {
        if (EffectLook.Of(effect) is not { } look) return null;
        ParticleSystem system = new SceneObject(effect.ToString()).Add<ParticleSystem>();
        system.Stop();
        look.Dress(system);
        return system;
    }
}

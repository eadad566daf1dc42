using System.Numerics;

namespace Q4.effect;

/// <summary>All effects that the game can show, asleep until a maker needs one.</summary>
static class EffectResources
{
    public static SceneObject? GetResourceByName(string name) => EffectDirector.Instance?.Find(name);

    /// <summary>Turf, sand and leaves fly with the wind.</summary>
    public static void ChangeWind(Vector3 direction, float speed) => ParticleSystem.Wind = direction * speed;
}

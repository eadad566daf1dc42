using System.Numerics;

namespace Q4.effect;

/// <summary>All effects of the game, inactive until a maker needs one.</summary>
static class EffectResources
{
    public static SceneObject? GetResourceByName(string name) => EffectDirector.Instance?.Find(name);

    /// <summary>Lets turf, sand and leaves drift with the wind.</summary>
    public static void ChangeWind(Vector3 direction, float speed) => ParticleSystem.Wind = direction * speed;
}

using System.Collections;

namespace Plumefrolic;

/// <summary>Shows copies of an effect at several places at once.</summary>
public sealed class FX_Spawner_single : Component
{
    /// <summary>Where the copies appear.</summary>
    public SceneObject[] Point = [];

    /// <summary>Seconds until the copies appear.</summary>
    public float delayPerSpawn = 1f;

    /// <summary>The original, which stays hidden.</summary>
    public SceneObject effect;

    readonly List<SceneObject> effectLoaded = [];

    protected override void OnCreated()
    {
        foreach (SceneObject point in Point)
        {
            SceneObject copy = effect.Copy(Transform);
            copy.Active = false;
            (copy.Transform.Position, copy.Transform.Rotation) = (point.Transform.Position, point.Transform.Rotation);
            effectLoaded.Add(copy);
        }
    }

    protected override void OnEnabled() => StartRoutine(Spawn());

    IEnumerator Spawn()
    {
        yield return Wait.Seconds(delayPerSpawn);
        foreach (SceneObject copy in effectLoaded) copy.Active = false;
        foreach (SceneObject copy in effectLoaded) copy.Active = true;
    }
}

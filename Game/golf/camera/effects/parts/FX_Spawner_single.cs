using System.Collections;

namespace Plumefrolic;

/// <summary>Shows copies of one effect at several places, all at once.</summary>
public sealed class FX_Spawner_single : Component
{
    /// <summary>Where they are.</summary>
    public SceneObject[] Point = [];

    /// <summary>Seconds until they begin.</summary>
    public float delayPerSpawn = 1f;

    /// <summary>Hidden itself; the copies are shown.</summary>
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

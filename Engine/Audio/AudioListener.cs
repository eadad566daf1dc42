using System.Numerics;

namespace Engine;

/// <summary>The ears: sources with a reach grow quieter with their distance from it. The one enabled last counts.</summary>
public sealed class AudioListener : Component
{
    static readonly List<AudioListener> EnabledListeners = [];

    /// <summary>The audible share of a sound that has its full volume within <paramref name="reach"/> metres.</summary>
    public static float GetLoudness(Vector3 point, float reach)
    {
        if (reach <= 0f || EnabledListeners.Count == 0) return 1f;
        float distance = Vector3.Distance(point, EnabledListeners[^1].Transform.Position);
        return distance <= reach ? 1f : reach / distance;
    }

    protected override void OnEnabled() => EnabledListeners.Add(this);

    protected override void OnDisabled() => EnabledListeners.Remove(this);
}

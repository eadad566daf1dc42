using System.Numerics;

namespace Engine;

/// <summary>The ears: sources with a reach grow quieter with their distance from it. The one enabled last counts.</summary>
public sealed class AudioListener : Component
{
    static readonly List<AudioListener> Listening = [];

    /// <summary>The audible share of a sound that has its full volume within <paramref name="reach"/> metres.</summary>
    public static float Loudness(Vector3 point, float reach)
    {
        if (reach <= 0f || Listening.Count == 0) return 1f;
        float distance = Vector3.Distance(point, Listening[^1].Transform.Position);
        return distance <= reach ? 1f : reach / distance;
    }

    protected override void OnEnabled() => Listening.Add(this);

    protected override void OnDisabled() => Listening.Remove(this);
}

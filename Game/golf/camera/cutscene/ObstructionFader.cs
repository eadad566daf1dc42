using System.Numerics;

namespace Plumefrolic;

/// <summary>Fades objects that stand between a camera and its target, and shows them again when they are out of the way.</summary>
sealed class ObstructionFader
{
    const float FadedAlpha = 0.1f;
    const float FadeSeconds = 2f;

    readonly Dictionary<MeshRenderer, (float Alpha, int Seen)> faded = [];
    readonly List<MeshRenderer> looks = [];
    readonly List<MeshRenderer> known = [];
    int frame;

    public void Clear(Vector3 eye, Vector3 target)
    {
        frame++;
        Vector3 way = target - eye;
        float left = way.Length(), passed = 0f;
        while (left - passed > 0.1f
            && RayWorld.Current.Cast(eye + Vector3.Normalize(way) * passed, way, left - passed, Layers.Mask("Object"), out RayHit hit))
        {
            if (hit.Collider.Object is { } thing) Note(thing); // the terrain has no object
            passed += hit.Distance + 0.05f;
        }
        known.Clear();
        known.AddRange(faded.Keys);
        foreach (MeshRenderer look in known) Fade(look);
    }

    /// <summary>Objects that are new in the way fade at once; those that return continue from their current state.</summary>
    void Note(SceneObject thing)
    {
        looks.Clear();
        thing.GetAllInChildren(looks);
        foreach (MeshRenderer look in looks)
            faded[look] = (faded.TryGetValue(look, out (float Alpha, int) before) ? before.Alpha : FadedAlpha, frame);
    }

    void Fade(MeshRenderer look)
    {
        (float alpha, int seen) = faded[look];
        float step = Clock.Delta * (1f - FadedAlpha) / FadeSeconds;
        alpha = seen == frame ? MathF.Max(FadedAlpha, alpha - step) : MathF.Min(1f, alpha + step);
        if (!look.Destroyed) look.Alpha = alpha;
        if (alpha >= 1f || look.Destroyed) faded.Remove(look);
        else faded[look] = (alpha, seen);
    }

    public void Restore()
    {
        foreach (MeshRenderer look in faded.Keys)
            if (!look.Destroyed) look.Alpha = 1f;
        faded.Clear();
    }
}

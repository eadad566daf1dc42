using System.Numerics;

namespace Plumefrolic;

/// <summary>Fades objects that stand between a camera and its target, and shows them again when they are out of the way.</summary>
sealed class ObstructionFader
{
    const float FadedAlpha = 0.1f;
    const float FadeSeconds = 2f;

    readonly Dictionary<MeshRenderer, (float Alpha, int LastFrame)> fadeStates = [];
    readonly List<MeshRenderer> renderers = [];
    readonly List<MeshRenderer> fadedRenderers = [];
    int frame;

    public void FadeBetween(Vector3 cameraPosition, Vector3 target)
    {
        frame++;
        Vector3 offset = target - cameraPosition;
        float distance = offset.Length(), searchedDistance = 0f;
        while (distance - searchedDistance > 0.1f
            && RayWorld.Current.Cast(cameraPosition + Vector3.Normalize(offset) * searchedDistance, offset, distance - searchedDistance,
                Layers.Mask("Object"), out RayHit hit))
        {
            if (hit.Collider.Object is { } obstruction) AddObstruction(obstruction); // the terrain has no object
            searchedDistance += hit.Distance + 0.05f;
        }
        fadedRenderers.Clear();
        fadedRenderers.AddRange(fadeStates.Keys);
        foreach (MeshRenderer renderer in fadedRenderers) Fade(renderer);
    }

    /// <summary>Objects that are new in the way fade at once; those that return continue from their current state.</summary>
    void AddObstruction(SceneObject obstruction)
    {
        renderers.Clear();
        obstruction.GetAllInChildren(renderers);
        foreach (MeshRenderer renderer in renderers)
            fadeStates[renderer] = (fadeStates.TryGetValue(renderer, out (float Alpha, int) previous) ? previous.Alpha : FadedAlpha, frame);
    }

    void Fade(MeshRenderer renderer)
    {
        (float alpha, int lastFrame) = fadeStates[renderer];
        float step = Clock.Delta * (1f - FadedAlpha) / FadeSeconds;
        alpha = lastFrame == frame ? MathF.Max(FadedAlpha, alpha - step) : MathF.Min(1f, alpha + step);
        if (!renderer.Destroyed) renderer.Alpha = alpha;
        if (alpha >= 1f || renderer.Destroyed) fadeStates.Remove(renderer);
        else fadeStates[renderer] = (alpha, lastFrame);
    }

    public void Restore()
    {
        foreach (MeshRenderer renderer in fadeStates.Keys)
            if (!renderer.Destroyed) renderer.Alpha = 1f;
        fadeStates.Clear();
    }
}

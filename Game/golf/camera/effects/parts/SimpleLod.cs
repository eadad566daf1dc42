using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows simpler models at greater distances from the camera.</summary>
public sealed class SimpleLod : Component
{
    /// <summary>In metres, in ascending order.</summary>
    public float[] Distances = [];

    /// <summary>One more than distances: the last is for all that is beyond them.</summary>
    public SceneObject[] Models = [];

    int current = -1;

    protected override void OnStarted()
    {
        foreach (SceneObject model in Models)
        {
            model.Active = false;
            model.Transform.Position = Models[0].Transform.Position;
        }
    }

    protected override void OnFrame()
    {
        if (RoundCamera.MainCamera is not { } camera) return;
        float distance = Vector3.Distance(camera.Transform.Position, Transform.Position);
        int level = 0;
        while (level < Distances.Length && distance >= Distances[level]) level++;
        if (level == current) return;
        Show(current, false);
        Show(current = level, true);
    }

    void Show(int level, bool isVisible)
    {
        if (level >= 0 && level < Models.Length) Models[level].Active = isVisible;
    }
}

namespace Engine;

/// <summary>The blend weight of one of a mesh's alternative shapes, such as closed lids.</summary>
sealed class BlendShapePlayer(SkinnedRenderer renderer, int shape)
{
    ShapeTrack? track;
    float startWeight;

    /// <summary>Starts to follow a new clip, from the current weight.</summary>
    public void StartClip(ModelClip clip)
    {
        startWeight = renderer.GetShapeWeight(shape);
        track = null;
        foreach (ShapeTrack candidate in clip.Shapes)
            if (candidate.Mesh == renderer.Mesh!.Name && candidate.Shape == renderer.Mesh.Shapes[shape].Name) track = candidate;
    }

    /// <summary>A shape that the clip doesn't use fades out, and is then free for other uses, such as blinking.</summary>
    /// <param name="blend">How far the clip has faded in, from 0 to 1.</param>
    public void ApplyWeight(float time, float blend)
    {
        if (track is null && startWeight == 0f) return;
        renderer.SetShapeWeight(shape, startWeight + ((track?.At(time) ?? 0f) - startWeight) * blend);
        if (track is null && blend >= 1f) startWeight = 0f;
    }
}

namespace Engine;

/// <summary>The blend weight of one of a mesh's alternative shapes, such as closed lids.</summary>
sealed class BlendShapePlayer(SkinnedRenderer renderer, int shape)
{
    ShapeTrack? track;
    float from;

    /// <summary>Starts to follow a new clip, from the current weight.</summary>
    public void Begin(Movement clip)
    {
        from = renderer.GetShapeWeight(shape);
        track = null;
        foreach (ShapeTrack known in clip.Shapes)
            if (known.Mesh == renderer.Mesh!.Name && known.Shape == renderer.Mesh.Shapes[shape].Name) track = known;
    }

    /// <summary>A shape that the clip doesn't use fades out, and is then free for other uses, such as blinking.</summary>
    /// <param name="blend">How far the clip has faded in, from 0 to 1.</param>
    public void Show(float time, float blend)
    {
        if (track is null && from == 0f) return;
        renderer.SetShapeWeight(shape, from + ((track?.At(time) ?? 0f) - from) * blend);
        if (track is null && blend >= 1f) from = 0f;
    }
}

namespace Engine;

/// <summary>One other form of one mesh of a model, such as closed lids, and how much of it shows.</summary>
sealed class FaceForm(SkinnedRenderer renderer, int shape)
{
    ShapeTrack? track;
    float from;

    /// <summary>Follows a new clip from where the form is now.</summary>
    public void Begin(Movement clip)
    {
        from = renderer.GetShapeWeight(shape);
        track = null;
        foreach (ShapeTrack known in clip.Shapes)
            if (known.Mesh == renderer.Mesh!.Name && known.Shape == renderer.Mesh.Shapes[shape].Name) track = known;
    }

    /// <summary>A form that the clip doesn't use fades away, and is then free for others: lids that blink.</summary>
    /// <param name="blend">How far the clip has faded in, from 0 to 1.</param>
    public void Show(float time, float blend)
    {
        if (track is null && from == 0f) return;
        renderer.SetShapeWeight(shape, from + ((track?.At(time) ?? 0f) - from) * blend);
        if (track is null && blend >= 1f) from = 0f;
    }
}

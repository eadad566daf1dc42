namespace Engine;

/// <summary>Moves the joints and faces of one model as its clips say.</summary>
sealed class Poser
{
    readonly Model model;
    readonly Transform[] joints;
    readonly Pose pose;
    readonly Pose last;
    readonly MirrorMap mirror;
    readonly List<BlendShapePlayer> blendShapes = [];
    bool posed;

    public Poser(Model model, SceneObject root, Transform[] joints)
    {
        (this.model, this.joints) = (model, joints);
        (pose, last) = (new Pose(joints.Length), new Pose(joints.Length));
        mirror = new MirrorMap(model.Bones);
        var renderers = new List<SkinnedRenderer>();
        root.GetAllInChildren(renderers, hidden: true);
        foreach (SkinnedRenderer renderer in renderers)
            for (int i = 0; i < renderer.Mesh?.Shapes.Length; i++) blendShapes.Add(new BlendShapePlayer(renderer, i));
    }

    /// <summary>Starts a new clip, and keeps the current pose to blend from.</summary>
    /// <returns>False if there is none yet.</returns>
    public bool Begin(Movement clip)
    {
        if (posed) pose.CopyTo(last);
        foreach (BlendShapePlayer blendShape in blendShapes) blendShape.Begin(clip);
        return posed;
    }

    /// <param name="blend">How far the clip has faded in, from 0 to 1.</param>
    public void Show(Movement clip, float time, float blend, bool mirrored)
    {
        pose.Take(model.Bones, clip, time);
        if (mirrored) mirror.Apply(pose);
        if (blend < 1f) pose.BlendFrom(last, blend);
        pose.Write(joints);
        foreach (BlendShapePlayer blendShape in blendShapes) blendShape.Show(time, blend);
        posed = true;
    }
}

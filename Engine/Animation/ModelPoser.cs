namespace Engine;

/// <summary>Moves the joints and faces of one model as its clips say.</summary>
sealed class ModelPoser
{
    readonly Model model;
    readonly Transform[] joints;
    readonly Pose pose;
    readonly Pose previousPose;
    readonly MirrorMap mirror;
    readonly List<BlendShapePlayer> blendShapes = [];
    bool hasPose;

    public ModelPoser(Model model, SceneObject root, Transform[] joints)
    {
        (this.model, this.joints) = (model, joints);
        (pose, previousPose) = (new Pose(joints.Length), new Pose(joints.Length));
        mirror = new MirrorMap(model.Bones);
        var renderers = new List<SkinnedRenderer>();
        root.GetAllInChildren(renderers, includeHidden: true);
        foreach (SkinnedRenderer renderer in renderers)
            for (int i = 0; i < renderer.Mesh?.Shapes.Length; i++) blendShapes.Add(new BlendShapePlayer(renderer, i));
    }

    /// <summary>Starts a new clip, and keeps the current pose to blend from.</summary>
    /// <returns>False if there is none yet.</returns>
    public bool StartClip(ModelClip clip)
    {
        if (hasPose) pose.CopyTo(previousPose);
        foreach (BlendShapePlayer blendShape in blendShapes) blendShape.StartClip(clip);
        return hasPose;
    }

    /// <param name="blend">How far the clip has faded in, from 0 to 1.</param>
    public void ApplyPose(ModelClip clip, float time, float blend, bool isMirrored)
    {
        pose.SetFromClip(model.Bones, clip, time);
        if (isMirrored) mirror.Apply(pose);
        if (blend < 1f) pose.BlendFrom(previousPose, blend);
        pose.ApplyTo(joints);
        foreach (BlendShapePlayer blendShape in blendShapes) blendShape.ApplyWeight(time, blend);
        hasPose = true;
    }
}

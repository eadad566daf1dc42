namespace Plumefrolic;

/// <summary>The afterimages of a club that moves faster than the eye can follow. <see cref="AfterImageInfo"/> defines their look.</summary>
public sealed class ClubAfterimage : Component
{
    const float ShrinkFactor = 0.95f;

    /// <summary>A club has a grip and a head, and each leaves images.</summary>
    const int PartCount = 2;

    readonly List<MeshRenderer> clubParts = [];
    (MeshRenderer Renderer, float StartTime)[] images = [];
    AfterImageInfo info;
    int nextImage;
    bool leavesImages;

    protected override void OnCreated()
    {
        info = Object.GetOrAdd<AfterImageInfo>();
        images = new (MeshRenderer, float)[info.maxDrawCount * PartCount];
        Material material = Assets.Load<Material>("Effects/afterimage")!;
        for (int i = 0; i < images.Length; i++)
        {
            MeshRenderer image = new SceneObject("afterImage").Add<MeshRenderer>();
            image.Transform.SetParent(Transform.Parent, keepWorld: false); // otherwise they would be destroyed with the hole
            (image.Materials, image.Enabled) = ([material.Copy()], false);
            images[i].Renderer = image;
        }
    }

    protected override void OnDestroyed()
    {
        foreach ((MeshRenderer renderer, _) in images) renderer.Object.Destroy();
    }

    public void StartAfterimage(SceneObject clubObject)
    {
        clubParts.Clear();
        clubObject.GetAllInChildren(clubParts);
        leavesImages = info.isOn;
    }

    public void StopAfterimage() => leavesImages = false;

    protected override void OnLateFrame()
    {
        for (int i = 0; leavesImages && i < clubParts.Count; i++) AddImage(clubParts[i]);
        foreach ((MeshRenderer renderer, float startTime) in images)
        {
            if (!renderer.Enabled) continue;
            float fraction = (Clock.Time - startTime) / info.duration;
            renderer.Enabled = fraction < 1f;
            renderer.Materials[0].Color = Color.Lerp(info.startColor, info.endColor, fraction);
        }
    }

    void AddImage(MeshRenderer part)
    {
        MeshRenderer renderer = images[nextImage].Renderer;
        images[nextImage].StartTime = Clock.Time;
        nextImage = (nextImage + 1) % images.Length;
        (renderer.Mesh, renderer.Enabled) = (part.Mesh, true);
        (renderer.Transform.Position, renderer.Transform.Rotation) = (part.Transform.Position, part.Transform.Rotation);
        renderer.Transform.LocalScale = part.Transform.WorldScale * ShrinkFactor;
    }
}

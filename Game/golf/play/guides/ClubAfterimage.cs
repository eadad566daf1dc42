namespace Plumefrolic;

/// <summary>The afterimages of a club that moves faster than the eye can follow. <see cref="AfterImageInfo"/> defines their look.</summary>
public sealed class ClubAfterimage : Component
{
    const float ShrinkFactor = 0.95f;

    /// <summary>A club has a grip and a head, and each leaves images.</summary>
    const int Parts = 2;

    readonly List<MeshRenderer> club = [];
    (MeshRenderer Look, float Begin)[] images = [];
    AfterImageInfo info;
    int next;
    bool leavesImages;

    protected override void OnCreated()
    {
        info = Object.GetOrAdd<AfterImageInfo>();
        images = new (MeshRenderer, float)[info.maxDrawCount * Parts];
        Material material = Assets.Load<Material>("Effects/afterimage")!;
        for (int i = 0; i < images.Length; i++)
        {
            MeshRenderer image = new SceneObject("afterImage").Add<MeshRenderer>();
            image.Transform.SetParent(Transform.Parent, keepWorld: false); // otherwise they would be destroyed with the hole
            (image.Materials, image.Enabled) = ([material.Copy()], false);
            images[i].Look = image;
        }
    }

    protected override void OnDestroyed()
    {
        foreach ((MeshRenderer look, _) in images) look.Object.Destroy();
    }

    public void StartAfterimage(SceneObject clubObject)
    {
        club.Clear();
        clubObject.GetAllInChildren(club);
        leavesImages = info.isOn;
    }

    public void StopAfterimage() => leavesImages = false;

    protected override void OnLateFrame()
    {
        for (int i = 0; leavesImages && i < club.Count; i++) AddImage(club[i]);
        foreach ((MeshRenderer look, float startTime) in images)
        {
            if (!look.Enabled) continue;
            float fraction = (Clock.Time - startTime) / info.duration;
            look.Enabled = fraction < 1f;
            look.Materials[0].Color = Color.Lerp(info.startColor, info.endColor, fraction);
        }
    }

    void AddImage(MeshRenderer part)
    {
        MeshRenderer look = images[next].Look;
        images[next].Begin = Clock.Time;
        next = (next + 1) % images.Length;
        (look.Mesh, look.Enabled) = (part.Mesh, true);
        (look.Transform.Position, look.Transform.Rotation) = (part.Transform.Position, part.Transform.Rotation);
        look.Transform.LocalScale = part.Transform.WorldScale * ShrinkFactor;
    }
}

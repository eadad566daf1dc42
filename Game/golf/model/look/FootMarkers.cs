namespace Plumefrolic;

/// <summary>Shows testers a golfer's feet: red for their position on the ground, green for the animation's own.</summary>
sealed class FootMarkers
{
    const string Marker = PathData.PREFAB_REST_PATH + "FootIK Prefab";

    static readonly (string Name, Color Tint)[] Looks =
    [
        ("LeftFootIK", new Color(1f, 0f, 0f, 0.5f)), ("RightFootIK", new Color(1f, 0f, 0f, 0.5f)),
        ("LeftFootOri", new Color(0f, 1f, 0f, 0.5f)), ("RightFootOri", new Color(0f, 1f, 0f, 0.5f)),
    ];

    readonly MeshRenderer[] marks;

    public FootMarkers(Transform golfer) => marks = [.. Looks.Select(look => Make(golfer, look.Name, look.Tint))];

    public bool AreShown
    {
        get => marks[0].Enabled;
        set
        {
            foreach (MeshRenderer mark in marks) mark.Enabled = value;
        }
    }

    static MeshRenderer Make(Transform golfer, string name, Color tint)
    {
        SceneObject created = ResourceLoader.LoadPrefab(Marker)!.Make(golfer);
        created.Name = name;
        MeshRenderer mark = created.Get<MeshRenderer>()!;
        Material material = mark.GetOwnMaterials()[0];
        (material.Color, material.ShowsThrough) = (tint, true); // otherwise the shoes would hide it
        return mark;
    }

    public void ShowMovement(BodyIK body) => Show(body, first: 2);

    public void ShowGround(BodyIK body) => Show(body, first: 0);

    void Show(BodyIK body, int first)
    {
        (marks[first].Transform.Position, marks[first].Transform.Rotation) = (body.LeftFoot.Position, body.LeftFoot.Rotation);
        (marks[first + 1].Transform.Position, marks[first + 1].Transform.Rotation) = (body.RightFoot.Position, body.RightFoot.Rotation);
    }
}

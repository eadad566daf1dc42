namespace Plumefrolic;

/// <summary>Shows testers a golfer's feet: red for their position on the ground, green for the animation's own.</summary>
sealed class FootMarkers
{
    const string MarkerPath = PathData.PREFAB_REST_PATH + "FootIK Prefab";

    static readonly (string Name, Color Tint)[] MarkerStyles =
    [
        ("LeftFootIK", new Color(1f, 0f, 0f, 0.5f)), ("RightFootIK", new Color(1f, 0f, 0f, 0.5f)),
        ("LeftFootOri", new Color(0f, 1f, 0f, 0.5f)), ("RightFootOri", new Color(0f, 1f, 0f, 0.5f)),
    ];

    readonly MeshRenderer[] markers;

    public FootMarkers(Transform golfer) => markers = [.. MarkerStyles.Select(style => CreateMarker(golfer, style.Name, style.Tint))];

    public bool AreVisible
    {
        get => markers[0].Enabled;
        set
        {
            foreach (MeshRenderer marker in markers) marker.Enabled = value;
        }
    }

    static MeshRenderer CreateMarker(Transform golfer, string name, Color tint)
    {
        SceneObject markerObject = ResourceLoader.LoadPrefab(MarkerPath)!.Create(golfer);
        markerObject.Name = name;
        MeshRenderer marker = markerObject.Get<MeshRenderer>()!;
        Material material = marker.GetOwnMaterials()[0];
        (material.Color, material.ShowsThrough) = (tint, true); // otherwise the shoes would hide it
        return marker;
    }

    public void ShowAnimatedFeet(BodyIK body) => Show(body, first: 2);

    public void ShowPlacedFeet(BodyIK body) => Show(body, first: 0);

    void Show(BodyIK body, int first)
    {
        (markers[first].Transform.Position, markers[first].Transform.Rotation) = (body.LeftFoot.Position, body.LeftFoot.Rotation);
        (markers[first + 1].Transform.Position, markers[first + 1].Transform.Rotation) = (body.RightFoot.Position, body.RightFoot.Rotation);
    }
}

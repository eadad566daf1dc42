namespace Engine;

/// <summary>
/// The meshes of one kind of plant, finest first. If the world is drawn at a lower resolution than the screen's, coarser meshes are
/// sufficient at shorter distances. Trees have lean meshes for this, with no more triangles than their outlines need.
/// </summary>
sealed class PlantMeshes
{
    public const int Levels = 5;

    const int MirrorLevel = 3;
    const int ShadowLevel = 1;

    readonly PlantGroup group;
    readonly Mesh?[] standard = new Mesh?[Levels - 1];
    readonly Mesh?[] lean = new Mesh?[Levels];

    /// <summary>Casts the shadows on machines that can't draw the whole landscape in time.</summary>
    readonly Mesh? leanShadow;

    public PlantMeshes(PlantGroup group)
    {
        this.group = group;
        for (int level = 0; level < standard.Length; level++) standard[level] = Assets.Load<Mesh>(GetPath($"{level}"));
        leanShadow = Find("shadow") ?? standard[ShadowLevel];
        lean[0] = standard[0];
        for (int level = 1; level < Levels; level++) lean[level] = Find($"lean-{level}");
    }

    public Mesh? Finest => standard[0];

    bool IsLean => RenderScale.OfScreen.IsReduced && lean[1] is not null;

    string GetPath(string form) => $"landscape/{group.Kind}-{form}";

    Mesh? Find(string form) => Assets.Exists<Mesh>(GetPath(form)) ? Assets.Load<Mesh>(GetPath(form)) : null;

    /// <param name="size">The edges of large plants are visible from farther away.</param>
    public int GetLevel(Pass pass, float distance, float size) => pass switch
    {
        Pass.Mirror => MirrorLevel,
        Pass.Shadow => ShadowLevel,
        _ => GetLevel(IsLean ? distance / (MathF.Max(size, 1f) * RenderScale.OfScreen.Current) : distance),
    };

    int GetLevel(float distance) => distance < group.MaxFineDistance ? 0 : distance < group.MaxMediumDistance ? 1
        : distance < 2f * group.MaxMediumDistance ? 2 : distance < 4f * group.MaxMediumDistance || !IsLean ? 3 : 4;

    public Mesh? GetMesh(Pass pass, int level)
    {
        if (pass == Pass.Shadow && RenderScale.OfScreen.IsReduced) return leanShadow;
        return IsLean ? lean[level] : level < standard.Length ? standard[level] : null;
    }
}

namespace Engine;

/// <summary>
/// The meshes of one kind of plant, finest first. Where the world is drawn smaller than the screen, each pixel shows more of a plant, and
/// a coarser mesh does from nearer on. Trees have lean ones for that, of no more triangles than their outlines need.
/// </summary>
sealed class PlantMeshes
{
    public const int Levels = 5;

    const int InMirror = 3;
    const int InShadow = 1;

    readonly PlantGroup group;
    readonly Mesh?[] usual = new Mesh?[Levels - 1];
    readonly Mesh?[] lean = new Mesh?[Levels];

    /// <summary>What throws shadows where the machine can't draw all of the landscape in time.</summary>
    readonly Mesh? leanShadow;

    public PlantMeshes(PlantGroup group)
    {
        this.group = group;
        for (int level = 0; level < usual.Length; level++) usual[level] = Assets.Load<Mesh>(NameOf($"{level}"));
        leanShadow = Find("shadow") ?? usual[InShadow];
        lean[0] = usual[0];
        for (int level = 1; level < Levels; level++) lean[level] = Find($"lean-{level}");
    }

    public Mesh? Finest => usual[0];

    bool IsLean => PictureScale.OfScreen.IsReduced && lean[1] is not null;

    string NameOf(string form) => $"landscape/{group.Kind}-{form}";

    Mesh? Find(string form) => Assets.Exists<Mesh>(NameOf(form)) ? Assets.Load<Mesh>(NameOf(form)) : null;

    /// <param name="size">The corners of large ones show farther away.</param>
    public int LevelOf(Pass pass, float distance, float size) => pass switch
    {
        Pass.Mirror => InMirror,
        Pass.Shadow => InShadow,
        _ => LevelOf(IsLean ? distance / (MathF.Max(size, 1f) * PictureScale.OfScreen.Current) : distance),
    };

    int LevelOf(float distance) => distance < group.FineUntil ? 0 : distance < group.MediumUntil ? 1
        : distance < 2f * group.MediumUntil ? 2 : distance < 4f * group.MediumUntil || !IsLean ? 3 : 4;

    public Mesh? For(Pass pass, int level)
    {
        if (pass == Pass.Shadow && PictureScale.OfScreen.IsReduced) return leanShadow;
        return IsLean ? lean[level] : level < usual.Length ? usual[level] : null;
    }
}
